#include "rules/run/quest_rolls.h"

#include "data/state/cell.h"
#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "rules/monsters/monster_list.h"

#include <algorithm>
#include <utility>

namespace {

struct Picked {
    int upTo; // chosen by rolls up to this, of 1 to 100
    int lowest, highest;
    int world = 0;
};

// The range of a monster's strength, and the world that its look comes from.
const List<Picked>& GradesOfWorld(const Game& game) {
    static const List<Picked> worlds[5] = {
        {{100, 1, 3, 1}},
        {{30, 2, 3, 1}, {100, 4, 6, 2}},
        {{20, 3, 3, 1}, {70, 4, 6, 2}, {100, 7, 8, 3}},
        {{30, 4, 6, 2}, {80, 7, 9, 3}, {100, 10, 10, 4}},
        {{20, 5, 6, 2}, {60, 7, 9, 3}, {100, 10, 12, 4}},
    };
    return worlds[std::clamp(game.worldInPlay, 1, 5) - 1];
}

int RollKind(Game& game) {
    static constexpr int most[3][10] = {{20, 34, 48, 62, 76, 90, 95, 100, 100, 100},
                                        {15, 29, 43, 57, 71, 85, 90, 95, 100, 100},
                                        {10, 24, 38, 52, 66, 80, 85, 90, 95, 100}};
    const int row = std::clamp(game.worldInPlay - 3, 0, 2), roll = game.luck.Range(1, 101);
    const int kind = static_cast<int>(std::ranges::lower_bound(most[row], roll) - std::begin(most[row]));
    const bool firstBoard = game.run.place == 0;
    return kind == MonsterKinds::Ghost && firstBoard ? game.luck.Range(0, 5) : kind;
}

int RollLevel(const Game& game, int written) {
    static constexpr int highest[] = {3, 6, 9, 13, 16, 20};
    const int above =
        written > 20 ? written : static_cast<int>(std::ranges::lower_bound(highest, written) - highest);
    return game.hero.level + above;
}

Piece RollMonster(Game& game, const Piece& written, GridPoint cell, bool keepsKind) {
    const bool boss = written.level >= game.level.bossLevel;
    if (written.kind == MonsterKinds::WallFace) game.cells.solid[cell] = false;
    int kind = keepsKind ? written.kind : RollKind(game);
    // The board ends only with the boss, and nobody would look for him in a wall.
    while (boss && !keepsKind && kind == MonsterKinds::WallFace) kind = RollKind(game);
    if (kind == MonsterKinds::WallFace) game.cells.solid[cell] = true;
    const int roll = game.luck.Range(1, 101);
    const Picked& grade =
        *std::ranges::find_if(GradesOfWorld(game), [&](const Picked& g) { return roll <= g.upTo; });
    const int strength = game.luck.Range(grade.lowest, grade.highest + 1);
    const bool ofOneLook = kind >= MonsterKinds::Hoard;
    const bool leads = KindOfMonster(kind).leads;
    Piece rolled = Piece::OfMonster(kind, RollLevel(game, written.level) + boss, written.loose,
                                    leads ? game.worldOfGoods : grade.world,
                                    ofOneLook ? 1 : (strength - 1) % 3 + 1, strength, boss);
    // The tier compares a level with that of the boss as drawn. In later worlds all rolled levels are above
    // it.
    rolled.tier = MonsterList::TierOf(game, game.worldInPlay == 1 ? rolled.level : written.level);
    return rolled;
}

struct Placed {
    bool sword = false, shield = false;
};

// At most one sword and one shield per board, because they last for the whole run. The first board has no
// curses.
int RollThing(const Game& game, int written, Placed& before) {
    using namespace ItemKinds;
    if (written == Curse && game.run.place == 0) return Spikes;
    if (written == Strength && std::exchange(before.sword, true)) return HealPotion;
    if (written == Armour && std::exchange(before.shield, true)) return EnergyPotion;
    return written;
}

} // namespace

void RollQuestLevel(Game& game, bool keepsKinds) {
    CellGrid<Piece> pieces = game.Pieces();
    Placed things;
    int boss = 0;
    for (int column = 0; column < game.level.width - 1; ++column) {
        for (int row = 0; row < game.level.height - 1; ++row) {
            const GridPoint cell = {column, row};
            Piece& piece = pieces[cell];
            if (piece.IsMonster()) {
                piece = RollMonster(game, piece, cell, keepsKinds);
                if (piece.boss != 0) boss = boss == 0 ? piece.level : std::min(boss, piece.level);
            } else if (piece.IsItem() && piece.kind == ItemKinds::Message) {
                piece = {}; // a quest has no signs
            } else if (piece.IsItem()) {
                piece.kind = RollThing(game, piece.kind, things);
            }
        }
    }
    game.PutAll(pieces);
    if (boss != 0) game.level.bossLevel = boss;
}
