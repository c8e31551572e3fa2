#include "rules/monsters/monster_list.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/fight/foe_strength.h"
#include "rules/monsters/monster_states.h"

namespace {

constexpr int promotedTier = MonsterNature::PromotedTier;

// Strength tier of a monster, by world (rows) and by board (columns: ordinary, with a Giant or a Shadow as
// boss, the same two on the hard course). The digits are for levels from the boss's on, then from 4/4, 3/4
// and 2/4 of the level below the boss, then for the rest.
constexpr const char* tiers[4][4] = {
    {"11000", "22110", "22111", "32211"},
    {"21100", "22210", "22211", "33221"},
    {"22110", "32221", "32221", "33321"},
    {"32210", "33221", "33221", "33332"},
};

bool CanBePromoted(const Monster& monster) {
    return !monster.isBoss && monster.kind < MonsterKinds::Hoard;
}

bool IsBeside(GridPoint a, GridPoint b) {
    return SquaredDistance(a, b) == 1;
}

// Works out level, look, tier and state of a monster from its piece on the board.
void FindNature(const Game& game, Monster& monster) {
    const Piece& drawn = monster.drawn;
    if (game.Rules().monsterFormula) {
        monster.level = drawn.level;
        monster.localLevel = LevelWithinWorld(drawn.level, game.worldInPlay);
        monster.world = drawn.world == 0 ? game.worldOfGoods : Clamp(drawn.world, 1, 4);
        monster.grade = Clamp(drawn.grade, 1, 3);
        monster.statGrade = std::max(drawn.strength, 1);
        monster.isBoss = drawn.boss != 0;
    } else {
        monster.localLevel = drawn.level;
        monster.level = drawn.level + LevelsBefore(game.world);
        monster.world = game.world;
        monster.grade = GradeOfLevel(drawn.level);
        monster.statGrade = monster.grade + 3 * (game.world - 1);
        monster.isBoss = drawn.level >= game.level.bossLevel;
    }
    monster.person = drawn.loose;
    monster.tier = drawn.tier == -1 ? MonsterList::TierOf(game, drawn.level) : drawn.tier;
    const bool hides = monster.kind == MonsterKinds::Hoard || monster.kind == MonsterKinds::WallFace;
    const bool leads = KindOfMonster(monster.kind).leads;
    monster.state = game.level.style != 0 && !leads                    ? MonsterStates::Watching
                    : IsBeside(monster.cell, game.hero.cell) && !hides ? MonsterStates::Alert
                                                                       : MonsterStates::Idle;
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

void MonsterList::Begin(Game& game) {
    for (Monster& monster : game.monsters) {
        FindNature(game, monster);
        if (monster.isBoss) game.level.bossKind = monster.kind;
    }
}

Monster& MonsterList::Add(Game& game, GridPoint cell, const Piece& monster) {
    game.Put(cell, monster);
    FindNature(game, game.monsters.back());
    return game.monsters.back();
}

Monster& MonsterList::Call(Game& game, GridPoint cell, const Piece& monster) {
    Monster& called = Add(game, cell, monster);
    called.state = MonsterStates::Hunting;
    called.stateTurns = 0;
    called.met = true; // the hero saw it appear, so it has no disguise
    return called;
}

// A random pick that can't be promoted is not repeated, so some boards have fewer promoted monsters.
void MonsterList::PromoteSome(Game& game) {
    const int size = game.level.sizeCode;
    const int picks = size <= 1 ? 1 : game.luck.Range(size, size + 2);
    const int count = game.monsters.Count();
    for (int i = 0; i < picks && picks < count; ++i) {
        Monster& monster = game.monsters[game.luck.Range(0, count)];
        if (CanBePromoted(monster)) monster.tier = promotedTier;
    }
}

SavedMonsters MonsterList::Saved(const Game& game) {
    SavedMonsters saved;
    for (auto& column : saved.health) column.Fill(-1);
    for (const Monster& monster : game.monsters) {
        saved.health[monster.cell] = monster.health;
        for (const int value : {monster.cell.x, monster.cell.y, monster.state, monster.stateTurns}) {
            saved.states.Add(value);
        }
        saved.tiers.Add(monster.tier);
        if (!monster.IsPromoted() || !CanBePromoted(monster)) continue;
        saved.promotedColumns.Add(monster.cell.x);
        saved.promotedRows.Add(monster.cell.y);
    }
    return saved;
}

void MonsterList::Restore(Game& game, const SavedMonsters& saved) {
    for (Monster& monster : game.monsters) {
        monster.health = saved.health[monster.cell];
        monster.met = monster.health != -1;
    }
    const List<int>&columns = saved.promotedColumns, &rows = saved.promotedRows;
    for (int i = 0; i < std::min(columns.Count(), rows.Count()); ++i) {
        if (Monster* monster = game.MonsterAt({columns[i], rows[i]})) monster->tier = promotedTier;
    }
    const List<int>&states = saved.states, &tiers = saved.tiers;
    const bool knowsTiers = 4 * tiers.Count() == states.Count(); // false: the file lacks them
    for (int i = 0; i + 3 < states.Count(); i += 4) {
        Monster* monster = game.MonsterAt({states[i], states[i + 1]});
        if (!monster) continue;
        monster->state = Clamp(states[i + 2], +MonsterStates::Idle, +MonsterStates::Hunting);
        monster->stateTurns = states[i + 3];
        // On ordinary boards a disguised monster never hunts, so this one was called or discovered.
        if (monster->state == MonsterStates::Hunting && game.level.style == 0) monster->met = true;
        if (knowsTiers) monster->tier = Clamp(tiers[i / 4], 0, promotedTier);
    }
}
