// Small settings of the program by key, kept in one file of the data folder. The player may write lines of
// his own there, also while the game runs: they stay.
#pragma once

#include <string>

namespace Preferences {

bool HasKey(const std::string& key);
std::string GetText(const std::string& key, const std::string& otherwise = "");
int GetInt(const std::string& key, int otherwise = 0); // also when the value is no number
void SetText(const std::string& key, const std::string& value);
void SetInt(const std::string& key, int value);
void DeleteKey(const std::string& key);

// Writes the file when something has changed since the last call; happens by itself when the program ends. A
// disk that refuses it leaves a line in the log.
void Save();

} // namespace Preferences
