#include "hud/panel/ailment_display.h"

#include "data/state/in_play.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "hud/digit_sprites.h"
#include "ui/scene_parts.h"

MODULE(AilmentDisplay)
    .field("weakenedPanel", &AilmentDisplay::weakenedPanel)
    .field("weakenedCount", &AilmentDisplay::weakenedCount)
    .field("poisonedPanel", &AilmentDisplay::poisonedPanel)
    .field("poisonedCount", &AilmentDisplay::poisonedCount);

void AilmentDisplay::Refresh() {
    Show(weakenedPanel, InPlay.hero.weakenings > 0);
    Show(poisonedPanel, InPlay.hero.poisonDoses > 0);
    DigitSprites::ShowCount(weakenedCount, InPlay.hero.weakenings);
    DigitSprites::ShowCount(poisonedCount, InPlay.hero.poisonDoses);
}
