#include "engine/base/random.h"
#include "rules/cells/path_finder.h"

#include <gtest/gtest.h>
#include <list>
#include <map>

namespace {

PathGrid Drawn(const std::vector<std::string>& rowsFromAbove) {
    PathGrid grid;
    const int rows = static_cast<int>(rowsFromAbove.size());
    for (int i = 0; i < rows; ++i) {
        for (int x = 0; x < static_cast<int>(rowsFromAbove[i].size()); ++x) {
            if (rowsFromAbove[i][x] == '#') grid.Block({x, rows - 1 - i});
        }
    }
    return grid;
}

// The same search written as simply as possible: a sorted list in which a new cell comes before equal ones.
List<GridPoint> PlainSearch(const PathGrid& grid, GridPoint start, GridPoint goal) {
    struct Node {
        GridPoint cell;
        int rank, steps;
    };
    std::list<Node> open = {{goal, 0, 0}};
    std::map<std::pair<int, int>, GridPoint> next = {{{goal.x, goal.y}, goal}};
    while (!open.empty()) {
        const Node node = open.front();
        open.pop_front();
        const GridPoint corners[] = {{node.cell.x, start.y}, {start.x, node.cell.y}};
        const int distance = SquaredDistance(node.cell, start);
        if (distance <= 1 || (distance == 2 && (grid.IsFree(corners[0]) || grid.IsFree(corners[1])))) {
            List<GridPoint> route = {start, node.cell};
            while (!(route.back() == goal)) route.Add(next[{route.back().x, route.back().y}]);
            return route;
        }
        for (GridPoint move : {GridPoint{0, -1}, {1, 0}, {0, 1}, {-1, 0}}) {
            const GridPoint cell = node.cell + move;
            if (!grid.IsFree(cell) || next.count({cell.x, cell.y})) continue;
            next[{cell.x, cell.y}] = node.cell;
            const Node found = {cell, node.steps + 1 + SquaredDistance(cell, start), node.steps + 1};
            auto place = open.begin();
            while (place != open.end() && place->rank < found.rank) ++place;
            open.insert(place, found);
        }
    }
    return {};
}

TEST(PathFinder, FindsTheSamePathAsASimpleSearch) {
    RandomSource random(7);
    int ways = 0;
    for (int board = 0; board < 300; ++board) {
        PathGrid grid;
        const int walls = random.Range(0, 500);
        for (int i = 0; i < walls; ++i) grid.Block({random.Below(36), random.Below(32)});
        const GridPoint start = {random.Below(36), random.Below(32)},
                        goal = {random.Below(36), random.Below(32)};
        const List<GridPoint> way = PathFinder::Find(grid, start, goal);
        ASSERT_EQ(way, PlainSearch(grid, start, goal)) << "board " << board;
        ways += !way.empty();
    }
    EXPECT_GT(ways, 100);
    EXPECT_LT(ways, 300);
}

TEST(PathFinder, HandlesSpecialCases) {
    const struct {
        const char* what;
        PathGrid grid;
        GridPoint start, goal;
        List<GridPoint> way;
    } cases[] = {
        {"the same cell", {}, {2, 2}, {2, 2}, {{2, 2}, {2, 2}}},
        {"a diagonal neighbour", {}, {0, 0}, {1, 1}, {{0, 0}, {1, 1}}},
        {"a blocked goal", Drawn({"...#"}), {0, 0}, {3, 0}, {{0, 0}, {1, 0}, {2, 0}, {3, 0}}},
        {"walls on all sides but the corners", Drawn({"..#..", ".#.#.", "..#.."}), {2, 1}, {4, 1}, {}},
        {"a pocket that opens to the other side",
         Drawn({"....", "..##", ".#.#", "...."}),
         {2, 1},
         {1, 2},
         {{2, 1}, {1, 0}, {0, 0}, {0, 1}, {0, 2}, {1, 2}}},
        {"nothing but walls between",
         Drawn({"####", "#..#", "####"}),
         {0, 1},
         {3, 1},
         {{0, 1}, {1, 1}, {2, 1}, {3, 1}}},
        {"no way", Drawn({"#####", ".###.", "#####"}), {0, 1}, {4, 1}, {}},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(PathFinder::Find(each.grid, each.start, each.goal), each.way) << each.what;
    }
}

TEST(PathGrid, EverythingOutsideIsBlocked) {
    PathGrid grid;
    EXPECT_TRUE(grid.IsFree({0, 0}));
    EXPECT_TRUE(grid.IsFree({35, 31}));
    for (GridPoint outside : {GridPoint{-1, 0}, {36, 0}, {0, -1}, {0, 32}})
        EXPECT_FALSE(grid.IsFree(outside));
    EXPECT_THROW(grid.Block({37, 0}), OutOfRange);
    EXPECT_THROW(grid.IsFree({0, -2}), OutOfRange);
}

} // namespace
