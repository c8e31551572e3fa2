// Reads an identifier, which says where and how a value is stored: "folder/file.txt?tag=text". These
// options can follow the question mark, joined by "&": tag (the value's name in the file), encrypt (true or
// false), password, location.
#pragma once

#include <string>

enum class SaveKitLocation {
    PlayerPrefs, // "playerprefs": stored as text in the preferences
    File,        // "file": in the data folder, unless the path is absolute
    Resources,   // "resources": a file that came with the game, never changed
};

enum class SaveKitPathKind { File, Folder, WebAddress };

// The part of an identifier before the question mark. The default names the data folder itself.
struct SaveKitFilename {
    std::string baseFolder; // empty when the path is absolute
    std::string directory;
    std::string fileName;     // without the extension
    std::string extension;    // including the dot
    std::string relativePath; // also the key among the preferences
    std::string wholePath;
    SaveKitPathKind kind = SaveKitPathKind::Folder;
    bool absolute = false;

    SaveKitFilename();
    explicit SaveKitFilename(const std::string& path);

    std::string FolderPath() const;
    std::string FileNameWithExtension() const { return fileName + extension; }
};

struct SaveKitSettings {
    SaveKitFilename file;
    std::string tag;
    SaveKitLocation location = SaveKitLocation::File;
    bool encrypt = false;
    std::string password;

    // Throws SaveKitUsageException if the identifier is invalid.
    explicit SaveKitSettings(const std::string& identifier);

    const std::string* CipherPassword() const { return encrypt ? &password : nullptr; }

private:
    void Apply(const std::string& key, const std::string& value);
};
