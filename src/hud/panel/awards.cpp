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

#include <utility>

namespace {

constexpr Vector3 noticePlace = {200, 0, -2};

} // namespace

void Awards::GrantFor(int counter, int level) {
    Unlock(counter, level);
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        const DiceSet& each = BoardTables::HeroDice[set];
        if (each.UnlockCounter == counter && each.UnlockThreshold == level) Grant(set);
    }
}

void Awards::Unlock(int counter, int level) {
    for (const Opening& opening : Openings) {
        if (opening.course != counter || opening.level != level) continue;
        if (opening.IsOpen()) return;
        opening.Open();
        if (opening.notice != -1) notices.Add(opening.notice);
        return;
    }
}

void Awards::Grant(int diceSet) {
    if (OwnsDice(diceSet)) return;
    GameState.OwnedLoadoutItems[diceSet] = diceSet;
    GameState.NewLoadoutItems[diceSet] = true;
    dice.Add(diceSet);
}

bool Awards::Show() {
    const bool any = !notices.empty() || !dice.empty();
    for (const int notice : std::exchange(notices, {}))
        panel.Place(AssetCatalog.PanelPrefabs[notice], panel.overlayAnchor, noticePlace);
    for (const int set : std::exchange(dice, {})) {
        panel.Place(AssetCatalog.AwardPrefabs[AwardSlots::DiceCard], panel.overlayAnchor, noticePlace)
            ->GetComponent<DiceCard>()
            ->Show(set);
    }
    return any;
}
