#include "engine/objects/field_value.h"

#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

#include <algorithm>

void SceneCall::Send() const {
    Send(argument);
}

void SceneCall::Send(const MessageValue& value) const {
    if (!method.empty()) target->SendMessage(method, value);
}

namespace FieldValues {

namespace {

float HexPair(const DataNode& node, std::size_t from) {
    int value = 0;
    for (std::size_t i = from; i < from + 2; ++i) {
        const std::string digits = "0123456789abcdef";
        std::size_t digit = digits.find(static_cast<char>(std::tolower(node.text[i])));
        if (digit == std::string::npos) node.Fail("'" + node.text + "' is no colour");
        value = value * 16 + static_cast<int>(digit);
    }
    return static_cast<float>(value) / 255;
}

Ref<GameObject> FindLinked(Links& links, const std::string& name, const std::string& where) {
    Ref<GameObject> found = links.Find(name);
    if (!found) throw AssetError(where + ": there is no object '" + name + "' here");
    return found;
}

} // namespace

MessageValue ReadMessageValue(const DataNode& node) {
    int number = 0;
    if (node.IsNothing()) return {};
    if (TryParseInt(node.AsText(), number)) return number;
    return node.text;
}

Vector3 ReadVector(const DataNode& node, int numbers) {
    // For flat objects z can be left out.
    int given = static_cast<int>(node.items.size());
    if (node.kind != DataNode::Kind::List || given > numbers || given < 2)
        node.Fail("[x, y, z] is expected here");
    return {node.items[0].AsFloat(), node.items[1].AsFloat(), given > 2 ? node.items[2].AsFloat() : 0};
}

Color ReadColor(const DataNode& node) {
    if (node.kind == DataNode::Kind::List && node.items.size() >= 3) {
        return {node.items[0].AsFloat(), node.items[1].AsFloat(), node.items[2].AsFloat(),
                node.items.size() > 3 ? node.items[3].AsFloat() : 1};
    }
    const std::string& text = node.AsText();
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') node.Fail("'" + text + "' is no colour");
    return {HexPair(node, 1), HexPair(node, 3), HexPair(node, 5), text.size() == 9 ? HexPair(node, 7) : 1};
}

Rect ReadRect(const DataNode& node) {
    if (node.kind != DataNode::Kind::List || node.items.size() != 4)
        node.Fail("[x, y, width, height] is expected here");
    return {node.items[0].AsFloat(), node.items[1].AsFloat(), node.items[2].AsFloat(),
            node.items[3].AsFloat()};
}

std::size_t FindWord(const DataNode& node, std::initializer_list<const char*> words) {
    auto found = std::find(words.begin(), words.end(), node.AsText());
    if (found != words.end()) return static_cast<std::size_t>(found - words.begin());
    std::string known;
    for (const char* word : words) known += (known.empty() ? "" : ", ") + std::string(word);
    node.Fail("'" + node.text + "' is none of: " + known);
}

FieldSetter ReadObject(const DataNode& node) {
    return [name = node.AsText(), where = node.Where()](void* field, Links& links) {
        *static_cast<Ref<GameObject>*>(field) = FindLinked(links, name, where);
    };
}

FieldSetter ReadComponent(const DataNode& node, bool (*take)(void* field, Component& component)) {
    return [take, name = node.AsText(), where = node.Where()](void* field, Links& links) {
        for (const Ref<Component>& component : FindLinked(links, name, where)->GetComponentsOwn()) {
            if (take(field, *component)) return;
        }
        throw AssetError(where + ": '" + name + "' has no component of the wanted class");
    };
}

FieldSetter ReadElements(const DataNode& node, std::size_t atMost, FieldSetter (*read)(const DataNode&),
                         void (*set)(void* list, std::size_t size, std::size_t index,
                                     const FieldSetter& element, Links& links)) {
    if (node.kind != DataNode::Kind::List) node.Fail("a list is expected here");
    if (node.items.size() > atMost) node.Fail("at most " + std::to_string(atMost) + " elements");
    std::vector<FieldSetter> elements;
    for (const DataNode& item : node.items) elements.push_back(read(item));
    return [set, elements](void* list, Links& links) {
        for (std::size_t i = 0; i < elements.size(); ++i) set(list, elements.size(), i, elements[i], links);
    };
}

FieldSetter ReadCall(const DataNode& node) {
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
    return [call, to, where = node.Where()](void* field, Links& links) {
        SceneCall& set = *static_cast<SceneCall*>(field) = call;
        if (to.empty()) return;
        set.target = FindLinked(links, to, where);
        for (const Ref<Component>& component : set.target->GetComponentsOwn()) {
            if (component->Class().Answers(call.method)) return;
        }
        throw AssetError(where + ": '" + to + "' does not answer '" + call.method + "'");
    };
}

FieldSetter ReadRecord(const ClassTable& table, const DataNode& node) {
    if (node.kind != DataNode::Kind::Map) node.Fail("a map of fields is expected here");
    std::vector<FieldSetter> setters;
    for (const auto& [field, value] : node.entries) {
        FieldSetter setter = table.ReadField(field, value);
        if (!setter) {
            std::string known;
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

template FieldSetter ReadValue<bool>(const DataNode& node);
template FieldSetter ReadValue<int>(const DataNode& node);
template FieldSetter ReadValue<float>(const DataNode& node);
template FieldSetter ReadValue<std::string>(const DataNode& node);
template FieldSetter ReadValue<Color>(const DataNode& node);
template FieldSetter ReadValue<Vector2>(const DataNode& node);
template FieldSetter ReadValue<Vector3>(const DataNode& node);
template FieldSetter ReadValue<SceneCall>(const DataNode& node);
template FieldSetter ReadValue<Ref<GameObject>>(const DataNode& node);
template FieldSetter ReadValue<List<Ref<GameObject>>>(const DataNode& node);
