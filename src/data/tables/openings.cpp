#include "data/tables/openings.h"

#include "data/prefabs/prefab_slots.h"
#include "data/tables/board_tables.h"
#include "engine/objects/scene.h"

#include <algorithm>

const Array<Opening, 7> Openings = {{
    {0, 16, 4, nullptr, PanelSlots::UnlockHero5},
    {1, 3, -1, &GameStateData::Mode1Unlocked, PanelSlots::UnlockNotice1},
    {1, 4, -1, &GameStateData::Mode3Unlocked, PanelSlots::UnlockNotice2},
    {1, 16, 1, nullptr, PanelSlots::UnlockHero2},
    {1, 31, 2, nullptr, PanelSlots::UnlockHero3},
    {1, 47, 3, nullptr, PanelSlots::UnlockHero4},
    {1, 125, -1, &GameStateData::HardModeUnlocked, -1},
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

int HeroWonAt(int course, int level) {
    for (const Opening& opening : Openings) {
        if (opening.course == course && opening.level == level && opening.hero != -1) return opening.hero;
    }
    return -1;
}

bool IsPuzzleOpen() {
    return GameState.Mode1Unlocked || !SceneExists("JourneyMap1");
}
