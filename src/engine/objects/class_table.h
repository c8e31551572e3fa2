// Lists for each class the fields that scenes can set and the methods that they can call, by name:
//
//   COMPONENT(PuzzleBoard)
//       .inherits<Board>()
//       .field("backdrop", &PuzzleBoard::backdrop)
//       .message("Leave", &PuzzleBoard::Leave)
//       .field("next", &PuzzleBoard::next, SceneExists) // --check tests the name with SceneExists
//       .module("BoardView", &PuzzleBoard::view); // scenes write BoardView.margin, BoardView.Zoom
//
// MODULE(BoardView) and RECORD(AudioItem) describe plain classes the same way. The members must be public.
//
// The templates below are compiled again for every class, so they contain only what depends on the types.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/field_value.h"
#include "engine/objects/message_value.h"

#include <cstring>
#include <map>
#include <memory>
#include <string>
#include <type_traits>

// Classes receive Awake, Start and Update in this order; within the same order, in the order of their
// creation.
namespace Order {
inline constexpr int Audio = -100, Bag = -40, Button = -30, Board = -20, Usual = 0, Panel = 20;
}

class ClassTable {
public:
    // The messages that a class overrides. The engine calls only those.
    struct Overrides {
        bool update = false, lateUpdate = false, onGui = false, onMoved = false;
    };

    const std::string& Name() const { return name; }
    int OrderNumber() const { return orderNumber; }
    const Overrides& Overridden() const { return overrides; }

    // Null: the class is unknown. Create() also returns null for a class that is not a component.
    static const ClassTable* Find(const std::string& className);
    std::unique_ptr<Component> Create() const { return create ? create() : nullptr; }

    // Returns a function that stores this value in the field of an object, with everything already looked up.
    // Null: there is no such field. Throws AssetError.
    FieldSetter ReadField(const std::string& field, const DataNode& value) const;
    List<std::string> FieldNames() const;

    // `object` must be of exactly this class. False: there is no such message.
    bool Send(void* object, const std::string& message, const MessageValue& value) const;
    bool Answers(const std::string& message) const;

    template<class T> static auto& Of();

protected:
    ClassTable() = default;

    // Stores a pointer to a member of any class. Only the function beside it knows its type.
    class Member {
    public:
        Member() : bytes{} {}
        template<class Pointer> explicit Member(Pointer pointer) : Member() {
            static_assert(sizeof pointer <= sizeof bytes);
            std::memcpy(bytes, &pointer, sizeof pointer);
        }
        template<class Pointer> Pointer As() const {
            Pointer pointer;
            std::memcpy(&pointer, bytes, sizeof pointer);
            return pointer;
        }

    private:
        unsigned char bytes[2 * sizeof(void*)];
    };
    using Locate = void* (*)(void* object, const Member& member);
    using Call = void (*)(void* object, const Member& method, const MessageValue& value);
    using Read = FieldSetter (*)(const DataNode& node);
    using Exists = bool (*)(const std::string& name);
    void AddField(const char* fieldName, Member member, Locate locate, Read read, Exists exists = nullptr);
    void AddMessage(const char* messageName, Member method, Call call);
    // Adds a module, or the class from which this one inherits.
    void AddPart(std::string prefix, const ClassTable& table, Locate locate, Member member = {});
    void Register(const char* className);

    std::string name;
    int orderNumber = Order::Usual;
    Overrides overrides;
    std::unique_ptr<Component> (*create)() = nullptr;

private:
    struct Field {
        Member member;
        Locate locate;
        Read read;
        Exists exists; // for texts that name something
    };
    struct Message {
        Member method;
        Call call;
    };
    struct Part {
        std::string prefix;
        const ClassTable* table;
        Locate locate;
        Member member;
    };
    std::map<std::string, Field> fields;
    std::map<std::string, Message> messages;
    std::vector<Part> parts;

    static std::map<std::string, const ClassTable*>& All();
};

template<class T> class TableOf : public ClassTable {
public:
    template<class Value, class Owner> TableOf& field(const char* fieldName, Value Owner::*member) {
        static_assert(std::is_base_of_v<Owner, T>);
        AddField(fieldName, Member(member), &LocateMember<Value Owner::*>, &ReadValue<Value>);
        return *this;
    }
    template<class Owner> TableOf& field(const char* fieldName, std::string Owner::*member, Exists exists) {
        static_assert(std::is_base_of_v<Owner, T>);
        AddField(fieldName, Member(member), &LocateMember<std::string Owner::*>, &ReadValue<std::string>,
                 exists);
        return *this;
    }

    // Methods with no or one argument. A method without one ignores the value that is sent.
    template<class Result, class Owner> TableOf& message(const char* messageName, Result (Owner::*method)()) {
        AddMessage(messageName, Member(method), [](void* object, const Member& called, const MessageValue&) {
            (static_cast<T*>(object)->*called.As<Result (Owner::*)()>())();
        });
        return *this;
    }
    template<class Result, class Owner, class Argument>
    TableOf& message(const char* messageName, Result (Owner::*method)(Argument)) {
        AddMessage(messageName, Member(method),
                   [](void* object, const Member& called, const MessageValue& value) {
                       (static_cast<T*>(object)->*called.As<Result (Owner::*)(Argument)>())(
                           MessageArgument<std::remove_cvref_t<Argument>>(value));
                   });
        return *this;
    }

    template<class Module, class Owner> TableOf& module(const char* moduleName, Module Owner::*member) {
        AddPart(std::string(moduleName) + ".", Of<Module>(), &LocateMember<Module Owner::*>, Member(member));
        return *this;
    }

    template<class Base> TableOf& inherits() {
        AddPart("", Of<Base>(), [](void* object, const Member&) -> void* {
            return static_cast<Base*>(static_cast<T*>(object));
        });
        return *this;
    }

    TableOf& order(int number) {
        orderNumber = number;
        return *this;
    }

    TableOf& Named(const char* className) {
        Register(className);
        return *this;
    }

private:
    friend class ClassTable;
    TableOf() {
        if constexpr (std::is_base_of_v<Component, T>) {
            name = "component";
            overrides.update = Differs([]<class C>() -> decltype(&C::Update) { return nullptr; });
            overrides.lateUpdate = Differs([]<class C>() -> decltype(&C::LateUpdate) { return nullptr; });
            overrides.onGui = Differs([]<class C>() -> decltype(&C::OnGui) { return nullptr; });
            overrides.onMoved = Differs([]<class C>() -> decltype(&C::OnMoved) { return nullptr; });
            if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>) {
                create = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
            }
        }
    }
    template<class Pointer> static void* LocateMember(void* object, const Member& member) {
        return &(static_cast<T*>(object)->*member.As<Pointer>());
    }
    template<class Message> static constexpr bool Differs(Message) {
        using Own = decltype(std::declval<Message>().template operator()<T>());
        using Plain = decltype(std::declval<Message>().template operator()<Component>());
        return !std::is_same_v<Own, Plain>;
    }
};

template<class T> auto& ClassTable::Of() {
    static TableOf<T> table;
    return table;
}

template<class T> const ClassTable& FieldValues::TableFor() {
    return ClassTable::Of<T>();
}

#define COMPONENT(Class)                                                                                     \
    [[maybe_unused]] static const auto& tableOf##Class = ClassTable::Of<Class>().Named(#Class)
#define MODULE(Class) COMPONENT(Class)
#define RECORD(Class) COMPONENT(Class)
