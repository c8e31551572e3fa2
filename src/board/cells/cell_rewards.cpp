#include "board/cells/cell_rewards.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/levels/choice_records.h"
#include "data/state/game_state.h"
#include "hud/panel/status_panel.h"

namespace {

constexpr int levelsOfWorld = 20, highestLevel = 100;
constexpr int messageSign = 23, lastItem = 33; // item kinds; what lies between sign and talkers is no item
constexpr int lastBoss = 9, person = 10;       // monster kinds

} // namespace

bool CellRewards::IsReward(const std::string& reward) {
    const CellRecord item = ParseCell(reward);
    const int kind = item.Value[1];
    return item.Kind == CellKinds::Item && kind >= 0 && kind <= lastItem &&
           (kind <= messageSign || kind >= FirstTalker);
}

void CellRewards::Apply(const std::string& reward, GridPoint cell) {
    const CellRecord item = ParseCell(reward);
    board.cells.Put(cell, CellKinds::Item, {item.Value[1], item.Value[2]});
    board.objects.PlaceItem(cell);
    StatusPanel::Instance->abilities.SetPickupLook(); // it may be a book
}

// The variants of kind 10 are the two figures of each hero class, 1 to 10, and the townsfolk after them.
CellRecord CellRewards::MonsterOf(const std::string& look) {
    const auto digit = [&](std::size_t place) {
        return place < look.size() && look[place] >= '0' && look[place] <= '9' ? look[place] - '0' : 0;
    };
    CellRecord monster;
    monster.Kind = CellKinds::Monster;
    if (look.starts_with("hero")) {
        monster.Value[1] = person;
        monster.Value[3] = std::max(digit(4), 1) + (digit(5) == 2 ? 5 : 0);
    } else if (look.starts_with("npc")) {
        monster.Value[1] = person;
        monster.Value[3] = 10 + std::max(digit(3), 1);
    } else if (look.starts_with("end")) {
        monster.Value[1] = lastBoss;
    } else {
        const int kind = digit(4);
        monster.Value[1] = kind == 6 && digit(5) == 7 ? 7 : kind;
    }
    return monster;
}

void CellRewards::Summon(int level, const std::string& look, GridPoint cell) {
    AudioKit::Play("omen");
    if (board.rules.SummonWithinWorld) {
        const int below = levelsOfWorld * (GameState.World - 1);
        level = Clamp(level - below, 1, levelsOfWorld);
    } else {
        level = Clamp(level, 1, highestLevel);
    }
    const CellRecord monster = MonsterOf(look);
    board.cells.Put(cell, CellKinds::Monster, {monster.Value[1], level, monster.Value[3]});
    board.objects.PlaceMonster(cell);
}
