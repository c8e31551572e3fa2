// Reads and writes the player's files so that neither damage, a full disk nor another program loses data.
//
// The game knows every content that it has found, read or written in a file since it began to use it. If
// there is anything else when it writes or deletes, from a disk that was mounted late or from another
// computer, that is kept beside the file. So is a file of which something could not be read.
#pragma once

#include "data/state/player_progress.h"
#include "save/kit/save_kit_storage.h"
#include "save/saved_field.h"

#include <memory>

namespace GuardedFiles {

void ForgetAll(); // for another data folder

// Runs an action that uses files. False: it failed, and the log has `failure` and the reason.
bool Try(const std::string& failure, const std::function<void()>& action);

// The files that the game saves by itself. The player is told if that fails, and why.
enum class Kept { Progress, Board, Campaign };
void Listen(std::function<void(Kept what, const std::string& trouble)> listener);
// The player is also told where to find a file that could not be used, as a whole or in part, or that was
// replaced by another content.
enum class CopyOf { Unusable, PartlyUsed, Replaced };
void ListenToCopies(std::function<void(CopyOf what, const std::string& path)> listener);

// Writes the entries to the file in one step; its other entries stay. False: that failed. Then it keeps the
// entries and tries again later, and all functions here treat them as if they were in the file.
// If the file has a content that the game doesn't know, `goOn` is asked first. True: the game has continued
// with that content, and nothing is written.
bool Save(Kept what, const std::string& file, List<std::string> entries, std::function<bool()> goOn = {});
// The same for frequent saves: writes in the background, so that a slow disk doesn't stop the game, and
// only if the entries differ from those of the last call. Call it only while !IsWritingInBackground().
void SaveInBackground(Kept what, const std::string& file, List<std::string> entries);
bool IsWritingInBackground();
bool SaveWaiting(); // tries again to write what is waiting; true: nothing is waiting any more
void StopWaiting(const std::string& file); // gives up what is waiting for this file

// For what the player saves himself: nothing waits. Throws FileError.
void SaveOrThrow(const std::string& file, const std::string& entry);
void Copy(const std::string& from, const std::string& to); // throws FileError, also if `to` exists

// The first look makes the present content known. So look before the player decides to replace it.
bool Exists(const std::string& file);
// Identifies a file with its present content. 0: there is none, or it waits to be written.
std::uint64_t Fingerprint(const std::string& file);
// For unfinished work, which belongs to the file that the player has saved it to: an entry that identifies
// this file with its content. Later the name may belong to another file, and then IsVersion is false.
std::string VersionEntry(const std::string& file);
bool IsVersion(const std::string& file, const SaveKitEntries& entries);
// Null: there is no file, or it was damaged and was put aside. Throws FileError if the file exists but
// can't be read now, even after several tries.
std::unique_ptr<SaveKitEntries> Read(const std::string& file);
// Like Read, but also returns the undamaged entries of a damaged file.
std::unique_ptr<SaveKitEntries> Rescue(const std::string& file);
void PutAside(const std::string& file); // renames a file that can't be used, so that it can still be examined
// Saves something beside the file that would have been its next content. Throws FileError.
void KeepBeside(const std::string& file, const std::string& content);
void KeepCopy(const std::string& file); // the same with its present content, if there is a file
void Delete(const std::string& file);   // also gives up what is waiting for this file

// Reads a value of this file and returns a function that stores it in its member. If the value can't be read,
// logs that, and the member keeps its value.
std::function<void()> ReadOrKeep(const std::string& file, const SavedField& field, const SaveKitEntry& entry);
// For a file of which something was lost or corrected when it was read: a copy is kept before the next save.
void KeepBeforeNextSave(const std::string& file);
// The same if this value would be saved as another one now. Call it when impossible values were corrected.
void NoteCorrections(const std::string& file, const SavedField& field, const SaveKitEntry& entry);

} // namespace GuardedFiles
