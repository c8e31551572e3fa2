#include "board/actions/bag_effects.h"

#include "audio/audio_kit.h"
#include "board/kinds/dice_board.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/bag_use.h"

void BagEffects::Drink(int flask) {
    const Draught draught = DrinkFlask(board.rules, flask);
    StatusPanel& panel = *StatusPanel::Instance;
    switch (flask) {
    case 1:
        AudioKit::Play("spikes");
        if (draught.loss > 0) board.numbers.ShowHeroChange(-draught.loss);
        break;
    case 2:
    case 3:
    case 4:
        AudioKit::Play("heal");
        board.ailments.ShowFire();
        if (flask == 3)
            board.numbers.ShowHeroRestore(draught.energy, NumberPopup::Restored::Energy);
        else
            board.numbers.ShowHeroRestore(draught.health, NumberPopup::Restored::Health);
        break;
    case 5:
        AudioKit::Play("curse");
        board.mover.ShowEffect(EffectSlots::CurseEffect);
        board.stats.ShowWeakened();
        break;
    case 6:
        AudioKit::Play("poison");
        board.mover.ShowEffect(EffectSlots::PoisonEffect);
        board.ailments.ShowPoisoned();
        break;
    case 7: panel.popups.ShowAttackUp(); break;
    case 8: panel.popups.ShowDefenceUp(); break;
    default: break;
    }
    if (flask == 1 || flask == 5 || flask == 6) board.look.BecomeSeen();
    panel.hero.Refresh();
}

void BagEffects::Read(int scroll) {
    const int action = ActionOfScroll(scroll);
    if (action == Actions::None) return board.actions.Befall(scroll);
    AudioKit::Play("blessing");
    if (GameState.ArmedPlace == Actions::Slot) board.actions.Disarm();
    GameState.ActionCode = action;
}
