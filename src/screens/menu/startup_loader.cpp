#include "screens/menu/startup_loader.h"

#include "data/state/account_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/new_game.h"
#include "data/tables/openings.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "save/player_files.h"
#include "save/progress_store.h"

COMPONENT(StartupLoader);

void StartupLoader::Start() {
    // Asked for first: nothing that fails below keeps the game from starting.
    LoadScene("MainMenu");

    FindOrBeginGame();
    MendProgress();
    InPlay.level.stamp = Progress.stamp = 1;
    OpenWhatIsReached();
    ProgressStore::SaveProgress();
}

void StartupLoader::FindOrBeginGame() {
    BeginNewGame(); // what a save from an older game lacks is as in a new one
    if (ProgressStore::LoadProgress()) return;

    // Nobody has played yet, or the player's progress is damaged. A guest may have some of his own.
    Player.name = Player.account = Player.password = DefaultFileText;
    ProgressStore::SaveProgressFileName();
    if (PlayerFiles::HasProgress(Player.name) && ProgressStore::LoadProgress()) return;

    // Without dice on his first slots the hero is first led to choose them.
    Progress.loadout[0][0] = Progress.loadout[1][0] = -1;
    ProgressStore::SaveProgress();
}
