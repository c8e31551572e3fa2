// What each class lets scenes set and which calls it answers by name:
//
//   COMPONENT(BoardScene)
//       .inherits<BoardController>()
//       .field("backdrop", &BoardScene::backdrop)
//       .message("Leave", &BoardScene::Leave)
//       .module("BoardView", &BoardScene::view); // scenes write BoardView.margin, BoardView.Zoom
//
// MODULE(BoardView) and RECORD(AudioItem) describe plain classes the same way. The members must be public.
#pragma once

#include "engine/component.h"
#include "engine/field_value.h"
#include "engine/message_value.h"

#include <map>
#include <memory>
#include <string>
#include <type_traits>

// Classes awake, start and update in this order; those of the same order in the order of their making.
namespace Order {
inline constexpr int Audio = -100, Companion = -40, Button = -30, Board = -20, Usual = 0, Panel = 20;
}

class ClassTable {
public:
    // Which messages a class overrides: the engine visits only those.
    struct Overrides {
        bool update = false, lateUpdate = false, onGui = false, onMoved = false;
    };

    const std::string& Name() const { return name; }
    int OrderNumber() const { return orderNumber; }
    const Overrides& Overridden() const { return overrides; }

    // Null for an unknown class; Create gives null for one that is no component.
    static const ClassTable* Find(const std::string& className);
    std::unique_ptr<Component> Create() const { return create ? create() : nullptr; }

    // A call that puts this value into the field of a given object; nothing is left to look up. Throws
    // AssetError.
    using Setter = std::function<void(void* object, Links& links)>;
    Setter ReadField(const std::string& field, const DataNode& value) const;
    List<std::string> FieldNames() const;

    // The object is the one of this class, never a base. False when there is no such message.
    bool Send(void* object, const std::string& message, const MessageValue& value) const;
    bool Answers(const std::string& message) const;

    template<class T> static auto& Of();

protected:
    ClassTable() = default;
    struct Part { // a module, or the class it inherits from
        std::string prefix;
        const ClassTable* table;
        void* (*locate)(void* object, const void* member);
        std::shared_ptr<const void> member;
    };
    std::string name;
    int orderNumber = Order::Usual;
    Overrides overrides;
    std::function<std::unique_ptr<Component>()> create;
    std::map<std::string, std::function<Setter(const DataNode&)>> fields;
    std::map<std::string, std::function<void(void*, const MessageValue&)>> messages;
    std::vector<Part> parts;

    static std::map<std::string, const ClassTable*>& All();
};

template<class T> class TableOf : public ClassTable {
public:
    template<class Member, class Owner> TableOf& field(const char* fieldName, Member Owner::*member) {
        static_assert(std::is_base_of_v<Owner, T>);
        fields[fieldName] = [member](const DataNode& node) -> Setter {
            return [member, assign = ReadValue<Member>(node)](void* object, Links& links) {
                assign(static_cast<T*>(object)->*member, links);
            };
        };
        return *this;
    }

    // Methods with no or one argument. One without drops what it is sent.
    template<class Result, class Owner> TableOf& message(const char* messageName, Result (Owner::*method)()) {
        messages[messageName] = [method](void* object, const MessageValue&) {
            (static_cast<T*>(object)->*method)();
        };
        return *this;
    }
    template<class Result, class Owner, class Argument>
    TableOf& message(const char* messageName, Result (Owner::*method)(Argument)) {
        messages[messageName] = [method](void* object, const MessageValue& value) {
            (static_cast<T*>(object)->*method)(MessageArgument<std::remove_cvref_t<Argument>>(value));
        };
        return *this;
    }

    template<class Member, class Owner> TableOf& module(const char* moduleName, Member Owner::*member) {
        using Pointer = Member Owner::*;
        parts.push_back({std::string(moduleName) + ".", &Of<Member>(),
                         [](void* object, const void* pointer) -> void* {
                             return &(static_cast<T*>(object)->*(*static_cast<const Pointer*>(pointer)));
                         },
                         std::make_shared<Pointer>(member)});
        return *this;
    }

    template<class Base> TableOf& inherits() {
        parts.push_back(
            {"", &Of<Base>(),
             [](void* object, const void*) -> void* { return static_cast<Base*>(static_cast<T*>(object)); },
             nullptr});
        return *this;
    }

    TableOf& order(int number) {
        orderNumber = number;
        return *this;
    }

    TableOf& Register(const char* className) {
        name = className;
        All()[name] = this;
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
                create = [] { return std::make_unique<T>(); };
            }
        }
    }
    template<class Member> static constexpr bool Differs(Member) {
        using Own = decltype(std::declval<Member>().template operator()<T>());
        using Plain = decltype(std::declval<Member>().template operator()<Component>());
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
    [[maybe_unused]] static const auto& tableOf##Class = ClassTable::Of<Class>().Register(#Class)
#define MODULE(Class) COMPONENT(Class)
#define RECORD(Class) COMPONENT(Class)
