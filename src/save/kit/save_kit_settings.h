// Where and how one value is stored, as an identifier says it: "folder/file.txt?tag=text". Behind the
// question mark may stand, joined by "&": tag (the value's name inside the file), encrypt (true or false),
// password, location.
#pragma once

#include <string>

enum class SaveKitLocation {
    PlayerPrefs, // "playerprefs": a text among the preferences
    File,        // "file": in the data folder, unless the path is absolute
    Resources,   // "resources": a file that came with the game, never changed
};

enum class SaveKitPathKind { File, Folder, WebAddress };

// The part of an identifier before the question mark. The default names the data folder itself.
struct SaveKitFilename {
    std::string baseFolder; // empty when the path is absolute
    std::string directory;
    std::string fileName;     // without the extension
    std::string extension;    // with its dot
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

    // Throws SaveKitUsageException when the identifier makes no sense.
    explicit SaveKitSettings(const std::string& identifier);

    const std::string* CipherPassword() const { return encrypt ? &password : nullptr; }

private:
    void Apply(const std::string& key, const std::string& value);
};
