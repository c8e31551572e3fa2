#include "hud/awards.h"

#include "data/asset_catalog.h"
#include "data/board_tables.h"
#include "data/game_state.h"
#include "engine/game_object.h"
#include "engine/text.h"
#include "hud/dice_card.h"
#include "hud/status_panel.h"

namespace {

constexpr int diceCard = 4; // of AssetCatalog.AwardPrefabs
constexpr Vector3 noticePlace = {200, 0, -2};

// Which level opens what, with the notice in AssetCatalog.PanelPrefabs.
struct Opening {
    int counter, level;
    int hero;                   // a class, or -1
    bool GameStateData::*board; // or another kind of board
    int notice;
};
constexpr Opening openings[] = {
    {0, 16, 4, nullptr, 22},
    {1, 3, -1, &GameStateData::Mode1Unlocked, 13},
    {1, 4, -1, &GameStateData::Mode3Unlocked, 14},
    {1, 16, 1, nullptr, 19},
    {1, 31, 2, nullptr, 20},
    {1, 47, 3, nullptr, 21},
};

} // namespace

bool Awards::GrantFor(int counter, int level) {
    bool granted = Unlock(counter, level);
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        const DiceSet& dice = BoardTables::HeroDice[set];
        if (dice.UnlockCounter == counter && dice.UnlockThreshold == level) granted |= Grant(set);
    }
    return granted;
}

bool Awards::Unlock(int counter, int level) {
    for (const Opening& opening : openings) {
        if (opening.counter != counter || opening.level != level) continue;
        if (opening.hero != -1 ? GameState.HeroesUnlocked[opening.hero] : GameState.*opening.board)
            return false;
        if (opening.hero != -1)
            GameState.HeroesUnlocked[opening.hero] = true;
        else
            GameState.*opening.board = true;
        panel.Place(AssetCatalog.PanelPrefabs[opening.notice], panel.overlayAnchor, noticePlace);
        return true;
    }
    return false;
}

bool Awards::Grant(int diceSet) {
    if (GameState.OwnedLoadoutItems[diceSet] != 0) return false;
    GameState.OwnedLoadoutItems[diceSet] = diceSet;
    GameState.NewLoadoutItems[diceSet] = true;
    panel.Place(AssetCatalog.AwardPrefabs[diceCard], panel.overlayAnchor, noticePlace)
        ->GetComponent<DiceCard>()
        ->Show(diceSet);
    return true;
}
