// Everything that the game has written to its log, in order and grouped by equal lines, with the state of the
// machine at each moment. It deletes everything before it grows too large.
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
    int count = 1; // how often this line was written; counted in its first entry
};

class LogBook {
public:
    enum Group { Infos, Warnings, Errors };
    static Group GroupOf(LogKind kind);

    // The lines to show. Call List() after a change.
    bool collapse = false; // shows equal lines only once
    Array<bool, 3> shown = {true, true, true};
    float memoryLimit = 20; // MB

    // False: the limit was reached, and all lines were deleted, including this one.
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
    List<int> distinct, rows;                                                 // indices of entries
    std::map<std::pair<const std::string*, const std::string*>, int> firstOf; // by text and details
    std::unordered_set<std::string> texts;                                    // each text is stored only once
    Array<int, 3> counts, distinctCounts;
    std::size_t entryBytes = 0;
};
