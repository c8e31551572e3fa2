// A window to choose a file, or a folder, out of one folder. Those that do not fit the pattern can't be
// chosen.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/drawing/texture.h"

#include <functional>
#include <string>

class FileBrowserWindow {
public:
    // Called with the whole path; with none when the player cancels.
    using Finished = std::function<void(const std::string& path)>;

    FileBrowserWindow(Rect place, std::string title, std::string folder, std::string pattern,
                      Finished finished, bool choosesFolder = false);
    Ref<Texture2D> folderPicture, filePicture;

    void Draw(); // each frame; may end with Finished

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
    bool folderFits = false; // so that the folder itself can be chosen
    int selected = -1;
};
