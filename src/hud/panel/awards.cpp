#include "hud/panel/awards.h"

#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "data/tables/board_tables.h"
#include "data/tables/openings.h"
#include "engine/base/text.h"
#include "engine/objects/game_object.h"
#include "hud/panel/dice_card.h"
#include "hud/panel/status_panel.h"

namespace {

constexpr Vector3 noticePlace = {200, 0, -2};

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
    for (const Opening& opening : Openings) {
        if (opening.course != counter || opening.level != level || opening.notice == -1) continue;
        if (opening.IsOpen()) return false;
        opening.Open();
        panel.Place(AssetCatalog.PanelPrefabs[opening.notice], panel.overlayAnchor, noticePlace);
        return true;
    }
    return false;
}

bool Awards::Grant(int diceSet) {
    if (GameState.OwnedLoadoutItems[diceSet] != 0) return false;
    GameState.OwnedLoadoutItems[diceSet] = diceSet;
    GameState.NewLoadoutItems[diceSet] = true;
    panel.Place(AssetCatalog.AwardPrefabs[AwardSlots::DiceCard], panel.overlayAnchor, noticePlace)
        ->GetComponent<DiceCard>()
        ->Show(diceSet);
    return true;
}
