// The position of a cell, and a table with one value for each cell.
#pragma once

#include "engine/base/containers.h"

struct GridPoint {
    int x = 0, y = 0; // column and row
    bool operator==(const GridPoint&) const = default;
    constexpr GridPoint operator+(GridPoint b) const { return {x + b.x, y + b.y}; }
    constexpr GridPoint operator-(GridPoint b) const { return {x - b.x, y - b.y}; }
};

constexpr int SquaredDistance(GridPoint a, GridPoint b) {
    return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);
}

// Use grid[cell] or grid[column][row]. The board in play may be smaller than the table.
template<class T> struct CellGrid : Grid<T, 36, 32> {
    static constexpr int Columns = 36, Rows = 32;
    using Grid<T, Columns, Rows>::operator[];
    constexpr T& operator[](GridPoint cell) { return (*this)[cell.x][cell.y]; }
    constexpr const T& operator[](GridPoint cell) const { return (*this)[cell.x][cell.y]; }
    static constexpr bool Has(GridPoint cell) {
        return cell.x >= 0 && cell.x < Columns && cell.y >= 0 && cell.y < Rows;
    }
};
