// The content of an asset file as a tree of texts, lists and maps, each with its file and line. All code that
// reads assets uses it, so every mistake is reported in the same way.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/failures.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

class DataNode {
public:
    enum class Kind { Nothing, Text, List, Map };

    DataNode();
    DataNode(const DataNode&);
    DataNode(DataNode&&) noexcept;
    DataNode& operator=(const DataNode&);
    DataNode& operator=(DataNode&&) noexcept;
    ~DataNode();

    Kind kind = Kind::Nothing;
    std::string text;
    std::vector<DataNode> items;                           // of a list
    std::vector<std::pair<std::string, DataNode>> entries; // of a map, in the order of the file
    int line = 0;
    std::shared_ptr<const std::string> file;

    // Reads a YAML file. Throws FileError, or AssetError when it is not valid or has a key twice.
    static DataNode ReadFile(const std::string& path);
    static DataNode ReadText(const std::string& text, const std::string& nameForErrors);

    bool IsNothing() const { return kind == Kind::Nothing; }
    const DataNode* Find(const std::string& key) const; // null: missing, or not a map
    const DataNode& Get(const std::string& key) const;  // throws AssetError when missing

    // These throw AssetError with file and line if the node has another type.
    const std::string& AsText() const;
    int AsInt() const;
    float AsFloat() const;
    bool AsBool() const;

    // "assets/prefabs/items.yaml:12"
    std::string Where() const;
    [[noreturn]] void Fail(const std::string& what) const;

    // An entry can stand for a range. { for: {world: 1..5, half: ["", -half]}, name: "floor-{world}{half}" }
    // gives ten nodes without "for", with each {world} and {half} in texts and keys replaced. For values that
    // belong together, use a list of maps: for: [{kind: slime, colour: "#6b9"}, {kind: bat, colour: ...}].
    std::vector<DataNode> Expanded() const;
};

// Wrong data in an asset file; says file and line.
struct AssetError : Failure {
    using Failure::Failure;
};
// Reads one of several parts. A failure is added to the list of mistakes, so that the others can still be
// read.
void Attempt(List<std::string>& mistakes, const std::function<void()>& read);
