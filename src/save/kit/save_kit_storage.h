// The places where saved values lie: files, the preferences, and files that came with the game.
#pragma once

#include "save/kit/save_kit_entries.h"
#include "save/kit/save_kit_settings.h"

#include <functional>
#include <optional>

namespace SaveKitStorage {

// Everything that is stored under the name, or nothing when there is no such name.
std::optional<std::string> Read(const SaveKitSettings& settings);
void Write(const SaveKitSettings& settings, std::string_view content);

// One change of one file: read once, changed in memory, written once, and not at all when it stays the same.
// Throws SaveKitCorruptDataException, and changes nothing, when the content is no sequence of entries.
void Change(const SaveKitSettings& settings, const std::function<void(SaveKitEntries&)>& change);

// A copy of a damaged file, for whoever wants to look at it.
void CopyAside(const SaveKitSettings& settings, std::string_view content);
// Moves a damaged file out of the way, to a name beside it that is still free, and says so in the log.
void SetAside(const SaveKitSettings& settings);

} // namespace SaveKitStorage
