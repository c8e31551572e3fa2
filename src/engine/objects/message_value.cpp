/*
 * Converts a message's argument to the type its receiver takes, by asking which alternative the
 * variant holds; int, float and most bool conversions share ToNumber().
 */
#include "engine/objects/message_value.h"

#include "engine/base/text.h"

namespace {

template<class T> T ToNumber(const MessageValue& value, T (*parse)(std::string_view text)) {
    if (auto* number = std::get_if<int>(&value)) return static_cast<T>(*number);
    // The cast cuts the fraction off: 2.7 becomes 2 for an int.
    if (auto* number = std::get_if<float>(&value)) return static_cast<T>(*number);
    if (auto* truth = std::get_if<bool>(&value)) return static_cast<T>(*truth);
    auto* text = std::get_if<std::string>(&value);
    // An empty text, an object or no value gives 0 without reaching the parser.
    return text && !text->empty() ? parse(*text) : T{};
}

} // namespace

template<> int MessageArgument<int>(const MessageValue& value) {
    return ToNumber(value, ParseInt);
}

template<> float MessageArgument<float>(const MessageValue& value) {
    return ToNumber(value, ParseFloat);
}

template<> bool MessageArgument<bool>(const MessageValue& value) {
    auto* text = std::get_if<std::string>(&value);
    if (text && (*text == "true" || *text == "false")) return *text == "true";
    // Read as a float, because an int would cut 0.5 to 0 and make it false. The text "2" gives
    // true, "0" false.
    return ToNumber(value, ParseFloat) != 0;
}

template<> std::string MessageArgument<std::string>(const MessageValue& value) {
    if (auto* text = std::get_if<std::string>(&value)) return *text;
    if (auto* number = std::get_if<int>(&value)) return ToText(*number);
    if (auto* number = std::get_if<float>(&value)) return ToText(*number);
    if (auto* truth = std::get_if<bool>(&value)) return *truth ? "true" : "false";
    return "";
}

template<> Ref<GameObject> MessageArgument<Ref<GameObject>>(const MessageValue& value) {
    auto* object = std::get_if<Ref<GameObject>>(&value);
    return object ? *object : nullptr;
}
