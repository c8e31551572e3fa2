// Tests over several evenings: the program ends and starts again, and knows only what was saved.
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
        Progress.firstVisits = List<bool>(4); // no help opens by itself
        Progress.puzzlesOpen = true;
    }

    std::optional<Play> play;
};
