// For tests that restart the program: everything except saved files is lost.
#pragma once

#include "data/state/player_progress.h"
#include "play.h"
#include "save/save_folder.h"

#include <optional>

class RestartTest : public SaveFolderTest {
protected:
    void StartProgram() {
        play.reset();
        AppOptions options;
        options.data = folder;
        play.emplace("MainMenu", options);
        play->Frames(20);
        Progress.firstVisits = List<bool>(4); // help does not open automatically
        Progress.puzzlesOpen = true;
    }

    std::optional<Play> play;
};
