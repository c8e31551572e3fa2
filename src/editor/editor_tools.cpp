#include "editor/editor_tools.h"

#include "audio/audio_kit.h"
#include "board/view/board_pointer.h"
#include "data/levels/choice_records.h"
#include "data/state/cell_place.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/thing_catalogue.h"
#include "editor/board_editor_scene.h"
#include "editor/piece_records.h"
#include "engine/controls/gui.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sprite.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "ui/panels.h"

MODULE(EditorTools)
    .field("cursor", &EditorTools::cursor)
    .field("moveSwitch", &EditorTools::moveSwitch)
    .message("ToggleMoveMode", &EditorTools::ToggleMoveMode)
    .message("DeleteCarried", &EditorTools::DeleteCarried);

namespace {

constexpr Color drawingColor = {0.4f, 1, 0.4f, 1}, erasingColor = {1, 0.35f, 0.35f, 1},
                carriedColor = {0.6f, 1, 0.6f, 1};

int& TerrainOf(GridPoint cell) {
    return InPlay.cells.terrain[cell];
}
bool& SolidAt(GridPoint cell) {
    return InPlay.cells.solid[cell];
}
bool IsPiece(const Piece& record) {
    return record.IsHero() || record.IsMonster() || record.IsItem();
}

} // namespace

void EditorTools::Take(Tool newTool) {
    PutBack();
    tool = newTool;
    cursor->SetSpriteAndCollection("editor", IsWide() ? "cursor-wide" : "cursor");
    cursor->SetColor(Erases() ? erasingColor : drawingColor);
    PlaceCursor();
}

void EditorTools::Update() {
    const bool onBoard = editor.view.IsOnBoard(Input::PointerPosition()) && !Gui::PointerIsOverDialog();
    if (onBoard) FollowPointer();
    cursor->gameObject->SetActive(!Panels::AnyOpen() && !Editing.pieceCarried);

    if (Panels::AnyOpen() || editor.view.IsHeldByFingers()) {
        press = Press::None;
        return;
    }
    // A press that began on a panel, or farther from the board than its edge, draws nothing.
    const GridPoint beside = under - pointed;
    if (Input::Pressed("tap")) {
        const bool begins = onBoard && std::max(std::abs(beside.x), std::abs(beside.y)) <= 1;
        press = begins ? Press::New : Press::None;
        last = pointed;
        ahead = {pointed};
        erased = {};
    } else if (onBoard && press != Press::None) {
        FollowStroke();
    }
    const bool held = Input::Held("tap");
    if (held && editor.view.AwaitsSecondFinger()) return;
    for (GridPoint cell : ahead) {
        if (press != Press::None) Use(cell);
    }
    ahead.clear();
    if (!held) press = Press::None;
}

void EditorTools::FollowStroke() {
    for (Vector2 place : Input::PointerPath()) {
        const GridPoint cell = NearestInnerCell(NearestCell(editor.view.camera->ScreenToWorld(place)));
        if (editor.view.IsOnBoard(place) && (ahead.empty() || ahead.back() != cell)) ahead.Add(cell);
    }
}

void EditorTools::Use(GridPoint cell) {
    const bool placesPieces = tool == Tool::Monsters || tool == Tool::Items;
    if (!placesPieces && !Editing.pieceCarried) DrawTo(cell);
    if (press != Press::New) return;
    if (placesPieces && Place(cell))
        press = Press::Drawing;
    else if (!IsWide() && !Erases() && UsePiece(cell))
        press = Press::None; // holding a piece that was just put down must not draw
}

void EditorTools::FollowPointer() {
    under = CellAtPointer(*editor.view.camera);
    pointed = NearestInnerCell(under);
    PlaceCursor();
    if (!Editing.pieceCarried) return;
    const Vector3 place = PlaceOfCell(under, 0);
    editor.pieces.At(from)->transform.SetPosition(place);
    marker->transform.SetPosition(place + Vector3{16, 16, -3});
}

// The cursor of a wide tool covers four cells.
void EditorTools::PlaceCursor() {
    const float middle = IsWide() ? CellSize / 2 : 0;
    cursor->gameObject->transform.SetPosition(PlaceOfCell(pointed, 0) + Vector3{middle, middle, 0});
}

// ---- ground ----

// A fast stroke passes several cells within a frame.
void EditorTools::DrawTo(GridPoint cell) {
    const GridPoint way = cell - last;
    const int steps = std::max({std::abs(way.x), std::abs(way.y), 1});
    for (int i = 1; i <= steps; ++i) {
        const auto along = [&](int distance) {
            return RoundToInt(static_cast<float>(distance * i) / static_cast<float>(steps));
        };
        if (DrawOn(last + GridPoint{along(way.x), along(way.y)})) press = Press::Drawing;
    }
    last = cell;
}

bool EditorTools::DrawOn(GridPoint cell) {
    bool drawn = false;
    for (GridPoint offset : {GridPoint{0, 0}, GridPoint{1, 0}, GridPoint{0, 1}, GridPoint{1, 1}}) {
        const GridPoint each = cell + offset;
        if (each != cell && !IsWide()) break;
        if (each.x > InPlay.level.width - 2 || each.y > InPlay.level.height - 2) continue;
        drawn = (Erases() ? Erase(each) : Paint(each)) || drawn;
    }
    return drawn;
}

bool EditorTools::Paint(GridPoint cell) {
    const Ground brush = editor.terrain.Brush();
    const bool free = PieceAt(cell).IsFree() && !SolidAt(cell);
    const int terrain = TerrainOf(cell);
    if (brush == Ground::Water) {
        // Water can also be under pieces and walls.
        if (terrain != 0) return false;
        TerrainOf(cell) = Terrains::Water;
    } else {
        if (!free || (brush != Ground::Wall && terrain == Terrains::Water)) return false;
        if (brush == Ground::Wall) {
            SolidAt(cell) = true;
        } else {
            TerrainOf(cell) = static_cast<int>(brush);
        }
    }
    AudioKit::Play("paint");
    editor.ground.RebuildAround(cell, brush);
    return true;
}

// Removes the uppermost layer of a cell: a piece, then a wall with its content, then the ground. Only one
// layer for each press.
bool EditorTools::Erase(GridPoint cell) {
    if (erased[cell]) return false;
    const Piece record = PieceAt(cell);
    const bool removable = IsPiece(record) && !record.IsHero();
    if (SolidAt(cell)) {
        SolidAt(cell) = false;
        AudioKit::Play("erase");
        editor.ground.RebuildAround(cell, Ground::Wall);
        if (removable) Remove(cell);
    } else if (removable) {
        AudioKit::Play("vanish");
        Remove(cell);
    } else if (TerrainOf(cell) != 0) {
        const auto ground = static_cast<Ground>(TerrainOf(cell));
        TerrainOf(cell) = 0;
        AudioKit::Play("erase");
        editor.ground.RebuildAround(cell, ground);
    } else {
        return false;
    }
    return erased[cell] = true;
}

// ---- pieces ----

void EditorTools::RefuseGround() {
    AudioKit::Play("refuse");
    editor.Say("Walls, rocks and fire leave no room for it");
}

bool EditorTools::Place(GridPoint cell) {
    if (Editing.pieceCarried) return false;
    if (PieceAt(cell).IsTerrain()) RefuseGround();
    if (!PieceAt(cell).IsFree()) return false;
    Piece piece = tool == Tool::Monsters ? editor.monsters.Chosen() : editor.items.Chosen();
    const int kind = piece.kind;
    const bool isMonster = piece.IsMonster(), hides = isMonster && kind == MonsterKinds::WallFace;
    if (SolidAt(cell) && !hides) {
        RefuseGround();
        return false;
    }
    if (!editor.stock.Has(piece)) return false;
    const bool speaks = !isMonster && HasRecords(kind);
    if (speaks) {
        piece.number = PieceRecords::FindFree(kind);
        if (piece.number == 0) return false;
        PieceRecords::Begin(kind, piece.number, editor.records.LastLook(kind));
    }

    AudioKit::Play("place");
    InPlay.Put(cell, piece);
    if (hides && !SolidAt(cell)) {
        SolidAt(cell) = true;
        editor.ground.RebuildAround(cell, Ground::Wall);
    }
    editor.stock.Take(piece);
    editor.pieces.Show(cell);
    editor.ShowPieces();
    if (speaks) editor.records.OpenNew(cell);
    return true;
}

bool EditorTools::UsePiece(GridPoint cell) {
    const Piece record = PieceAt(cell);
    if (Editing.pieceCarried) {
        if (cell == from) {
            PutBack();
            AudioKit::Play("place");
        } else if (record.IsFree() && !SolidAt(cell)) {
            Drop(cell);
            editor.records.Open(cell);
        } else {
            if (record.IsTerrain() || SolidAt(cell)) RefuseGround();
            return false;
        }
        return true;
    }
    if (!IsPiece(record) || SolidAt(cell)) return false;
    if (moveMode)
        PickUp(cell);
    else
        SwitchBadge(cell);
    return true;
}

void EditorTools::PickUp(GridPoint cell) {
    AudioKit::Play("select");
    Editing.pieceCarried = true;
    from = cell;
    editor.pieces.At(cell)->GetComponent<KitSprite>()->SetColor(carriedColor);
    marker = Instantiate(Resources::Load<Prefab>("editor/carry-marker"));
    FollowPointer();
}

void EditorTools::PutBack() {
    if (!Editing.pieceCarried) return;
    Editing.pieceCarried = false;
    DestroyNow(marker);
    editor.pieces.Show(from);
}

void EditorTools::Drop(GridPoint cell) {
    AudioKit::Play("place");
    InPlay.Put(cell, PieceAt(from));
    InPlay.Put(from, {});
    PutBack();
    editor.pieces.Show(cell);
}

void EditorTools::Remove(GridPoint cell, bool weakensHero) {
    const Piece piece = PieceAt(cell);
    InPlay.Put(cell, {});
    if (piece.IsItem()) PieceRecords::Remove(piece.kind, piece.number);
    editor.stock.GiveBack(piece, weakensHero);
    editor.pieces.Show(cell);
    editor.ShowPieces();
}

void EditorTools::DeleteCarried() {
    const bool carried = Editing.pieceCarried;
    PutBack();
    if (!carried || PieceAt(from).IsHero()) {
        AudioKit::Play("refuse");
        return editor.Say(carried ? "Every board needs a hero" : "Press a piece first to lift it");
    }
    AudioKit::Play("vanish");
    Remove(from, false);
}

// ---- pieces that change their cells ----

void EditorTools::ToggleMoveMode() {
    PutBack();
    AudioKit::Play("click");
    moveMode = !moveMode;
    ShowMode();
}

void EditorTools::ShowMode() {
    moveSwitch->SetSpriteAndCollection("editor", moveMode ? "move" : "move-chosen");
}

void EditorTools::SwitchBadge(GridPoint cell) {
    Piece piece = PieceAt(cell);
    const int kind = piece.kind;
    // `loose` says if a piece may change its cell. For persons it stores their look.
    const bool fixed = piece.IsItem() ? !KindOfThing(kind).mayMove : kind == MonsterKinds::Person;
    if (piece.IsHero() || fixed) {
        AudioKit::Play("refuse");
        return;
    }
    AudioKit::Play("select");
    piece.loose = 1 - piece.loose;
    InPlay.Put(cell, piece);
    editor.pieces.Show(cell);
}
