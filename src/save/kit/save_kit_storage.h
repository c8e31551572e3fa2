// Reads and writes the places where values are stored: files, the preferences, and files that came with the
// game.
#pragma once

#include "save/kit/save_kit_entries.h"
#include "save/kit/save_kit_settings.h"

#include <functional>
#include <optional>

namespace SaveKitStorage {

// Returns everything stored under the name; empty if the name doesn't exist.
std::optional<std::string> Read(const SaveKitSettings& settings);
void Write(const SaveKitSettings& settings, std::string_view content);

// Reads a file, changes it in memory and writes it once, or not at all if nothing changed. Throws
// SaveKitCorruptDataException, and changes nothing, if the content is not a sequence of entries.
void Change(const SaveKitSettings& settings, const std::function<void(SaveKitEntries&)>& change);

// Saves the content of a file that is going to be replaced under another name beside it. Once is enough:
// writing the new content may fail, and be tried again. Returns the path of the copy.
std::string CopyAside(const SaveKitSettings& settings, std::string_view content);
// Renames a file that can't be used to a free name beside it. Returns the new path.
std::string SetAside(const SaveKitSettings& settings);

} // namespace SaveKitStorage
