#include "hud/panel/message_panel.h"

#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "hud/panel/status_panel.h"
#include "ui/scene_parts.h"

MODULE(MessagePanel)
    .field("window", &MessagePanel::window)
    .field("backdrop", &MessagePanel::backdrop)
    .field("text", &MessagePanel::text);

void MessagePanel::Show(int number) {
    if (shown) return;
    shown = GameState.PanelOpen = true;
    panel.hooks->ShowSidePanels(false);
    ::Show(window, true);
    ::Show(backdrop, true);
    Write(text, GameState.MessageTexts[number - 1].value_or(""));
}

void MessagePanel::Hide() {
    if (shown) {
        GameState.PanelOpen = false;
        panel.hooks->ShowSidePanels(true);
    }
    shown = false;
    ::Show(window, false);
    ::Show(backdrop, false);
}
