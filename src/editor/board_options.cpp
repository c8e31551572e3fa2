#include "editor/board_options.h"

#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/player_settings.h"
#include "editor/board_editor_scene.h"
#include "editor/pick_list.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"

MODULE(BoardOptions)
    .field("size", &BoardOptions::size)
    .field("world", &BoardOptions::world)
    .field("variant", &BoardOptions::variant)
    .field("style", &BoardOptions::style)
    .field("mode", &BoardOptions::mode)
    .message("ChooseSize", &BoardOptions::ChooseSize)
    .message("TakeSize", &BoardOptions::TakeSize)
    .message("ChooseWorld", &BoardOptions::ChooseWorld)
    .message("ChooseVariant", &BoardOptions::ChooseVariant)
    .message("ChooseStyle", &BoardOptions::ChooseStyle)
    .message("ChooseMode", &BoardOptions::ChooseMode);

void BoardOptions::Refresh() {
    // The fifth world has only one look of the ground. New boards can't use it, but opened ones may.
    for (int value : {1, 2}) {
        std::string picture = "editor/variant-";
        if (InPlay.world < 5) picture += value == 1 ? "a-" : "b-";
        variant->SetPicture(value, picture + ToText(InPlay.world));
    }
    size->Show(InPlay.level.sizeCode);
    world->Show(std::min(InPlay.world, 4));
    variant->Show(InPlay.level.tileVariant == TileVariantA ? 1 : 2);
    style->Show(InPlay.level.tileTheme);
    mode->Show(InPlay.mode);
}

void BoardOptions::ChooseSize(int code) {
    size->Show(InPlay.level.sizeCode);
    sizeAskedFor = code;
    if (!editor.files.IsEmpty())
        editor.panels.Ask(Resources::Load<Prefab>("editor/new-size-dialog"));
    else
        TakeSize();
}

void BoardOptions::TakeSize() {
    Panels::Close();
    InPlay.level.sizeCode = sizeAskedFor;
    editor.BeginBoard();
}

void BoardOptions::ChooseWorld(int number) {
    InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = number;
    Editing.firstHeroLevel = LevelsBefore(number) + 1;
    editor.BuildBoard();
}

void BoardOptions::ChooseVariant(int number) {
    InPlay.level.tileVariant = std::string(number == 1 ? TileVariantA : TileVariantB);
    editor.ShowBoard();
}

void BoardOptions::ChooseStyle(int number) {
    InPlay.level.tileTheme = number;
    editor.ShowBoard();
    if (Settings.tileScheme == 1) editor.Say("Players with plain walls see this colour");
}

void BoardOptions::ChooseMode(int number) {
    InPlay.mode = number;
    InPlay.level.modeIndex = number - 1;
    editor.newPiecesMove = number == 2;
    editor.ShowBoard();
}
