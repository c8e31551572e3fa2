#include "engine/objects/data_node.h"

#include "engine/base/files.h"
#include "engine/base/text.h"

#include <yaml-cpp/yaml.h>

namespace {

DataNode FromYaml(const YAML::Node& yaml, const std::shared_ptr<const std::string>& file) {
    DataNode node;
    node.line = yaml.Mark().line + 1;
    node.file = file;
    if (yaml.IsScalar()) {
        node.kind = DataNode::Kind::Text;
        node.text = yaml.Scalar();
    } else if (yaml.IsSequence()) {
        node.kind = DataNode::Kind::List;
        for (const auto& item : yaml) node.items.push_back(FromYaml(item, file));
    } else if (yaml.IsMap()) {
        node.kind = DataNode::Kind::Map;
        for (const auto& entry : yaml) {
            DataNode value = FromYaml(entry.second, file);
            if (value.IsNothing()) value.line = entry.first.Mark().line + 1;
            const std::string& key = entry.first.Scalar();
            if (node.Find(key)) value.Fail("'" + key + "' is given twice");
            node.entries.emplace_back(key, std::move(value));
        }
    }
    return node;
}

using Variables = std::vector<std::pair<std::string, std::string>>;

std::string Filled(std::string text, const Variables& variables) {
    if (text.find('{') == std::string::npos) return text;
    for (const auto& [name, value] : variables) text = Replaced(std::move(text), "{" + name + "}", value);
    return text;
}

void Fill(DataNode& node, const Variables& variables) {
    node.text = Filled(std::move(node.text), variables);
    for (DataNode& item : node.items) Fill(item, variables);
    for (auto& [key, value] : node.entries) {
        key = Filled(std::move(key), variables);
        Fill(value, variables);
    }
}

std::vector<std::string> ValuesOf(const DataNode& range) {
    std::vector<std::string> values;
    if (range.kind == DataNode::Kind::List) {
        for (const DataNode& item : range.items) values.push_back(item.IsNothing() ? "" : item.AsText());
        return values;
    }
    const std::string& text = range.AsText();
    std::size_t dots = text.find("..");
    int from = 0, to = -1;
    if (dots == std::string::npos || !TryParseInt(text.substr(0, dots), from) ||
        !TryParseInt(text.substr(dots + 2), to) || from > to) {
        range.Fail("'" + text + "' is no range; write 1..5 or [a, b, c]");
    }
    for (int value = from; value <= to; ++value) values.push_back(ToText(value));
    return values;
}

// The values of the variables, one set for each node that the entry makes.
std::vector<Variables> Combinations(const DataNode& ranges) {
    std::vector<Variables> all;
    if (ranges.kind == DataNode::Kind::Text) ranges.Fail("'for' takes {name: 1..5} or a list of such");
    if (ranges.kind == DataNode::Kind::List) {
        for (const DataNode& row : ranges.items) {
            for (Variables& variables : Combinations(row)) all.push_back(std::move(variables));
        }
        return all;
    }
    all.emplace_back();
    for (const auto& [name, range] : ranges.entries) {
        std::vector<std::string> values;
        bool single = range.kind == DataNode::Kind::Text && range.text.find("..") == std::string::npos;
        if (single)
            values.push_back(range.text);
        else
            values = ValuesOf(range);
        std::vector<Variables> next;
        for (const Variables& before : all) {
            for (const std::string& value : values) {
                next.push_back(before);
                next.back().emplace_back(name, Filled(value, before));
            }
        }
        all = std::move(next);
    }
    return all;
}

} // namespace

void Attempt(List<std::string>& mistakes, const std::function<void()>& read) {
    try {
        read();
    } catch (const Failure& mistake) {
        mistakes.Add(mistake.what());
    }
}

DataNode DataNode::ReadText(const std::string& text, const std::string& nameForErrors) {
    auto file = std::make_shared<const std::string>(nameForErrors);
    try {
        return FromYaml(YAML::Load(text), file);
    } catch (const YAML::Exception& error) {
        throw AssetError(nameForErrors + ":" + std::to_string(error.mark.line + 1) + ": " + error.msg);
    }
}

DataNode::DataNode() = default;
DataNode::DataNode(const DataNode&) = default;
DataNode::DataNode(DataNode&&) noexcept = default;
DataNode& DataNode::operator=(const DataNode&) = default;
DataNode& DataNode::operator=(DataNode&&) noexcept = default;
DataNode::~DataNode() = default;

DataNode DataNode::ReadFile(const std::string& path) {
    return ReadText(Files::Read(path), path);
}

const DataNode* DataNode::Find(const std::string& key) const {
    for (const auto& [name, value] : entries) {
        if (name == key) return &value;
    }
    return nullptr;
}

const DataNode& DataNode::Get(const std::string& key) const {
    const DataNode* found = Find(key);
    if (!found) Fail("'" + key + "' is missing");
    return *found;
}

const std::string& DataNode::AsText() const {
    if (kind != Kind::Text) Fail("a text is expected here");
    return text;
}

int DataNode::AsInt() const {
    int value = 0;
    if (!TryParseInt(AsText(), value)) Fail("'" + text + "' is no whole number");
    return value;
}

float DataNode::AsFloat() const {
    float value = 0;
    if (!TryParseFloat(AsText(), value)) Fail("'" + text + "' is not a number");
    return value;
}

bool DataNode::AsBool() const {
    if (AsText() == "true") return true;
    if (text != "false") Fail("'" + text + "' is neither true nor false");
    return false;
}

std::string DataNode::Where() const {
    return (file ? *file : "?") + ":" + std::to_string(line);
}

void DataNode::Fail(const std::string& what) const {
    throw AssetError(Where() + ": " + what);
}

std::vector<DataNode> DataNode::Expanded() const {
    const DataNode* ranges = Find("for");
    if (!ranges) return {*this};
    DataNode body = *this;
    std::erase_if(body.entries, [](const auto& entry) { return entry.first == "for"; });
    std::vector<DataNode> all;
    for (const Variables& variables : Combinations(*ranges)) {
        all.push_back(body);
        Fill(all.back(), variables);
    }
    return all;
}
