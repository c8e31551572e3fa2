#include "rules/monsters/monster_list.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "engine/base/random.h"
#include "rules/fight/foe_strength.h"
#include "rules/monsters/monster_states.h"

namespace {

constexpr int promotedTier = 3;

// What the fourths of the boss's level mean in each world: from his own, four, three and two fourths on, and
// below. Columns: a common board, one with a boss of kind 8 or 9, and both in the hard course.
constexpr const char* tiers[4][4] = {
    {"11000", "22110", "22111", "32211"},
    {"21100", "22210", "22211", "33221"},
    {"22110", "32221", "32221", "33321"},
    {"32210", "33221", "33221", "33332"},
};

bool CanBePromoted(const MonsterEntry& monster) {
    return !monster.Boss && monster.Kind < MonsterKinds::InDisguise;
}

bool IsBeside(GridPoint a, GridPoint b) {
    return SquaredDistance(a, b) == 1;
}

} // namespace

int MonsterList::TierOf(int level) {
    const int below = InPlay.level.bossLevel - 1;
    const int unit = below < 4 ? 1 : RoundToInt(static_cast<float>(below) / 4);
    const int place = level >= InPlay.level.bossLevel ? 0
                      : level >= 4 * unit             ? 1
                      : level >= 3 * unit             ? 2
                      : level >= 2 * unit             ? 3
                                                      : 4;
    const int column = (InPlay.level.style != 0 ? 1 : 0) + (InPlay.hard ? 2 : 0);
    return tiers[Clamp(InPlay.worldInPlay, 1, 4) - 1][column][place] - '0';
}

MonsterEntry& MonsterList::Add(BoardCells& cells, GridPoint cell) {
    const Piece monster = PieceAt(cell);
    MonsterEntry entry;
    entry.Cell = cell;
    entry.Kind = monster.kind;
    entry.LocalLevel = monster.level;
    entry.Level = entry.LocalLevel + 20 * (InPlay.world - 1);
    entry.Grade = InPlay.balance.levelTier[entry.LocalLevel];
    entry.World = InPlay.world;
    entry.Boss = entry.LocalLevel >= InPlay.level.bossLevel;
    if (cells.rules.MonsterFormula) {
        entry.Level = monster.level;
        entry.LocalLevel = LevelWithinWorld(entry.Level);
        entry.World = monster.world == 0 ? InPlay.worldOfGoods : Clamp(monster.world, 1, 4);
        entry.Grade = Clamp(monster.grade, 1, 3);
        entry.StatGrade = std::max(monster.strength, 1);
        entry.Boss = monster.boss != 0;
    }
    entry.Tier = TierOf(monster.level);
    const bool hides = entry.Kind == MonsterKinds::InDisguise || entry.Kind == MonsterKinds::InWalls;
    const bool leads = entry.Kind == MonsterKinds::Burning || entry.Kind == MonsterKinds::Dreadful;
    entry.State = InPlay.level.style != 0 && !leads            ? MonsterStates::Watching
                  : IsBeside(cell, InPlay.hero.cell) && !hides ? MonsterStates::Alert
                                                               : MonsterStates::Idle;
    cells.monsters.Add(entry);
    return cells.monsters.back();
}

void MonsterList::AddAll(BoardCells& cells) {
    for (int column = 0; column < InPlay.level.width - 1; ++column) {
        for (int row = 0; row < InPlay.level.height - 1; ++row) {
            if (PieceAt({column, row}).IsMonster()) Add(cells, {column, row});
        }
    }
}

// A pick that meets a boss is lost: some boards have fewer.
void MonsterList::PromoteRandom(BoardCells& cells) {
    const int size = InPlay.level.sizeCode;
    const int picks = size <= 1 ? 1 : Random::Range(size, size + 2);
    const int count = cells.monsters.Count();
    for (int i = 0; i < picks && picks < count; ++i) {
        MonsterEntry& monster = cells.monsters[Random::Range(0, count)];
        if (CanBePromoted(monster)) monster.Tier = promotedTier;
    }
}

void MonsterList::Store(const BoardCells& cells) {
    InPlay.saved.promotedColumns.clear();
    InPlay.saved.promotedRows.clear();
    InPlay.saved.monsterStates.clear();
    for (auto& column : InPlay.saved.monsterHealth) column.Fill(-1);
    for (const MonsterEntry& monster : cells.monsters) {
        InPlay.saved.monsterHealth[monster.Cell] = monster.Health;
        for (const int value : {monster.Cell.x, monster.Cell.y, monster.State, monster.StateTurns}) {
            InPlay.saved.monsterStates.Add(value);
        }
        if (monster.Tier != promotedTier || !CanBePromoted(monster)) continue;
        InPlay.saved.promotedColumns.Add(monster.Cell.x);
        InPlay.saved.promotedRows.Add(monster.Cell.y);
    }
}

void MonsterList::Restore(BoardCells& cells) {
    for (MonsterEntry& monster : cells.monsters) monster.Health = InPlay.saved.monsterHealth[monster.Cell];
    const List<int>&columns = InPlay.saved.promotedColumns, &rows = InPlay.saved.promotedRows;
    for (int i = 0; i < std::min(columns.Count(), rows.Count()); ++i) {
        if (MonsterEntry* monster = cells.MonsterAt({columns[i], rows[i]})) monster->Tier = promotedTier;
    }
    const List<int>& states = InPlay.saved.monsterStates;
    for (int i = 0; i + 3 < states.Count(); i += 4) {
        MonsterEntry* monster = cells.MonsterAt({states[i], states[i + 1]});
        if (!monster) continue;
        monster->State = Clamp(states[i + 2], +MonsterStates::Idle, +MonsterStates::Hunting);
        monster->StateTurns = states[i + 3];
    }
}

int MonsterList::HealthOf(const RuleSet& rules, const MonsterEntry& monster) {
    const int level = rules.MonsterFormula ? monster.Level : monster.LocalLevel;
    const int grade = rules.MonsterFormula ? monster.StatGrade : monster.Grade;
    return StrengthOfMonster(rules, monster.Kind, level, grade).health;
}
