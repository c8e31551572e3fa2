#include "board/actions/bag_effects.h"

#include "audio/audio_kit.h"
#include "board/kinds/dice_board.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/bag.h"
#include "rules/hero/hero_strength.h"

#include <algorithm>

void BagEffects::Drink(int flask) {
    const int world = GameState.CurrentWorld - 1;
    const auto restore = [&](float& value, int amount, NumberPopup::Restored what) {
        const int before = static_cast<int>(value);
        AudioKit::Play("heal");
        if (what == NumberPopup::Restored::Health)
            HealHero(static_cast<float>(amount));
        else
            GainEnergy(amount);
        board.numbers.ShowHeroRestore(static_cast<int>(value) - before, what);
    };
    StatusPanel& panel = *StatusPanel::Instance;
    switch (flask) {
    case 1: Hurt(); break;
    case 2:
        restore(GameState.Health, static_cast<int>(GameState.HealthMax), NumberPopup::Restored::Health);
        break;
    case 3:
        restore(GameState.Energy, static_cast<int>(GameState.EnergyMax), NumberPopup::Restored::Energy);
        break;
    case 4:
        GameState.BurnTurns = 0;
        board.ailments.ShowFire();
        restore(GameState.Health, LevelData.HealPotionAmount[world], NumberPopup::Restored::Health);
        break;
    case 5:
        AudioKit::Play("curse");
        board.mover.ShowEffect(EffectSlots::CurseEffect);
        board.stats.Weaken();
        break;
    case 6:
        AudioKit::Play("poison");
        board.mover.ShowEffect(EffectSlots::PoisonEffect);
        board.ailments.Poison(LevelData.PoisonStrengthTable[3 * world]);
        break;
    case 7:
        ChangeAttack(board.rules, 1);
        panel.popups.ShowAttackUp();
        break;
    case 8:
        ChangeDefence(board.rules, 1);
        panel.popups.ShowDefenceUp();
        break;
    default: break;
    }
    if (flask == 1 || flask == 5 || flask == 6) board.look.BecomeSeen();
    panel.hero.Refresh();
}

// Nobody can know what is in it, so it is never his end.
void BagEffects::Hurt() {
    const int loss =
        std::min(LevelData.SpikeDamage[GameState.CurrentWorld - 1], static_cast<int>(GameState.Health) - 1);
    AudioKit::Play("spikes");
    if (loss <= 0) return;
    LoseHealth(board.rules, loss, EndCauses::Poison);
    board.numbers.ShowHeroChange(-loss);
}

void BagEffects::Read(int scroll) {
    const int action = ActionOfScroll(scroll);
    if (action == Actions::None) return board.actions.Befall(scroll);
    AudioKit::Play("blessing");
    Actions::Give(action);
}
