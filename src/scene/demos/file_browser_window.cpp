#include "scene/demos/file_browser_window.h"

#include "engine/base/files.h"
#include "engine/controls/gui.h"

#include <filesystem>

FileBrowserWindow::FileBrowserWindow(Rect place, std::string title, std::string folder, std::string pattern,
                                     Finished finished, bool choosesFolder)
    : place(place), title(std::move(title)), folder(std::move(folder)), pattern(std::move(pattern)),
      finished(std::move(finished)), choosesFolder(choosesFolder) {
    Read();
}

void FileBrowserWindow::Read() {
    entries.clear();
    selected = -1;
    if (!Files::FolderExists(folder)) return;
    const auto add = [&](const List<std::string>& all, const List<std::string>& fitting, bool isFolder) {
        for (bool fits : {true, false}) {
            for (const std::string& name : all) {
                if (fitting.Contains(name) == fits) entries.Add({name, isFolder, fits});
            }
        }
    };
    add(Files::ListFolders(folder), Files::ListFolders(folder, choosesFolder ? pattern : "*"), true);
    add(Files::ListFiles(folder), Files::ListFiles(folder, choosesFolder ? "*" : pattern), false);
    const std::filesystem::path whole(folder);
    folderFits = choosesFolder && Files::ListFolders(whole.parent_path(), pattern).Contains(whole.filename());
}

void FileBrowserWindow::Draw() {
    const Gui::Window window(place, title);
    int opened = -1;
    {
        const Gui::ScrollView scrolls({20, 56, place.width - 40, place.height - 120});
        if (entries.empty()) Gui::Label("There is nothing here yet.");
        for (int i = 0; i < entries.Count(); ++i) {
            const Entry& entry = entries[i];
            const Gui::Disabled unlessOfUse(!entry.isFolder && !CanBeChosen(entry));
            const Gui::RowClick click =
                Gui::ListRow(entry.name, i == selected, entry.isFolder ? folderPicture : filePicture);
            if (click != Gui::RowClick::None) selected = i;
            if (click == Gui::RowClick::Opened) opened = i;
        }
    }
    const float top = place.height - 52;
    const bool cancelled = Gui::Button({place.width - 230, top, 100, 34}, "Cancel");
    const bool choosesItself = selected < 0 && folderFits;
    bool chosen = false;
    {
        const Gui::Disabled unlessChosen(!choosesItself && (selected < 0 || !CanBeChosen(entries[selected])));
        chosen = Gui::Button({place.width - 120, top, 100, 34}, "Open");
    }
    // A folder can't be opened here. A double click on one only reads the list again.
    if (opened >= 0 && entries[opened].isFolder) return Read();
    const Finished tell = finished; // the call can delete this window
    if (cancelled) return tell("");
    if (chosen || opened >= 0) tell(choosesItself ? folder : folder + "/" + entries[selected].name);
}
