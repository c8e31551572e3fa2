// The one argument that a message by name can have. Buttons, sliders and hover fields of a scene send these.
#pragma once

#include "engine/objects/ref.h"

#include <string>
#include <type_traits>
#include <variant>

class GameObject;

using MessageValue = std::variant<std::monostate, int, float, bool, std::string, Ref<GameObject>>;

// The value in the type that the called method needs. Numbers and texts are converted, because a scene may
// give the text "3" for a number. Throws BadNumber if that is impossible. Other types give 0, false, an empty
// text or null.
template<class T> T MessageArgument(const MessageValue& value);
template<> int MessageArgument<int>(const MessageValue& value);
template<> float MessageArgument<float>(const MessageValue& value);
template<> bool MessageArgument<bool>(const MessageValue& value);
template<> std::string MessageArgument<std::string>(const MessageValue& value);
template<> Ref<GameObject> MessageArgument<Ref<GameObject>>(const MessageValue& value);

template<class T> T MessageArgument(const MessageValue& value) {
    static_assert(std::is_enum_v<T>, "a message carries a number, an enum, a bool, a text or an object");
    return static_cast<T>(MessageArgument<int>(value));
}
