#include "rules/cells/path_finder.h"

#include <bit>

PathGrid::PathGrid() {
    for (int x = -1; x <= Columns; ++x) {
        Block({x, -1});
        Block({x, Rows});
    }
    for (int y = -1; y <= Rows; ++y) {
        Block({-1, y});
        Block({Columns, y});
    }
}

int PathGrid::Index(GridPoint cell) {
    if (cell.x < -1 || cell.x > Columns) throw OutOfRange(cell.x, Columns);
    if (cell.y < -1 || cell.y > Rows) throw OutOfRange(cell.y, Rows);
    return (cell.y + 1) * Width + cell.x + 1;
}

namespace {

// Cells still to be examined, the lowest rank first; of equal ranks the one added last. Each rank has its own
// stack, and a bit that is set while the stack is not empty.
class PathOpenList {
public:
    void Push(int cell, int rank) {
        below[cell] = IsEmpty(rank) ? std::int16_t{-1} : top[rank];
        top[rank] = static_cast<std::int16_t>(cell);
        piles[rank / 64] |= Bit(rank);
        first = std::min(first, rank / 64);
    }
    // -1: none left.
    int Pop() {
        while (first < Words && piles[first] == 0) ++first;
        if (first >= Words) return -1;
        const int rank = first * 64 + std::countr_zero(piles[first]);
        const std::int16_t cell = top[rank];
        if (below[cell] < 0)
            piles[first] &= ~Bit(rank);
        else
            top[rank] = below[cell];
        return cell;
    }

private:
    // The highest rank: a rank is the number of steps so far plus the squared distance to the goal.
    static constexpr int Ranks = PathGrid::Columns * PathGrid::Rows + PathGrid::Columns * PathGrid::Columns +
                                 PathGrid::Rows * PathGrid::Rows;
    static constexpr int Words = Ranks / 64 + 1;
    static std::uint64_t Bit(int rank) { return std::uint64_t{1} << rank % 64; }
    bool IsEmpty(int rank) const { return (piles[rank / 64] & Bit(rank)) == 0; }

    std::uint64_t piles[Words] = {};
    int first = Words;
    std::int16_t top[Ranks];                                            // by rank
    std::int16_t below[(PathGrid::Columns + 2) * (PathGrid::Rows + 2)]; // by cell
};

// True if the hero can step from one cell to the other: side by side, or diagonally past at least one free
// cell.
bool AreNeighbours(const PathGrid& grid, GridPoint a, GridPoint b) {
    return SquaredDistance(a, b) <= 1 ||
           (SquaredDistance(a, b) == 2 && (grid.IsFree({a.x, b.y}) || grid.IsFree({b.x, a.y})));
}

} // namespace

// Searches backwards from the goal, so that `next` leads from the start to the goal.
List<GridPoint> PathFinder::Find(const PathGrid& grid, GridPoint start, GridPoint goal) {
    constexpr int Cells = PathGrid::Width * PathGrid::Height;
    // The order decides which of two equally good paths is found.
    static constexpr GridPoint moves[] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}};
    const auto pointOf = [](int index) -> GridPoint {
        return {index % PathGrid::Width - 1, index / PathGrid::Width - 1};
    };

    std::uint8_t closed[Cells];
    std::copy_n(grid.blocked, Cells, closed);
    std::int16_t next[Cells], steps[Cells];
    PathOpenList open;

    const int from = PathGrid::Index(goal);
    closed[from] = 1;
    next[from] = -1;
    steps[from] = 0;
    open.Push(from, 0);
    for (int index = open.Pop(); index >= 0; index = open.Pop()) {
        const GridPoint cell = pointOf(index);
        if (AreNeighbours(grid, cell, start)) {
            List<GridPoint> route = {start};
            for (int i = index; i >= 0; i = next[i]) route.Add(pointOf(i));
            return route;
        }
        for (GridPoint move : moves) {
            const int neighbour = index + move.y * PathGrid::Width + move.x;
            if (closed[neighbour]) continue;
            closed[neighbour] = 1;
            next[neighbour] = static_cast<std::int16_t>(index);
            steps[neighbour] = static_cast<std::int16_t>(steps[index] + 1);
            open.Push(neighbour, steps[neighbour] + SquaredDistance(cell + move, start));
        }
    }
    return {};
}
