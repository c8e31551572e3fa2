// Prints tables of the game that need no playing.
#pragma once

#include "cases.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/tables/board_tables.h"
#include "rules/bag/worn_effects.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "save/game_data.h"

#include <utility>

// Prints each monster on each board, at each level and in twelve situations, a line for each.
inline void PrintStrength() {
    for (const char* board : {"journey", "quest", "campaign"}) {
        const bool runs = RulesOf(board).monsterFormula; // monster levels continue from world to world
        GameState = {};
        InPlay.mode = RulesOf(board).mode;
        const int worlds = runs ? 5 : 4, levels = 20, kinds = 11, variants = 12;
        for (int i = 0; i < 2 * worlds * levels * kinds * variants; ++i) {
            int rest = i;
            const auto next = [&](int count) { return std::exchange(rest, rest / count) % count; };
            const int variant = next(variants), kind = next(kinds), local = 1 + next(levels),
                      world = 1 + next(worlds);
            InPlay.hard = rest != 0;
            InPlay.world = std::min(world, 4);
            InPlay.worldInPlay = world;
            InPlay.run.place = variant % 2;
            InPlay.campaign.place = 1 + variant % 2;
            InPlay.hero.heroClass = variant / 2 % 2 == 1 ? 3 : 0; // class 3 knows rats
            CountWorn(InPlay);
            InPlay.hero.monsterAttackMalus = variant % 4;
            InPlay.level.bossLevel = 4 + variant;
            InPlay.level.bossKind = variant % 3 == 0 ? kind : (kind + 1) % kinds;

            const int strength = runs ? variant + 1 : 0, boss = variant % 5 == 0;
            const GridPoint cell = {3, 3};
            MonsterList::Add(
                InPlay, cell,
                runs ? Piece::OfMonster(kind, LevelsBefore(world) + local, 0, 1, 1, strength, boss)
                     : Piece::OfMonster(kind, local));
            const Foe foe = *MeasureFoe(InPlay, cell);
            std::cout << board;
            for (const int given : {+InPlay.hard, world, local, kind, InPlay.run.place, InPlay.campaign.place,
                                    +InPlay.hero.bonuses.knowsRats, InPlay.level.bossLevel,
                                    InPlay.level.bossKind, InPlay.hero.monsterAttackMalus, 0, strength, boss})
                std::cout << " " << given;
            std::cout << " |";
            for (const int found :
                 {foe.level, foe.localLevel, +foe.isBoss, foe.healthMax, foe.health, foe.attackBase,
                  foe.attackBonus, foe.attack, foe.defenceBase, foe.defenceBonus, foe.defence})
                std::cout << " " << found;
            std::cout << "\n";
        }
    }
}

// Prints the faces of each set of dice.
inline void PrintDice() {
    using namespace BoardTables;
    const auto sets = [](const auto& dice) {
        List<int> rows;
        for (const DiceSet& set : dice) rows.insert(rows.end(), {set.faceRowA, set.faceRowB});
        return Json(rows);
    };
    const auto faces = [](const auto& table) {
        List<int> all;
        for (const auto& row : table) {
            for (const DieFace& face : row) all.Add(face.number);
        }
        return Json(all);
    };
    std::cout << Json(Fields{{"hero", sets(HeroDice)},
                             {"monster", sets(MonsterDice)},
                             {"first", faces(DieFacesA)},
                             {"second", faces(DieFacesB)}})
              << "\n";
}

// Lets the hero go to each monster of the journey, from the start and from some free cells, on uncovered
// boards where nobody moves. Prints how often he stops too early or finds no way.
inline void PrintWays() {
    long all = 0, lost = 0, early = 0, fromStart = 0, earlyFromStart = 0;
    for (int level = 1; level <= 125; ++level) {
        InPlay.mode = Modes::Journey;
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-" + ToText(level));
        OpenLevel(InPlay, ToOpen.levelText);
        InPlay.hero.heroClass = 0;
        CountWorn(InPlay);
        for (auto& column : InPlay.cells.covered) column.Fill(false);
        List<GridPoint> monsters, starts;
        for (int column = 1; column < InPlay.level.width - 1; ++column) {
            for (int row = 1; row < InPlay.level.height - 1; ++row) {
                const GridPoint cell = {column, row};
                const Piece there = PieceAt(cell);
                if (there.IsMonster()) monsters.Add(cell);
                if (there.IsHero()) starts.insert(starts.begin(), cell);
                if (there.IsFree() && !InPlay.cells.solid[cell] && (column * 7 + row) % 11 == 0)
                    starts.Add(cell);
            }
        }
        InPlay.hero.unseen = true;
        MonsterList::Begin(InPlay);
        for (const GridPoint start : starts) {
            for (const GridPoint monster : monsters) {
                InPlay.hero.cell = start;
                if (FindWay(InPlay, monster).empty()) continue;
                Game trial = InPlay;
                GoTo(trial, monster);
                const bool isEarly = trial.fight.on && !InReach(trial, trial.hero.cell, monster),
                           first = start == starts[0];
                ++all;
                lost += !trial.fight.on;
                early += isEarly;
                fromStart += first;
                earlyFromStart += isEarly && first;
            }
        }
    }
    std::cout << all << " ways, " << lost << " lost, " << early << " end too early; from the start "
              << earlyFromStart << " of " << fromStart << "\n";
}

// Prints a drawn level of the journey as text: '.' floor, '#' wall, '@' hero, 'b' its boss, 'k' the monster
// given by the environment variable MONSTER. The variable WORLD sets the world.
inline void DrawLevel(const std::vector<std::string>& rows) {
    const auto variable = [](const char* name, const char* otherwise) {
        const char* value = std::getenv(name);
        return value ? value : otherwise;
    };
    InPlay.mode = Modes::Journey;
    InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = std::atoi(variable("WORLD", "1"));
    ClearBoard(InPlay);
    for (std::size_t line = 0; line < rows.size(); ++line) {
        for (std::size_t i = 0; i < rows[line].size(); ++i) {
            const GridPoint cell = {static_cast<int>(i) + 1, static_cast<int>(rows.size() - line)};
            const char drawn = rows[line][i];
            if (drawn == '@') InPlay.Put(cell, Piece::OfHero());
            if (drawn == 'b') InPlay.Put(cell, Piece::OfMonster(0, 9));
            if (drawn == 'k') InPlay.Put(cell, ReadPiece(variable("MONSTER", "mon_0_1_0")));
            InPlay.SetWall(cell, drawn == '#');
        }
    }
    FindBoss(InPlay);
    std::cout << LevelTextOf(InPlay) << "\n";
}
