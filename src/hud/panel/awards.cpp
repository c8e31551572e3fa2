#include "hud/panel/awards.h"

#include "data/state/player_progress.h"
#include "data/tables/board_tables.h"
#include "data/tables/unlock_rules.h"
#include "engine/objects/game_object.h"
#include "engine/objects/prefab.h"
#include "hud/panel/dice_card.h"
#include "hud/panel/status_panel.h"

#include <algorithm>
#include <utility>

namespace {

constexpr Vector3 noticePlace = {188, -22, -2};
constexpr float noticeHeight = 240, room = 360;

} // namespace

void Awards::GrantFor(int course, int level) {
    Unlock(course, level);
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        const DiceSet& each = BoardTables::HeroDice[set];
        if (each.unlockCourse == course && each.unlockLevel <= level) Grant(set);
    }
}

void Awards::Unlock(int course, int level) {
    for (const UnlockRule& rule : UnlockRules) {
        if (rule.course != course || rule.level != level) continue;
        if (rule.IsOpen()) return;
        rule.Open();
        if (rule.notice && rule.Comes()) notices.Add(rule.notice);
        return;
    }
}

void Awards::Grant(int diceSet) {
    if (OwnsDice(diceSet)) return;
    Progress.ownedDice[diceSet] = diceSet;
    Progress.newDice[diceSet] = true;
    dice.Add(diceSet);
}

bool Awards::Show() {
    List<Ref<GameObject>> cards;
    for (const char* notice : std::exchange(notices, {}))
        cards.Add(panel.Place(Resources::Load<Prefab>(notice), panel.overlayAnchor, noticePlace));
    for (const int set : std::exchange(dice, {})) {
        cards.Add(panel.Place(Resources::Load<Prefab>("dice/dice-card"), panel.overlayAnchor, noticePlace));
        cards.back()->GetComponent<DiceCard>()->Show(set);
    }
    // Arranges the cards below each other, smaller if there isn't enough room.
    const int count = cards.Count();
    const float scale = std::min(1.0f, room / (noticeHeight * static_cast<float>(std::max(count, 1))));
    for (int i = 0; i < count; ++i) {
        const float fromMiddle = static_cast<float>(count - 1) / 2 - static_cast<float>(i);
        cards[i]->transform.SetLocalPosition(noticePlace + Vector3{0, fromMiddle * noticeHeight * scale, 0});
        cards[i]->transform.SetLocalScale({scale, scale, 1});
    }
    return count > 0;
}
