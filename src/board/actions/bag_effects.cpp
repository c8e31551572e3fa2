#include "board/actions/bag_effects.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/kinds/dice_board.h"
#include "data/tables/flasks_and_scrolls.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/turn/turn_events.h"

void BagEffects::Show(const FlaskDrunk& drunk) {
    const FlaskKind& flask = KindOfFlask(drunk.flask);
    const FlaskEffect& effect = flask.effect;
    if (flask.sound) AudioKit::Play(drunk.draught.quenched ? "fizzle" : flask.sound);
    if (drunk.draught.health > 0) AudioKit::Play("heal");
    if (drunk.draught.energy > 0) AudioKit::Play("energy-gain");
    if (effect.isBitter || effect.weakens || effect.poisons) PlayHeroVoice("hero-hurt");
    PanelPopups& popups = StatusPanel::Instance->popups;
    if (effect.attackSteps > 0) popups.ShowGain("hud/attack-up-popup");
    if (effect.defenceSteps > 0) popups.ShowGain("hud/defence-up-popup");
    // The bag covers the hero until it closes.
    board.After(BagPanel::SecondsToClose, [this, drunk] { ShowOnHero(drunk); });
}

void BagEffects::ShowOnHero(const FlaskDrunk& drunk) {
    const FlaskEffect& effect = KindOfFlask(drunk.flask).effect;
    if (effect.weakens) board.mover.ShowEffect("effects/curse-effect");
    if (effect.poisons) board.mover.ShowEffect("effects/poison-effect");
    if (drunk.draught.health != 0) board.numbers.ShowHeroChange(drunk.draught.health);
    if (drunk.draught.energy > 0) board.numbers.ShowEnergyGain(drunk.draught.energy);
}

void BagEffects::Show(const ActionRead& read) {
    AudioKit::Play("action-ready");
    if (read.replaced != Actions::None) StatusPanel::Instance->TellNews("hud/other-action-notice");
}
