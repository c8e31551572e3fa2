// The six tools: what a press on the board does with the chosen tool, and the piece that is being carried.
#pragma once

#include "data/state/cell.h"
#include "editor/editor_ground.h"
#include "rules/cells/path_finder.h"

class BoardEditorScene;
class KitSprite;

enum class Tool { Terrain = 1, Eraser, Monsters, Items, WideTerrain, WideEraser };

class EditorTools {
public:
    explicit EditorTools(BoardEditorScene& editor) : editor(editor) {}

    Ref<KitSprite> cursor;     // set by scenes: frames the pointed cell
    Ref<KitSprite> moveSwitch; // set by scenes

    Tool tool = Tool::Terrain;

    void Take(Tool newTool);
    void Update();
    GridPoint PointedCell() const { return pointed; }

    void ToggleMoveMode(); // a tap moves pieces, or sets whether they change their cells at each start
    void PutBack();        // returns the carried piece to its cell
    void DeleteCarried();
    void Remove(GridPoint cell, bool weakensHero = true);
    void ShowMode(); // after a change of the board's mode
    bool Erases() const { return tool == Tool::Eraser || tool == Tool::WideEraser; }

private:
    // None: the present press draws nothing more. New: it has drawn nothing yet.
    enum class Press { None, New, Drawing };

    bool IsWide() const { return tool == Tool::WideTerrain || tool == Tool::WideEraser; }
    void FollowPointer();
    void PlaceCursor();
    void FollowStroke();
    void Use(GridPoint cell);
    void DrawTo(GridPoint cell);
    bool DrawOn(GridPoint cell); // with the brush or the eraser, also a wide one
    bool Paint(GridPoint cell);
    bool Erase(GridPoint cell);

    bool UsePiece(GridPoint cell); // picks it up, puts it down, or sets whether it changes its cell
    bool Place(GridPoint cell);
    void RefuseGround(); // says why a piece can't be there
    void PickUp(GridPoint cell);
    void Drop(GridPoint cell);
    void SwitchBadge(GridPoint cell);

    BoardEditorScene& editor;
    GridPoint pointed = {1, 1}, under; // the cell that a press means; the cell really under the pointer
    GridPoint last;                    // last cell of this stroke
    List<GridPoint> ahead;             // cells that the stroke has reached since then
    Press press = Press::None;
    CellGrid<bool> erased; // by the present press
    bool moveMode = true;
    GridPoint from; // old cell of the carried piece
    Ref<GameObject> marker;
};
