#include "data/openings.h"

#include "data/board_tables.h"
#include "engine/scene.h"

#include <algorithm>

const Array<Opening, 7> Openings = {{
    {0, 16, 4, nullptr},
    {1, 3, -1, &GameStateData::Mode1Unlocked},
    {1, 4, -1, &GameStateData::Mode3Unlocked},
    {1, 16, 1, nullptr},
    {1, 31, 2, nullptr},
    {1, 47, 3, nullptr},
    {1, 125, -1, &GameStateData::HardModeUnlocked},
}};

void Opening::Open() const {
    if (hero != -1)
        GameState.HeroesUnlocked[hero] = true;
    else
        GameState.*board = true;
}

void OpenWhatIsReached() {
    for (const Opening& opening : Openings) {
        if (opening.IsReached()) opening.Open();
    }
}

bool HasReward(int course, int level) {
    const auto opens = [&](const Opening& opening) {
        return opening.course == course && opening.level == level;
    };
    const auto wins = [&](const DiceSet& dice) {
        return dice.UnlockCounter == course && dice.UnlockThreshold == level;
    };
    return std::any_of(Openings.begin(), Openings.end(), opens) ||
           std::any_of(BoardTables::HeroDice.begin(), BoardTables::HeroDice.end(), wins);
}

bool IsFirstBoardOpen() {
    return GameState.Mode1Unlocked || !SceneExists("Board2");
}
