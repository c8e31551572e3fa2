#include "hud/panel/message_panel.h"

#include "data/state/in_play.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"

MODULE(MessagePanel).field("window", &MessagePanel::window).field("text", &MessagePanel::text);

void MessagePanel::Show(int number, bool isNew) {
    if (Panels::AnyOpen()) return;
    Panels::Open({.object = window, .byItself = isNew});
    const OptionalTexts& all = InPlay.level.signs;
    // Boards made by players may have more signs than texts.
    const bool isWritten = number >= 1 && number <= all.Count() && all[number - 1];
    WriteInside({510, 116}, text, isWritten ? *all[number - 1] : "Nobody can read this any more.");
}

void MessagePanel::Update() {
    const bool walks =
        Input::Pressed("up") || Input::Pressed("down") || Input::Pressed("left") || Input::Pressed("right");
    if (walks && Panels::Shows(window)) Panels::Close();
}
