// The six tools: what a press on the board does with the tool in hand, and the piece that is being carried.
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

    void ToggleMoveMode(); // a tap moves pieces, or says whether they stand elsewhere at each start
    void PutBack();        // what is carried, where it came from
    void DeleteCarried();
    void Remove(GridPoint cell, bool weakensHero = true);
    void ShowMode(); // after a change of the board's mode
    bool Erases() const { return tool == Tool::Eraser || tool == Tool::WideEraser; }

private:
    // What the present press may still do.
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

    bool UsePiece(GridPoint cell); // picks it up, sets it down or lets it move
    bool Place(GridPoint cell);
    void PickUp(GridPoint cell);
    void Drop(GridPoint cell);
    void SwitchBadge(GridPoint cell);

    BoardEditorScene& editor;
    GridPoint pointed = {1, 1}, under; // the cell that a press means, and where the pointer really is
    GridPoint last;                    // that this stroke has reached
    List<GridPoint> ahead;             // where the stroke has gone on since
    Press press = Press::None;
    float pressedAt = 0;
    CellGrid<bool> erased; // by the present press
    bool moveMode = true;
    GridPoint from; // of the piece that is carried
    Ref<GameObject> marker;
};
