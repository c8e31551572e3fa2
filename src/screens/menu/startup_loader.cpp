#include "screens/menu/startup_loader.h"

#include "data/state/account_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/new_game.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/controls/gui.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "save/progress_store.h"

COMPONENT(StartupLoader);

void StartupLoader::Update() {
    if (waits && Time::RealSeconds() >= nextTry) Start();
}

void StartupLoader::Start() {
    constexpr double betweenTries = 2;
    nextTry = Time::RealSeconds() + betweenTries;
    waits = !FindOrBeginGame();
    if (waits) return;

    LoadScene("MainMenu");
    InPlay.level.stamp = Progress.stamp = 1;
    OpenWhatIsReached();
    ProgressStore::SaveProgress();
}

bool StartupLoader::FindOrBeginGame() {
    try {
        BeginNewGame(); // values that the file lacks stay as in a new game
        ProgressStore::FindPlayer();
        if (ProgressStore::LoadProgress()) return true;

        // There is no progress yet, or it is damaged. The guest may have one.
        Player.account = DefaultFileText;
        if (ProgressStore::LoadProgress()) return true;
    } catch (const FileError& error) {
        Log::Warning(std::string("the progress can't be read now: ") + error.what());
        return false;
    }
    // Both dice slots are empty, so that the game first lets the player choose dice.
    Progress.loadout[0][0] = Progress.loadout[1][0] = -1;
    ProgressStore::SaveProgress();
    return true;
}

void StartupLoader::OnGui() {
    if (!waits) return;
    Gui::Window window({230, 190, 500, 250}, "Your progress can't be read right now");
    Gui::Label(
        {24, 52, 452, 110},
        "Its file exists, but the disk or the file's permissions keep the game from reading it. Leave the "
        "game open: it tries again every few seconds. If you start a new game, the old file is kept.",
        {.wrap = true});
    if (!Gui::Button({130, 188, 240, 42}, "Start a new game")) return;
    ProgressStore::PutProgressAside();
    nextTry = 0;
}
