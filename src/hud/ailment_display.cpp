#include "hud/ailment_display.h"

#include "data/game_state.h"
#include "engine/class_table.h"
#include "engine/game_object.h"
#include "engine/sprite.h"
#include "hud/digit_sprites.h"
#include "hud/status_panel.h"
#include "ui/scene_parts.h"

MODULE(AilmentDisplay)
    .field("weakenedPanel", &AilmentDisplay::weakenedPanel)
    .field("weakenedCount", &AilmentDisplay::weakenedCount)
    .field("poisonedPanel", &AilmentDisplay::poisonedPanel)
    .field("poisonedCount", &AilmentDisplay::poisonedCount);

void AilmentDisplay::Refresh() {
    Show(weakenedPanel, GameState.WeakenCount > 0);
    Show(poisonedPanel, GameState.PoisonStackCount > 0);
    DigitSprites::ShowCount(weakenedCount, GameState.WeakenCount);
    DigitSprites::ShowCount(poisonedCount, GameState.PoisonStackCount);
}

void AilmentDisplay::ShowWeakened() {
    panel.hero.Refresh();
    Refresh();
}

void AilmentDisplay::ShowPoisoned() {
    panel.hero.Refresh();
    Refresh();
}

void AilmentDisplay::HidePoisoned() {
    Refresh();
}
