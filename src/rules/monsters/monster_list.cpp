#include "rules/monsters/monster_list.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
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
    return !monster.boss && monster.kind < MonsterKinds::Hoard;
}

bool IsBeside(GridPoint a, GridPoint b) {
    return SquaredDistance(a, b) == 1;
}

} // namespace

int MonsterList::TierOf(const Game& game, int level) {
    const int below = game.level.bossLevel - 1;
    const int unit = below < 4 ? 1 : RoundToInt(static_cast<float>(below) / 4);
    const int place = level >= game.level.bossLevel ? 0
                      : level >= 4 * unit           ? 1
                      : level >= 3 * unit           ? 2
                      : level >= 2 * unit           ? 3
                                                    : 4;
    const int column = (game.level.style != 0 ? 1 : 0) + (game.hard ? 2 : 0);
    return tiers[Clamp(game.worldInPlay, 1, 4) - 1][column][place] - '0';
}

MonsterEntry& MonsterList::Add(Game& game, GridPoint cell) {
    const Piece monster = game.PieceAt(cell);
    MonsterEntry entry;
    entry.cell = cell;
    entry.kind = monster.kind;
    entry.localLevel = monster.level;
    entry.level = entry.localLevel + 20 * (game.world - 1);
    entry.grade = GradeOfLevel(entry.localLevel);
    entry.world = game.world;
    entry.boss = entry.localLevel >= game.level.bossLevel;
    if (game.Rules().monsterFormula) {
        entry.level = monster.level;
        entry.localLevel = LevelWithinWorld(entry.level);
        entry.world = monster.world == 0 ? game.worldOfGoods : Clamp(monster.world, 1, 4);
        entry.grade = Clamp(monster.grade, 1, 3);
        entry.statGrade = std::max(monster.strength, 1);
        entry.boss = monster.boss != 0;
    }
    entry.tier = monster.tier == -1 ? TierOf(game, monster.level) : monster.tier;
    const bool hides = entry.kind == MonsterKinds::Hoard || entry.kind == MonsterKinds::WallFace;
    const bool leads = KindOfMonster(entry.kind).leads;
    entry.state = game.level.style != 0 && !leads            ? MonsterStates::Watching
                  : IsBeside(cell, game.hero.cell) && !hides ? MonsterStates::Alert
                                                             : MonsterStates::Idle;
    game.monsters.Add(entry);
    return game.monsters.back();
}

MonsterEntry& MonsterList::Call(Game& game, GridPoint cell) {
    MonsterEntry& monster = Add(game, cell);
    monster.state = MonsterStates::Hunting;
    monster.stateTurns = 0;
    return monster;
}

void MonsterList::AddAll(Game& game) {
    for (int column = 0; column < game.level.width - 1; ++column) {
        for (int row = 0; row < game.level.height - 1; ++row) {
            if (game.PieceAt({column, row}).IsMonster()) Add(game, {column, row});
        }
    }
}

// A pick that meets a boss is lost: some boards have fewer.
void MonsterList::PromoteRandom(Game& game) {
    const int size = game.level.sizeCode;
    const int picks = size <= 1 ? 1 : Random::Range(size, size + 2);
    const int count = game.monsters.Count();
    for (int i = 0; i < picks && picks < count; ++i) {
        MonsterEntry& monster = game.monsters[Random::Range(0, count)];
        if (CanBePromoted(monster)) monster.tier = promotedTier;
    }
}

void MonsterList::Store(Game& game) {
    game.saved.promotedColumns.clear();
    game.saved.promotedRows.clear();
    game.saved.monsterStates.clear();
    game.saved.monsterTiers.clear();
    for (auto& column : game.saved.monsterHealth) column.Fill(-1);
    for (const MonsterEntry& monster : game.monsters) {
        game.saved.monsterHealth[monster.cell] = monster.health;
        for (const int value : {monster.cell.x, monster.cell.y, monster.state, monster.stateTurns}) {
            game.saved.monsterStates.Add(value);
        }
        game.saved.monsterTiers.Add(monster.tier);
        if (monster.tier != promotedTier || !CanBePromoted(monster)) continue;
        game.saved.promotedColumns.Add(monster.cell.x);
        game.saved.promotedRows.Add(monster.cell.y);
    }
}

void MonsterList::Restore(Game& game) {
    for (MonsterEntry& monster : game.monsters) monster.health = game.saved.monsterHealth[monster.cell];
    const List<int>&columns = game.saved.promotedColumns, &rows = game.saved.promotedRows;
    for (int i = 0; i < std::min(columns.Count(), rows.Count()); ++i) {
        if (MonsterEntry* monster = game.MonsterAt({columns[i], rows[i]})) monster->tier = promotedTier;
    }
    const List<int>&states = game.saved.monsterStates, &tiers = game.saved.monsterTiers;
    const bool knowsTiers = 4 * tiers.Count() == states.Count(); // an older game did not keep them
    for (int i = 0; i + 3 < states.Count(); i += 4) {
        MonsterEntry* monster = game.MonsterAt({states[i], states[i + 1]});
        if (!monster) continue;
        monster->state = Clamp(states[i + 2], +MonsterStates::Idle, +MonsterStates::Hunting);
        monster->stateTurns = states[i + 3];
        if (knowsTiers) monster->tier = Clamp(tiers[i / 4], 0, promotedTier);
    }
}

int MonsterList::HealthOf(const Game& game, const MonsterEntry& monster) {
    const int level = game.Rules().monsterFormula ? monster.level : monster.localLevel;
    const int grade = game.Rules().monsterFormula ? monster.statGrade : monster.grade;
    return StrengthOfMonster(game, monster.kind, level, grade).health;
}
