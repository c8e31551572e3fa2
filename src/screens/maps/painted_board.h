// A board that is only a picture, for menus and maps. Each character of its rows is a cell.
//
//   PaintedBoard: {world: 2, rows: ["XXXXX", "X.#kX", "XXXXX"], signs: [{sign: k, sprite: items/key-1}]}
//
// # is a wall, X the barrier around a board, w water, ^ fire, ? a covered floor, a space nothing. All other
// signs are floor, with a picture on it if `signs` has one.
#pragma once

#include "engine/base/containers.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

#include <map>
#include <string>
#include <utility>

struct BoardSign {
    std::string sign; // one letter
    Ref<SpriteAsset> sprite;
    float turn = 0; // degrees
};

class PaintedBoard : public Component {
public:
    struct Cell {
        int column = 0, row = 0; // from the lower left
    };
    static constexpr float cellSize = 64;

    // Set by scenes.
    List<std::string> rows; // from above
    List<BoardSign> signs;
    int world = 1;
    std::string variant = "a";
    Color tint;  // multiplies everything
    Color cover; // colour of the covers; transparent ones show what is below

    void Awake() override;

    int Columns() const { return rows.empty() ? 0 : static_cast<int>(rows[0].size()); }
    int RowCount() const { return rows.Count(); }
    char SignAt(int column, int row) const; // outside: a space
    Vector3 Place(Cell cell) const;         // of its middle, below this object
    List<Cell> CellsWith(char sign) const;

    void Cover(Cell cell);
    void Uncover(Cell cell, float delay); // delay in seconds

private:
    Ref<GameObject> Put(const Ref<SpriteAsset>& sprite, Vector3 place);
    void PutFloor(Cell cell);
    void PutCorners(char sign, const std::string& ground, float shift, float depth);

    std::map<std::pair<int, int>, Ref<GameObject>> covers;
};
