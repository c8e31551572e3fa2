// A window to choose a file or a folder in one folder. Files that don't fit the pattern can't be chosen.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/drawing/texture.h"

#include <functional>
#include <string>

class FileBrowserWindow {
public:
    // Called with the whole path. Empty: the player has cancelled.
    using Finished = std::function<void(const std::string& path)>;

    FileBrowserWindow(Rect place, std::string title, std::string folder, std::string pattern,
                      Finished finished, bool choosesFolder = false);
    Ref<Texture2D> folderPicture, filePicture;

    void Draw(); // call it each frame; may call Finished

private:
    struct Entry {
        std::string name;
        bool isFolder, fits;
    };
    void Read();
    bool CanBeChosen(const Entry& entry) const { return entry.fits && entry.isFolder == choosesFolder; }

    Rect place;
    std::string title, folder, pattern;
    Finished finished;
    bool choosesFolder;
    List<Entry> entries;     // folders first
    bool folderFits = false; // the folder itself can be chosen
    int selected = -1;
};
