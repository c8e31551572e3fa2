// Files of the player, read and written so that neither damage nor a full disk keeps him from playing on.
#pragma once

#include "save/kit/save_kit_storage.h"
#include "save/saved_field.h"

#include <memory>

namespace GuardedFiles {

// Runs what works with files. When it fails, the log says what could not be done and why, and false comes
// back.
bool Try(const std::string& failure, const std::function<void()>& action);

// As Try, for what the player takes for kept: he must hear how it went. The one who tells him gets the reason
// in plain words, or nothing when all is well.
enum class Kept { Progress, Board };
bool Save(Kept what, const std::function<void()>& action);
void Listen(std::function<void(Kept what, const std::string& trouble)> listener);

// As SaveKitStorage::Change; a file that holds no entries any more is put aside and begun anew.
void Change(const SaveKitSettings& settings, const std::function<void(SaveKitEntries&)>& change);
// Null when there is no file, or one that holds no entries any more, which is put aside.
std::unique_ptr<SaveKitEntries> Read(const SaveKitSettings& settings);

// Reads a value for its member; one that cannot be read leaves a line in the log, and the member as it is.
std::function<void()> ReadOrKeep(const SavedField& field, const SaveKitEntry& entry);

} // namespace GuardedFiles
