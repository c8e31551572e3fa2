#include "board/actions/bag_effects.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/kinds/dice_board.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/turn/turn_events.h"

void BagEffects::Show(const FlaskDrunk& drunk) {
    const auto& [flask, draught] = drunk;
    StatusPanel& panel = *StatusPanel::Instance;
    switch (flask) {
    case Flasks::Bitter: AudioKit::Play("spikes"); break;
    case Flasks::Quenching: AudioKit::Play(draught.quenches ? "fizzle" : "splash"); break;
    case Flasks::Weakness: AudioKit::Play("curse"); break;
    case Flasks::Venom: AudioKit::Play("poison"); break;
    case Flasks::Strength: panel.popups.ShowGain("hud/attack-up-popup"); break;
    case Flasks::Armour: panel.popups.ShowGain("hud/defence-up-popup"); break;
    default: break;
    }
    // Venom takes health later, but the hero cries out now.
    if (draught.hurts || flask == Flasks::Venom) PlayHeroVoice("hero-hurt");
    if (draught.health > 0) AudioKit::Play("heal");
    if (draught.energy > 0) AudioKit::Play("energy-gain");
    board.After(BagPanel::SecondsToClose,
                [this, drunk] { ShowOnHero(drunk); }); // the bag still covers the hero
}

void BagEffects::ShowOnHero(const FlaskDrunk& drunk) {
    if (drunk.flask == Flasks::Weakness) board.mover.ShowEffect("effects/curse-effect");
    if (drunk.flask == Flasks::Venom) board.mover.ShowEffect("effects/poison-effect");
    if (drunk.draught.health != 0) board.numbers.ShowHeroChange(drunk.draught.health);
    if (drunk.draught.energy > 0)
        board.numbers.ShowHeroRestore(drunk.draught.energy, NumberPopup::Restored::Energy);
}

void BagEffects::Show(const ActionRead& read) {
    AudioKit::Play("action-ready");
    if (read.replaced != Actions::None) StatusPanel::Instance->ShowNotice("hud/other-action-notice");
}
