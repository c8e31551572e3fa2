// The largest board: its speed, what a frame costs besides drawing, and a path across it.
#include "bench_table.h"
#include "game.h"

#include "board/board.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/board_to_open.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/drawing/drawing.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "rules/cells/path_finder.h"
#include "rules/monsters/monster_states.h"

namespace {

constexpr GridPoint start = {1, 1}, goal = {34, 30};

// The simplest search for a path: ring by ring, each cell once.
List<GridPoint> SearchInRings(const PathGrid& grid) {
    Grid<int, PathGrid::Columns, PathGrid::Rows> from;
    for (auto& column : from) column.Fill(-2);
    std::vector<GridPoint> cells = {start};
    cells.reserve(PathGrid::Columns * PathGrid::Rows);
    from[start.x][start.y] = -1;
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const GridPoint cell = cells[i];
        if (cell == goal) {
            List<GridPoint> way;
            for (int k = static_cast<int>(i); k >= 0; k = from[cells[k].x][cells[k].y]) way.Add(cells[k]);
            return way;
        }
        for (GridPoint move : {GridPoint{0, -1}, {1, 0}, {0, 1}, {-1, 0}}) {
            const GridPoint next = cell + move;
            if (!grid.IsFree(next) || from[next.x][next.y] != -2) continue;
            from[next.x][next.y] = static_cast<int>(i);
            cells.push_back(next);
        }
    }
    return {};
}

void MeasureWays(BenchTable& table) {
    constexpr int Searches = 1000;
    // Long walls with a gap at alternating ends, so that the search has to visit the whole board.
    PathGrid bends, scattered;
    for (int x = 2; x < 34; x += 2) {
        for (int y = 0; y < 32; ++y) {
            if (y != (x % 4 == 0 ? 1 : 30)) bends.Block({x, y});
        }
    }
    RandomSource random(3);
    for (int i = 0; i < 300; ++i) scattered.Block({random.Range(2, 34), random.Range(2, 30)});
    for (const auto& [name, grid] : {std::pair{"a bent way", &bends}, {"an open way", &scattered}}) {
        const auto repeat = [grid = grid](auto search) {
            return [=] {
                for (int i = 0; i < Searches; ++i) {
                    if (search(*grid).empty()) std::abort();
                }
            };
        };
        table.Compare(std::string(name) + " across the board, 1000 times",
                      repeat([](const PathGrid& cells) { return PathFinder::Find(cells, start, goal); }),
                      "search in rings", repeat(SearchInRings));
    }
}

void FillLargestLevel() {
    InPlay.level.sizeCode = 3;
    InPlay.level.width = PathGrid::Columns;
    InPlay.level.height = PathGrid::Rows;
    ClearBoard(InPlay);
    RandomSource random(5);
    for (int i = 0; i < 500; ++i) {
        const int column = random.Range(3, 34), row = random.Range(3, 30);
        if (i < 300)
            InPlay.cells.solid[column][row] = true;
        else
            InPlay.Put({column, row}, ReadPiece((i < 420 ? "mon_" : "item_") + ToText(random.Below(6)) + "_" +
                                                ToText(random.Range(1, 20))));
    }
    ToOpen.levelText = LevelTextOf(InPlay);
}

// Monsters on open ground, all awake and hunting.
void MeasureMonsters(BenchTable& table) {
    StartGame();
    Progress.firstVisits = List<bool>(4);
    InPlay.level.sizeCode = 3;
    InPlay.level.width = PathGrid::Columns;
    InPlay.level.height = PathGrid::Rows;
    ClearBoard(InPlay);
    InPlay.hero.cell = {17, 15};
    for (int i = 0; i < 150; ++i) {
        InPlay.Put({3 + i % 15 * 2, 3 + i / 15 * 2 + (i / 15 > 5)}, Piece::OfMonster(i % 6, 1 + i % 19));
    }
    FindBoss(InPlay);
    ToOpen.levelText = LevelTextOf(InPlay);
    OpenScene("JourneyBoard");
    for (auto& column : InPlay.cells.covered) column.Fill(false);
    if (InPlay.monsters.Count() != 150) std::abort();
    for (Monster& monster : InPlay.monsters) monster.state = MonsterStates::Hunting; // without an end
    RandomSource random(7);
    const auto turn = [&] {
        // Each turn puts the hero elsewhere, so that other monsters see him.
        GridPoint hero;
        do hero = {random.Range(1, 34), random.Range(1, 30)};
        while (!PieceAt(hero).IsFree());
        InPlay.hero.cell = hero;
        MonsterStates::Advance(InPlay);
    };
    table.Limit("150 monsters, all awake, have a turn", 1, turn);
    table.Limit("the game in play is copied, 1000 times", 5, [] {
        for (int i = 0; i < 1000; ++i) {
            const Game copy = InPlay;
            if (copy.monsters.Count() != 150) std::abort();
        }
    });
    table.Limit("a frame of theirs without drawing", 0.5, [&] {
        turn();
        App::RunFrame();
    });
    App::Stop();
}

void MeasureBoard(BenchTable& table) {
    StartGame();
    Drawing::Snapshot(); // loads the pictures of the menu first
    const auto open = [] { OpenScene("PuzzleBoard"); };
    const auto show = [] { Drawing::Snapshot(); };
    FillLargestLevel();
    table.Print("the largest board opens, the first time", BenchTable::Milliseconds(open), "at most", 150);
    table.Print("it is seen, after the menu", BenchTable::Milliseconds(show), "at most", 150);
    InPlay.world = InPlay.worldInPlay = 3;
    FillLargestLevel();
    open();
    table.Print("that of another world is seen", BenchTable::Milliseconds(show), "at most", 150);
    table.Limit("the largest board opens", 150, open);
    table.Limit("a frame of it without drawing", 0.5, [] { App::RunFrame(); });
    App::Stop();
}

bool added =
    BenchTable::Add(MeasureWays) && BenchTable::Add(MeasureBoard) && BenchTable::Add(MeasureMonsters);

} // namespace
