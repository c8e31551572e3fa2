// What the game has written to its log, in order and once for each distinct line, with the state of the
// machine at that moment. It empties itself before it grows too large.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/log.h"

#include <map>
#include <string>
#include <unordered_set>
#include <utility>

struct LogSample {
    double time = 0; // seconds since the start of the program
    const std::string* scene = nullptr;
    float memory = 0; // MB in use
    float framesPerSecond = 0;
};

struct LogEntry {
    const std::string* text;
    const std::string* details;
    LogKind kind;
    LogSample sample;
    int count = 1; // how often this line has come; kept by the first of them
};

class LogBook {
public:
    enum Group { Infos, Warnings, Errors };
    static Group GroupOf(LogKind kind);

    // What is listed; call List after a change.
    bool collapse = false; // each distinct line once
    Array<bool, 3> shown = {true, true, true};
    float memoryLimit = 20; // MB

    // False: the limit was reached, and everything is gone, this line too.
    bool Add(const std::string& text, const std::string& details, LogKind kind, const LogSample& sample);
    void Clear();
    void ListRows();

    int RowCount() const { return rows.Count(); }
    const LogEntry& Row(int row) const { return entries[rows[row]]; }
    const List<LogEntry>& Entries() const { return entries; }
    int Count(Group group) const { return collapse ? distinctCounts[group] : counts[group]; }
    float EntriesMemory() const { return static_cast<float>(entryBytes) / Megabyte; }
    float SamplesMemory() const;

private:
    static constexpr float Megabyte = 1024 * 1024;
    const std::string* Keep(const std::string& text);
    void ListRow(int entry);

    List<LogEntry> entries;
    List<int> distinct, rows;                                                 // places in entries
    std::map<std::pair<const std::string*, const std::string*>, int> firstOf; // by text and details
    std::unordered_set<std::string> texts;                                    // each is kept once
    Array<int, 3> counts, distinctCounts;
    std::size_t entryBytes = 0;
};
