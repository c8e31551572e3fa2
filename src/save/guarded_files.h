// Files of the player, read and written so that neither damage nor a full disk takes anything from him.
#pragma once

#include "data/state/player_progress.h"
#include "save/kit/save_kit_storage.h"
#include "save/saved_field.h"

#include <memory>

namespace GuardedFiles {

// Runs what works with files. When it fails, the log says what could not be done and why, and false comes
// back.
bool Try(const std::string& failure, const std::function<void()>& action);

// What the player takes for kept without asking. He hears why it could not be saved, in plain words.
enum class Kept { Progress, Board, Campaign };
void Listen(std::function<void(Kept what, const std::string& trouble)> listener);
void Report(Kept what, const std::string& trouble); // to the listener

// Puts the entries into the file in one step; others in it stay. Entries that can't be written wait, as they
// are now, and every function here treats them as if they were in the file. `savedLater` runs once they are.
bool Save(Kept what, const std::string& file, List<std::string> entries,
          std::function<void()> savedLater = {});
// The same for what is saved often: writes in the background, so that a slow disk is not felt, and only if the
// entries differ from those of the last call. Call it only while !IsWritingInBackground().
void SaveInBackground(Kept what, const std::string& file, List<std::string> entries,
                      std::function<void()> savedLater = {});
bool IsWritingInBackground();
bool SaveWaiting();                        // tries again; true: nothing waits any more
void StopWaiting(const std::string& file); // nobody needs it any more

bool Exists(const std::string& file);
// Null: there is no file, or it holds no entries any more and was put aside. Throws FileError if there is a file
// that can't be read now, also after some tries. Such a file is never lost: Save and Delete put it aside.
std::unique_ptr<SaveKitEntries> Read(const std::string& file);
// The same, but what is still whole in a damaged file comes back. It takes the place of the file.
std::unique_ptr<SaveKitEntries> Rescue(const std::string& file);
void PutAside(const std::string& file); // nobody can use it, but it may still be looked at
void Delete(const std::string& file);   // also what waits for it

// Reads a value for its member; one that cannot be read leaves a line in the log, and the member as it is.
std::function<void()> ReadOrKeep(const SavedField& field, const SaveKitEntry& entry);

} // namespace GuardedFiles
