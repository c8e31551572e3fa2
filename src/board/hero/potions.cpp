#include "board/hero/potions.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/hero_strength.h"

MODULE(Potions).message("Use", &Potions::Use);

void Potions::Use(Potion potion) {
    if (GameState.Health <= 0) return;
    StatusPanel& panel = *StatusPanel::Instance;
    if (potion == Potion::BigHeal) return UseBigHeal();
    const bool heals = potion == Potion::Health;
    if ((heals ? GameState.HealPotionCount : GameState.EnergyPotionCount) == 0) {
        AudioKit::Play("refuse");
        return;
    }
    board.numbers.ShowHeroRestore((heals ? panel.healPotions : panel.energyPotions).Use(),
                                  heals ? NumberPopup::Restored::Health : NumberPopup::Restored::Energy);
}

void Potions::UseBigHeal() {
    if (!GameState.HealItemHeld) return;
    GameState.HealItemHeld = false;
    StatusPanel::Instance->ShowHealItem();
    board.mover.ShowEffect(EffectSlots::ReviveEffect);
    AudioKit::Play("heal");
    HealHero(GameState.HealthMax / 2);
    StatusPanel::Instance->hero.Refresh();
}
