// How values of scene and prefab files become fields. Numbers, texts, vectors [x, y, z], colours "#rrggbbaa",
// enum words, lists, records, assets by path, and objects of the same scene or prefab by name.
#pragma once

#include "engine/containers.h"
#include "engine/data_node.h"
#include "engine/maths.h"
#include "engine/message_value.h"
#include "engine/resources.h"

#include <functional>
#include <optional>
#include <string>
#include <type_traits>

// The names are enough for the declarations, but `ReadRef` asks for base classes and casts. Code
// that reads a reference to a component therefore needs the full class.
class Component;
class ClassTable;
class Transform;

// Finds objects of the scene or prefab that is just being made.
class Links {
public:
    virtual ~Links() = default;
    // An empty result means that there is no such object; `FindLinked` turns it into an error.
    virtual Ref<GameObject> Find(const std::string& name) = 0;
};

// The words of an enum: template<> struct EnumWords<Anchor> { static constexpr std::pair<const char*, Anchor>
// words[] = {...}; };
template<class E> struct EnumWords;

// A call that a scene file describes: press: {to: BoardController, call: BoardView.Zoom, with: 1}. The target
// may be missing: objects made by code get it there. When a scene is built, the method must exist.
struct SceneCall {
    Ref<GameObject> target;
    std::string method;
    MessageValue argument;

    // Tells only whether a method is named. The target may still be missing.
    explicit operator bool() const { return !method.empty(); }
    void Send() const;                          // with its own argument
    void Send(const MessageValue& value) const; // with another
};

// The second half of reading. The text is checked when the function is made, and the field is
// written when it is called, at a time when objects can be found by name. A call changes nothing
// in the function, so one reading can fill many fields.
template<class T> using Assign = std::function<void(T& field, Links& links)>;

namespace FieldValues {

Assign<SceneCall> ReadCall(const DataNode& node);
MessageValue ReadMessageValue(const DataNode& node);
Vector3 ReadVector(const DataNode& node, int numbers);
Color ReadColor(const DataNode& node);
Ref<GameObject> FindLinked(Links& links, const std::string& name,
                           const std::string& where); // throws when missing
std::function<void(void*, Links&)> ReadRecord(const ClassTable& table, const DataNode& node);
// `ReadValue` uses it for every type that it doesn't know itself, so such a type needs a class
// table.
template<class T> const ClassTable& TableFor(); // in class_table.h's terms; kept apart to break the circle
Ref<Component> ComponentOf(const Ref<GameObject>& object, const std::function<bool(Component&)>& fits,
                           const std::string& where);

// These tell `ReadValue` which template a type comes from and what it contains. They match the
// exact type only: a const `Ref` or a class derived from `List` counts as neither.
template<class T> struct IsRef : std::false_type {};
template<class T> struct IsRef<Ref<T>> : std::true_type { using Target = T; };
template<class T> struct IsList : std::false_type {};
template<class T> struct IsList<List<T>> : std::true_type { using Element = T; };
template<class T> struct IsArray : std::false_type {};
template<class T, std::size_t N> struct IsArray<Array<T, N>> : std::true_type { using Element = T; };
template<class T> struct IsOptional : std::false_type {};
template<class T> struct IsOptional<std::optional<T>> : std::true_type { using Element = T; };

} // namespace FieldValues

// Declared before its body because `ReadElements` calls it for each element, and it calls
// `ReadElements` in turn. This is how lists of lists and lists of records work.
template<class T> Assign<T> ReadValue(const DataNode& node);

namespace FieldValues {

// For values that are complete once the text is read. `Links` isn't used, and each call assigns a
// copy.
template<class T> Assign<T> Constant(T value) {
    return [value = std::move(value)](T& field, Links&) { field = value; };
}

// `Target` decides what the text means. For a `GameObject` or a component it is the name of an
// object and is looked up when the field is written. For anything else it is the path of an asset,
// which is loaded at once, so a wrong path fails already while reading. Nothing in the file gives
// an empty reference.
template<class Target> Assign<Ref<Target>> ReadRef(const DataNode& node) {
    if (node.IsNothing()) return Constant<Ref<Target>>(nullptr);
    std::string name = node.AsText(), where = node.Where();
    if constexpr (std::is_same_v<Target, GameObject>) {
        return [=](Ref<Target>& field, Links& links) { field = FindLinked(links, name, where); };
    } else if constexpr (std::is_base_of_v<Component, Target>) {
        return [=](Ref<Target>& field, Links& links) {
            // The cast also accepts classes derived from `Target`, so a field for a base class can
            // take any of them.
            auto fits = [](Component& component) { return dynamic_cast<Target*>(&component) != nullptr; };
            field = As<Target>(ComponentOf(FindLinked(links, name, where), fits, where));
        };
    } else {
        Ref<Target> asset = Resources::Load<Target>(name);
        if (!asset) node.Fail("there is no asset '" + name + "'");
        return Constant(asset);
    }
}

// `atMost` is the length of an `Array`, or 1 << 20 = 1048576 for a `List`.
template<class T> Assign<T> ReadElements(const DataNode& node, int atMost) {
    using Element = typename T::value_type;
    if (node.kind != DataNode::Kind::List) node.Fail("a list is expected here");
    if (static_cast<int>(node.items.size()) > atMost)
        node.Fail("at most " + std::to_string(atMost) + " elements");
    std::vector<Assign<Element>> elements;
    for (const DataNode& item : node.items) elements.push_back(ReadValue<Element>(item));
    return [elements](T& field, Links& links) {
        // A `List` gets exactly the length in the file. An `Array` can't be resized, so with 2
        // values for 5 places the last 3 keep what they had.
        if constexpr (requires { field.resize(1); }) field.resize(elements.size());
        for (std::size_t i = 0; i < elements.size(); ++i) {
            // Each element begins with its defaults and then replaces the old one whole. Fields
            // that a record in the list doesn't mention don't keep earlier values.
            Element value{};
            elements[i](value, links);
            field[static_cast<long>(i)] = value;
        }
    };
}

// Compares with the words exactly, capitals included. The words passed on the way are collected,
// so the message at the end names all of them.
template<class T> T ReadWord(const DataNode& node) {
    std::string known;
    for (const auto& [word, value] : EnumWords<T>::words) {
        if (node.AsText() == word) return value;
        known += std::string(known.empty() ? "" : ", ") + word;
    }
    node.Fail("'" + node.text + "' is none of: " + known);
}

} // namespace FieldValues

// Chooses the reader by the type of the field while compiling, so only the chosen branch has to
// compile for `T`. The named types come first, then the templates, and whatever is left is read as
// a record with a class table.
template<class T> Assign<T> ReadValue(const DataNode& node) {
    using namespace FieldValues;
    if constexpr (std::is_same_v<T, bool>)
        return Constant(node.AsBool());
    else if constexpr (std::is_same_v<T, int>)
        return Constant(node.AsInt());
    else if constexpr (std::is_floating_point_v<T>)
        return Constant(static_cast<T>(node.AsFloat()));
    else if constexpr (std::is_same_v<T, std::string>)
        return Constant(node.AsText());
    else if constexpr (std::is_enum_v<T>)
        return Constant(ReadWord<T>(node));
    else if constexpr (std::is_same_v<T, Color>)
        return Constant(ReadColor(node));
    else if constexpr (std::is_same_v<T, MessageValue>)
        return Constant(ReadMessageValue(node));
    else if constexpr (std::is_same_v<T, SceneCall>)
        return ReadCall(node);
    else if constexpr (std::is_same_v<T, DataNode>)
        return Constant(node);
    else if constexpr (std::is_same_v<T, Vector3>)
        return Constant(ReadVector(node, 3));
    else if constexpr (std::is_same_v<T, Vector2>) {
        // A limit of 2 makes `ReadVector` refuse a third number, so z is always 0 here and can be
        // dropped.
        Vector3 value = ReadVector(node, 2);
        return Constant(Vector2{value.x, value.y});
    } else if constexpr (std::is_same_v<T, Rect>) {
        if (node.kind != DataNode::Kind::List || node.items.size() != 4)
            node.Fail("[x, y, width, height] is expected");
        return Constant(Rect{node.items[0].AsFloat(), node.items[1].AsFloat(), node.items[2].AsFloat(),
                             node.items[3].AsFloat()});
    } else if constexpr (IsRef<T>::value)
        return ReadRef<typename IsRef<T>::Target>(node);
    else if constexpr (IsList<T>::value)
        return ReadElements<T>(node, 1 << 20);
    else if constexpr (IsArray<T>::value)
        return ReadElements<T>(node, static_cast<int>(T::size()));
    else if constexpr (IsOptional<T>::value) {
        // Nothing in the file clears the field, even if it had a value by default.
        if (node.IsNothing()) return Constant<T>(std::nullopt);
        return [assign = ReadValue<typename IsOptional<T>::Element>(node)](T& field, Links& links) {
            // The value must exist before it can be filled. It begins with its defaults, not with
            // what the field held before.
            field.emplace();
            assign(*field, links);
        };
    } else {
        // The setters write straight into the existing record. Fields that the file leaves out
        // keep their values, unlike in the elements of a list.
        return [set = ReadRecord(TableFor<T>(), node)](T& field, Links& links) { set(&field, links); };
    }
}
