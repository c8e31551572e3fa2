#include "editor/board_options.h"

#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "editor/board_editor_scene.h"
#include "editor/pick_list.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"

MODULE(BoardOptions)
    .field("size", &BoardOptions::size)
    .field("world", &BoardOptions::world)
    .field("variant", &BoardOptions::variant)
    .field("style", &BoardOptions::style)
    .field("mode", &BoardOptions::mode)
    .message("ChooseSize", &BoardOptions::ChooseSize)
    .message("BeginAnew", &BoardOptions::BeginAnew)
    .message("TakeSize", &BoardOptions::TakeSize)
    .message("ChooseWorld", &BoardOptions::ChooseWorld)
    .message("ChooseVariant", &BoardOptions::ChooseVariant)
    .message("ChooseStyle", &BoardOptions::ChooseStyle)
    .message("ChooseMode", &BoardOptions::ChooseMode);

namespace {

// Nothing but the hero on plain ground.
bool IsBoardEmpty() {
    for (int column = 1; column < GameState.BoardWidth - 1; ++column) {
        for (int row = 1; row < GameState.BoardHeight - 1; ++row) {
            const CellRecord piece = ParseCell({column, row});
            if (LevelData.CellSolid[column][row] || LevelData.CellTerrain[column][row] != 0 ||
                !(piece.IsFree() || piece.Kind == CellKinds::Hero)) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

void BoardOptions::Refresh() {
    // Only opened boards are of the fifth world, and its ground has one look.
    for (int value : {1, 2}) {
        std::string picture = "editor/variant-";
        if (GameState.World < 5) picture += value == 1 ? "a-" : "b-";
        variant->SetPicture(value, picture + ToText(GameState.World));
    }
    size->Show(GameState.BoardSizeCode);
    world->Show(std::min(GameState.World, 4));
    variant->Show(GameState.TileVariant == TileVariantA ? 1 : 2);
    style->Show(GameState.TileTheme);
    mode->Show(GameState.Mode);
}

void BoardOptions::ChooseSize(int code) {
    sizeAskedFor = code;
    size->Show(GameState.BoardSizeCode);
    if (IsBoardEmpty())
        TakeSize();
    else
        editor.panels.Ask(EditorSlots::NewSizeQuestion);
}

void BoardOptions::BeginAnew() {
    ChooseSize(GameState.BoardSizeCode);
}

void BoardOptions::TakeSize() {
    Panels::Close();
    GameState.BoardSizeCode = sizeAskedFor;
    editor.BeginBoard();
}

void BoardOptions::ChooseWorld(int number) {
    GameState.World = GameState.CurrentWorld = GameState.AltWorld = number;
    GameState.EditorLevel = 20 * (number - 1) + 1;
    editor.ShowBoard();
}

void BoardOptions::ChooseVariant(int number) {
    GameState.TileVariant = std::string(number == 1 ? TileVariantA : TileVariantB);
    editor.ShowBoard();
}

void BoardOptions::ChooseStyle(int number) {
    GameState.TileTheme = number;
    editor.ShowBoard();
    if (GameState.TileScheme == 1) editor.Say("Players with plain walls see this colour");
}

void BoardOptions::ChooseMode(int number) {
    GameState.Mode = number;
    GameState.LevelModeIndex = number - 1;
    editor.newPiecesMove = number == 2;
    editor.ShowBoard();
}
