// Files and folders of the machine. A file is never half written: it is replaced as a whole or stays as it
// was.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/failures.h"

#include <string>
#include <string_view>

// Anything that goes wrong with a file: a broken medium, or one of those below.
struct FileError : Failure {
    using Failure::Failure;
};
struct FileNotFound : FileError {
    using FileError::FileError;
};
// Also on a read-only disk.
struct FileAccessDenied : FileError {
    using FileError::FileError;
};

struct DiskFull : FileError {
    using FileError::FileError;
};

namespace Files {

// Where the game keeps what it saves, and where its assets lie. Absolute, without a closing separator.
const std::string& DataFolder();
void SetDataFolder(const std::string& folder);
const std::string& AssetsFolder();
void SetAssetsFolder(const std::string& folder);

bool Exists(const std::string& path); // a file, not a folder
bool FolderExists(const std::string& path);

std::string Read(const std::string& path);
// Writes the bytes beside the file, flushes them to the disk and only then renames them over the old ones:
// whatever happens in between, the file holds either all of the old or all of the new. If it throws, that is
// the old. Creates missing folders.
void Replace(const std::string& path, std::string_view bytes);

void Move(const std::string& from, const std::string& to);
void Delete(const std::string& path); // a folder with everything in it; nothing when there is none
void CreateFolder(const std::string& path);

// Names without the folder, sorted; the pattern as in "*.txt". A missing folder is an error.
List<std::string> ListFiles(const std::string& folder, const std::string& pattern = "*");
List<std::string> ListFolders(const std::string& folder, const std::string& pattern = "*");

} // namespace Files
