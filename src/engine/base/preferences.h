// Small settings of the program by key, in one file of the data folder. Lines and notes that the player
// adds there keep their places, also while the game runs.
#pragma once

#include <string>

namespace Preferences {

bool HasKey(const std::string& key);
std::string GetText(const std::string& key, const std::string& otherwise = "");
int GetInt(const std::string& key, int otherwise = 0); // `otherwise` also if the value is not a number
void SetText(const std::string& key, const std::string& value);
void SetInt(const std::string& key, int value);
void DeleteKey(const std::string& key);

// Writes the file if something has changed since the last call. Called automatically when the program ends.
// If the disk refuses, the log says so.
void Save();

} // namespace Preferences
