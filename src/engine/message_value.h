// The one argument that a message by name may carry. Buttons, sliders and hover fields of a scene send these.
#pragma once

#include "engine/ref.h"
#include "engine/text.h"

#include <string>
#include <type_traits>
#include <variant>

class GameObject;

using MessageValue = std::variant<std::monostate, int, float, bool, std::string, Ref<GameObject>>;

// The value as the type that the called method takes: numbers and texts are turned into one another, since a
// scene may give the text "3" where the method wants a number. What cannot be turned throws BadNumber.
template<class T> T MessageArgument(const MessageValue& value) {
    return std::visit(
        [](const auto& given) -> T {
            using Given = std::decay_t<decltype(given)>;
            if constexpr (std::is_same_v<Given, T>) {
                return given;
            } else if constexpr (std::is_enum_v<T> && std::is_same_v<Given, int>) {
                return static_cast<T>(given);
            } else if constexpr (std::is_arithmetic_v<T> && std::is_arithmetic_v<Given>) {
                return static_cast<T>(given);
            } else if constexpr (std::is_arithmetic_v<T> && std::is_same_v<Given, std::string>) {
                return given.empty() ? T{} : static_cast<T>(ParseFloat(given));
            } else if constexpr (std::is_same_v<T, std::string> && std::is_same_v<Given, bool>) {
                return given ? "true" : "false";
            } else if constexpr (std::is_same_v<T, std::string> && std::is_arithmetic_v<Given>) {
                return ToText(given);
            } else {
                return T{};
            }
        },
        value);
}
