#include "hud/panel/message_panel.h"

#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

MODULE(MessagePanel).field("window", &MessagePanel::window).field("text", &MessagePanel::text);

void MessagePanel::Show(int number) {
    if (Panels::AnyOpen()) return;
    Panels::Open({.object = window});
    Write(text, GameState.MessageTexts[number - 1].value_or(""));
}
