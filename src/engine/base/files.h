// Reads and writes files and folders. A file is replaced completely or stays as it was.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/failures.h"

#include <string>
#include <string_view>

// Any error of a file: a broken disk, or one of the errors below.
struct FileError : Failure {
    using Failure::Failure;
};
struct FileNotFound : FileError {
    using FileError::FileError;
};
// The user may not use the file, or the disk is read-only.
struct FileAccessDenied : FileError {
    using FileError::FileError;
};

struct DiskFull : FileError {
    using FileError::FileError;
};

namespace Files {

// The folder for saved files, and the folder of the assets. Absolute, without a separator at the end.
const std::string& DataFolder();
void SetDataFolder(const std::string& folder);
const std::string& AssetsFolder();
void SetAssetsFolder(const std::string& folder);

bool Exists(const std::string& path); // a file, not a folder
bool FolderExists(const std::string& path);

std::string Read(const std::string& path);
// Writes the bytes into a new file, flushes it to the disk and then gives it the name of the old one. So the
// file always has all of the old or all of the new content. If this throws, it has the old one. Creates
// missing folders.
void Replace(const std::string& path, std::string_view bytes);

void Move(const std::string& from, const std::string& to);
void Delete(const std::string& path); // with everything in it; does nothing if it doesn't exist
void CreateFolder(const std::string& path);
// Only this user can read the files that the program writes from now on; if the folder belongs to the game,
// nobody else can open the folder either. Does nothing if everybody may write there, or if the disk doesn't
// support this.
void MakePrivate(const std::string& folder, bool isItsOwn);

// Names without the folder, sorted; the pattern as in "*.txt". A missing folder is an error.
List<std::string> ListFiles(const std::string& folder, const std::string& pattern = "*");
List<std::string> ListFolders(const std::string& folder, const std::string& pattern = "*");

} // namespace Files
