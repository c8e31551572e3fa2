/*
 * Reads the values of data files that need more than a plain conversion: calls, colours, vectors
 * and records. Mistakes in the text itself are reported while reading, through `node.Fail`.
 * Whatever depends on other objects is put into a returned function, which runs later with `Links`
 * and throws an `AssetError` if something is missing.
 */
#include "engine/field_value.h"

#include "engine/class_table.h"
#include "engine/game_object.h"

void SceneCall::Send() const {
    Send(argument);
}

// A call without a method does nothing, so an unset field can be sent without a test.
void SceneCall::Send(const MessageValue& value) const {
    if (!method.empty()) target->SendMessage(method, value);
}

namespace FieldValues {

namespace {

// `from` counts from the "#" at place 0. The pair "80" gives 8 * 16 + 0 = 128, and so about 0.5.
// Capital letters are accepted too.
float HexPair(const DataNode& node, std::size_t from) {
    int value = 0;
    for (std::size_t i = from; i < from + 2; ++i) {
        const std::string digits = "0123456789abcdef";
        std::size_t digit = digits.find(static_cast<char>(std::tolower(node.text[i])));
        // `Fail` must not return, since the line after it would use a digit that wasn't found.
        if (digit == std::string::npos) node.Fail("'" + node.text + "' is no colour");
        value = value * 16 + static_cast<int>(digit);
    }
    return static_cast<float>(value) / 255;
}

} // namespace

MessageValue ReadMessageValue(const DataNode& node) {
    int number = 0;
    if (node.IsNothing()) return {};
    // Text that reads as a whole number becomes one: "12" arrives as a number, "abc" as text.
    if (TryParseInt(node.AsText(), number)) return number;
    return node.text;
}

Vector3 ReadVector(const DataNode& node, int numbers) {
    // A flat thing stands on the ground plane: z may be left out.
    int given = static_cast<int>(node.items.size());
    // `numbers` is the most that is allowed, and two are always needed. With 3, [4, 5] gives (4,
    // 5, 0); with 2, a third number is an error.
    if (node.kind != DataNode::Kind::List || given > numbers || given < 2)
        node.Fail("[x, y, z] is expected here");
    return {node.items[0].AsFloat(), node.items[1].AsFloat(), given > 2 ? node.items[2].AsFloat() : 0};
}

Color ReadColor(const DataNode& node) {
    // A list gives the parts as they are, without dividing by 255. A list that is too short isn't
    // taken as a colour and goes on to the text below.
    if (node.kind == DataNode::Kind::List && node.items.size() >= 3) {
        return {node.items[0].AsFloat(), node.items[1].AsFloat(), node.items[2].AsFloat(),
                node.items.size() > 3 ? node.items[3].AsFloat() : 1};
    }
    const std::string& text = node.AsText();
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') node.Fail("'" + text + "' is no colour");
    // "#ff0000" gives (1, 0, 0, 1): without the last pair the colour is opaque.
    return {HexPair(node, 1), HexPair(node, 3), HexPair(node, 5), text.size() == 9 ? HexPair(node, 7) : 1};
}

Ref<GameObject> FindLinked(Links& links, const std::string& name, const std::string& where) {
    Ref<GameObject> found = links.Find(name);
    if (!found) throw AssetError(where + ": there is no object '" + name + "' here");
    return found;
}

Ref<Component> ComponentOf(const Ref<GameObject>& object, const std::function<bool(Component&)>& fits,
                           const std::string& where) {
    // If several components fit, the first one in the object's list is taken.
    for (const Ref<Component>& component : object->GetComponentsOwn()) {
        if (fits(*component)) return component;
    }
    throw AssetError(where + ": '" + object->Name() + "' has no component of the wanted class");
}

Assign<SceneCall> ReadCall(const DataNode& node) {
    SceneCall call;
    std::string to;
    for (const auto& [key, value] : node.entries) {
        if (key == "to")
            to = value.AsText();
        else if (key == "call")
            call.method = value.AsText();
        else if (key == "with")
            call.argument = ReadMessageValue(value);
        else
            value.Fail("'" + key + "' is none of: to, call, with");
    }
    if (call.method.empty()) node.Fail("{to: object, call: Method, with: value} is expected here");
    // Holds copies of all it needs, the place for messages included, because it may run when
    // `node` no longer exists.
    return [call, to, where = node.Where()](SceneCall& field, Links& links) {
        field = call;
        // Without "to" the target stays empty and the method can't be checked here. Code must set
        // the target before the call is sent.
        if (to.empty()) return;
        field.target = FindLinked(links, to, where);
        for (const Ref<Component>& component : field.target->GetComponentsOwn()) {
            // It is enough if one component of the target answers.
            if (component->Class().Answers(call.method)) return;
        }
        throw AssetError(where + ": '" + to + "' does not answer '" + call.method + "'");
    };
}

// All fields are checked before any is written. The returned function takes a bare pointer, which
// must point to an object of the class that `table` describes.
std::function<void(void*, Links&)> ReadRecord(const ClassTable& table, const DataNode& node) {
    if (node.kind != DataNode::Kind::Map) node.Fail("a map of fields is expected here");
    std::vector<ClassTable::Setter> setters;
    for (const auto& [field, value] : node.entries) {
        ClassTable::Setter setter = table.ReadField(field, value);
        if (!setter) {
            std::string known;
            // The message lists all known fields, so that a misspelt one is found quickly.
            for (const std::string& name : table.FieldNames()) known += (known.empty() ? "" : ", ") + name;
            value.Fail(table.Name() + " has no field '" + field + "', only: " + known);
        }
        setters.push_back(std::move(setter));
    }
    return [setters](void* record, Links& links) {
        for (const auto& set : setters) set(record, links);
    };
}

} // namespace FieldValues
