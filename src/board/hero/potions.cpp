#include "board/hero/potions.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "ui/input_locks.h"

MODULE(Potions).message("Use", &Potions::Use);

void Potions::Use(Potion potion) {
    board.mover.Settle();
    if (InPlay.hero.health <= 0) return;
    const int amount = Drink(InPlay, potion, InputLocks::PathLocked.IsHeldBy(LockHolder::Fight));
    if (amount == 0) {
        AudioKit::Play("refuse");
        return;
    }
    StatusPanel& panel = *StatusPanel::Instance;
    if (potion == Potion::BigHeal) {
        panel.ShowHealItem();
        board.mover.ShowEffect("effects/revive-effect");
        AudioKit::Play("heal");
        board.numbers.ShowHeroChange(amount);
        panel.popups.ShowHeroHeal(amount);
    } else {
        (potion == Potion::Health ? panel.healPotions : panel.energyPotions).Show(amount);
    }
    board.Refresh();
}
