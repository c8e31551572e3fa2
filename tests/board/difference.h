// What has changed between two lists of facts, for tests that leave a board and come back.
#pragma once

#include <set>
#include <string>

inline std::string Difference(const std::set<std::string>& before, const std::set<std::string>& after) {
    std::string text;
    for (const std::string& line : before) text += after.contains(line) ? "" : "\nwas: " + line;
    for (const std::string& line : after) text += before.contains(line) ? "" : "\nis: " + line;
    return text;
}
