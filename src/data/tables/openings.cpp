#include "data/tables/openings.h"

#include "data/state/player_progress.h"
#include "data/tables/board_tables.h"

#include <algorithm>

const Array<Opening, 7> Openings = {{
    {0, 16, 4, nullptr, "panels/unlock-hero-5"},
    {1, 3, -1, &PlayerProgress::puzzlesOpen, "panels/unlock-notice-1"},
    {1, 4, -1, &PlayerProgress::questOpen, "panels/unlock-notice-2"},
    {1, 16, 1, nullptr, "panels/unlock-hero-2"},
    {1, 31, 2, nullptr, "panels/unlock-hero-3"},
    {1, 47, 3, nullptr, "panels/unlock-hero-4"},
    {1, 125, -1, &PlayerProgress::hardCourseOpen, nullptr},
}};

void Opening::Open() const {
    if (hero != -1)
        Progress.heroesUnlocked[hero] = true;
    else
        Progress.*board = true;
}

void OpenWhatIsReached() {
    for (const Opening& opening : Openings) {
        if (opening.IsReached()) opening.Open();
    }
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        if (BoardTables::HeroDice[set].IsUnlocked()) Progress.ownedDice[set] = set;
    }
    // Players of older versions keep the puzzle boards that they had without winning them.
    if (Progress.levelsReached[0] > 1 || Progress.levelsLastPlayed[0] != 0) Progress.puzzlesOpen = true;
}

bool OwnsDice(int diceSet) {
    return diceSet == 0 || Progress.ownedDice[diceSet] != 0;
}

bool HasReward(int course, int level) {
    if (OpeningAt(course, level)) return true;
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        const DiceSet& dice = BoardTables::HeroDice[set];
        if (dice.unlockCounter == course && dice.unlockThreshold == level && !OwnsDice(set)) return true;
    }
    return false;
}

const Opening* OpeningAt(int course, int level) {
    const auto found = std::find_if(Openings.begin(), Openings.end(), [&](const Opening& opening) {
        return opening.course == course && opening.level == level;
    });
    return found != Openings.end() ? &*found : nullptr;
}
