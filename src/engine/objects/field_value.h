// Turns values of scene and prefab files into fields: numbers, texts, vectors [x, y, z], colours "#rrggbbaa",
// enum words, lists, records, assets by path, and objects of the same scene or prefab by name.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/data_node.h"
#include "engine/objects/message_value.h"
#include "engine/objects/resources.h"

#include <functional>
#include <optional>
#include <string>
#include <type_traits>

class Component;
class ClassTable;

// Finds objects of the scene or prefab that is being created.
class Links {
public:
    virtual ~Links() = default;
    virtual Ref<GameObject> Find(const std::string& name) = 0;
};

// The words of an enum: template<> struct EnumWords<Anchor> { static constexpr std::pair<const char*, Anchor>
// words[] = {...}; };
template<class E> struct EnumWords;

// A call that a scene file describes: press: {to: Board, call: BoardView.Zoom, with: 1}. The target
// may be missing: objects made by code get it there. When a scene is built, the method must exist.
struct SceneCall {
    Ref<GameObject> target;
    std::string method;
    MessageValue argument;

    explicit operator bool() const { return !method.empty(); }
    void Send() const;                          // with the argument from the file
    void Send(const MessageValue& value) const; // with another argument
};

// Stores a value from a file in a field. The field must have the type for which the value was read:
// ReadValue<int> sets an int.
using FieldSetter = std::function<void(void* field, Links& links)>;

template<class T> FieldSetter ReadValue(const DataNode& node);

namespace FieldValues {

FieldSetter ReadCall(const DataNode& node);
MessageValue ReadMessageValue(const DataNode& node);
Vector3 ReadVector(const DataNode& node, int numbers);
Rect ReadRect(const DataNode& node);
Color ReadColor(const DataNode& node);
FieldSetter ReadRecord(const ClassTable& table, const DataNode& node);
template<class T> const ClassTable& TableFor(); // defined in class_table.h, which includes this file

// Sets a Ref<GameObject>.
FieldSetter ReadObject(const DataNode& node);
// Uses the first component of the named object that fits. `take` stores it in the field; false: it doesn't
// fit.
FieldSetter ReadComponent(const DataNode& node, bool (*take)(void* field, Component& component));
// Reads a list. `set` gives the list this size and stores one element.
FieldSetter ReadElements(const DataNode& node, std::size_t atMost, FieldSetter (*read)(const DataNode&),
                         void (*set)(void* list, std::size_t size, std::size_t index,
                                     const FieldSetter& element, Links& links));
// The index of the text in `words`. Throws if it is not there.
std::size_t FindWord(const DataNode& node, std::initializer_list<const char*> words);

template<class T> struct IsRef : std::false_type {};
template<class T> struct IsRef<Ref<T>> : std::true_type { using Target = T; };
template<class T> struct IsList : std::false_type {};
template<class T> struct IsList<List<T>> : std::true_type {};
template<class T> struct IsArray : std::false_type {};
template<class T, std::size_t N> struct IsArray<Array<T, N>> : std::true_type {};
template<class T> struct IsOptional : std::false_type {};
template<class T> struct IsOptional<std::optional<T>> : std::true_type {};

template<class T> FieldSetter Constant(T value) {
    return [value = std::move(value)](void* field, Links&) { *static_cast<T*>(field) = value; };
}

template<class Target> FieldSetter ReadRef(const DataNode& node) {
    if (node.IsNothing()) return Constant<Ref<Target>>(nullptr);
    if constexpr (std::is_same_v<Target, GameObject>) {
        return ReadObject(node);
    } else if constexpr (std::is_base_of_v<Component, Target>) {
        return ReadComponent(node, [](void* field, Component& component) {
            auto* fitting = dynamic_cast<Target*>(&component);
            if (fitting) *static_cast<Ref<Target>*>(field) = fitting;
            return fitting != nullptr;
        });
    } else {
        Ref<Target> asset = Resources::Load<Target>(node.AsText());
        if (!asset) node.Fail("there is no asset '" + node.text + "'");
        return Constant(asset);
    }
}

template<class T> FieldSetter ReadAllElements(const DataNode& node) {
    using Element = typename T::value_type;
    constexpr std::size_t AtMost = IsArray<T>::value ? sizeof(T) / sizeof(Element) : std::size_t(1) << 20;
    return ReadElements(
        node, AtMost, &ReadValue<Element>,
        [](void* field, std::size_t size, std::size_t index, const FieldSetter& set, Links& links) {
            T& list = *static_cast<T*>(field);
            if constexpr (IsList<T>::value) list.resize(size);
            Element element{};
            set(&element, links);
            list[static_cast<long>(index)] = std::move(element);
        });
}

template<class T> T ReadWord(const DataNode& node) {
    constexpr auto& Words = EnumWords<T>::words;
    return [&]<std::size_t... I>(std::index_sequence<I...>) {
        return Words[FindWord(node, {Words[I].first...})].second;
    }
    (std::make_index_sequence<std::size(Words)>());
}

} // namespace FieldValues

template<class T> FieldSetter ReadValue(const DataNode& node) {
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
        Vector3 value = ReadVector(node, 2);
        return Constant(Vector2{value.x, value.y});
    } else if constexpr (std::is_same_v<T, Rect>)
        return Constant(ReadRect(node));
    else if constexpr (IsRef<T>::value)
        return ReadRef<typename IsRef<T>::Target>(node);
    else if constexpr (IsList<T>::value || IsArray<T>::value)
        return ReadAllElements<T>(node);
    else if constexpr (IsOptional<T>::value) {
        if (node.IsNothing()) return Constant<T>(std::nullopt);
        return [set = ReadValue<typename T::value_type>(node)](void* field, Links& links) {
            set(&static_cast<T*>(field)->emplace(), links);
        };
    } else {
        return ReadRecord(TableFor<T>(), node);
    }
}

// Most fields have these types, so they are compiled only once.
extern template FieldSetter ReadValue<bool>(const DataNode& node);
extern template FieldSetter ReadValue<int>(const DataNode& node);
extern template FieldSetter ReadValue<float>(const DataNode& node);
extern template FieldSetter ReadValue<std::string>(const DataNode& node);
extern template FieldSetter ReadValue<Color>(const DataNode& node);
extern template FieldSetter ReadValue<Vector2>(const DataNode& node);
extern template FieldSetter ReadValue<Vector3>(const DataNode& node);
extern template FieldSetter ReadValue<SceneCall>(const DataNode& node);
extern template FieldSetter ReadValue<Ref<GameObject>>(const DataNode& node);
extern template FieldSetter ReadValue<List<Ref<GameObject>>>(const DataNode& node);
