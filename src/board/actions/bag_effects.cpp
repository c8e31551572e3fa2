#include "board/actions/bag_effects.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/kinds/dice_board.h"
#include "data/state/in_play.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/bag/finds.h"

void BagEffects::Drink(int flask) {
    const bool burned = InPlay.hero.burnTurns > 0;
    const Flasks::Draught draught = Flasks::Drink(InPlay, flask);
    StatusPanel& panel = *StatusPanel::Instance;
    switch (flask) {
    case Flasks::Bitter: AudioKit::Play("spikes"); break;
    case Flasks::Quenching: AudioKit::Play(burned ? "fizzle" : "splash"); break;
    case Flasks::Weakness:
        AudioKit::Play("curse");
        board.mover.ShowEffect("effects/curse-effect");
        break;
    case Flasks::Venom:
        AudioKit::Play("poison");
        board.mover.ShowEffect("effects/poison-effect");
        break;
    case Flasks::Strength: panel.popups.ShowGain("hud/attack-up-popup"); break;
    case Flasks::Armour: panel.popups.ShowGain("hud/defence-up-popup"); break;
    default: break;
    }
    // Venom takes health later, but the hero cries out now.
    if (draught.hurts || flask == Flasks::Venom) PlayHeroVoice("hero-hurt");
    Show(draught);
    board.Refresh();
}

void BagEffects::Show(const Flasks::Draught& draught) {
    using enum NumberPopup::Restored;
    if (draught.health < 0) board.numbers.ShowHeroChange(draught.health);
    if (draught.health > 0) {
        AudioKit::Play("heal");
        board.numbers.ShowHeroRestore(draught.health, Health);
    }
    if (draught.energy > 0) {
        AudioKit::Play("energy-gain");
        board.numbers.ShowHeroRestore(draught.energy, Energy);
    }
}

void BagEffects::Read(int scroll) {
    const int action = ActionOfScroll(scroll);
    if (action == Actions::None) return board.actions.ApplyEvent(scroll);
    AudioKit::Play("action-ready");
    if (InPlay.hero.action != Actions::None) StatusPanel::Instance->ShowNotice("hud/other-action-notice");
    Actions::Give(InPlay, action);
}
