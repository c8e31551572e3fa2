#include "board/cells/cell_items.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/asset_names.h"
#include "engine/base/text.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "rules/turn/turn_events.h"

using namespace ItemKinds;

void CellItems::Show(const ThingUsed& thing) {
    const ThingUse& use = thing.use;
    if (thing.wasHidden) PlayHeroVoice("hero-startled");
    board.objects.TakeAway(thing.cell);
    if (IsTrap(use.kind)) return ShowTrap(use);
    if (RoleOfThing(use.kind) != ThingRole::Fire) return ShowTaken(use.kind, use.gained);
    board.tiles.RebuildTerrainAround(thing.cell);
    board.ailments.ShowCaughtFire();
    board.ailments.Show(use.ailments);
    StatusPanel::Instance->popups.ShowHeroDamage(use.ailments.loss);
}

void CellItems::Show(const ThingTaken& thing) {
    AudioKit::Play("item-take");
    board.objects.TakeAway(thing.cell);
    StatusPanel::Instance->inspector.ShowThing(thing.thing, WordsAbout(thing.thing) + "\nNow in your bag");
}

void CellItems::Show(const CouldNotUse& shut) {
    if (!IsForBag(shut.item)) return board.Refuse("hud/locked-notice");
    AudioKit::Play("fizzle");
    StatusPanel::Instance->ShowNotice("hud/bag-full-notice");
}

void CellItems::ShowTaken(int kind, int gained) {
    StatusPanel& panel = *StatusPanel::Instance;
    const ThingRole role = RoleOfThing(kind);
    AudioKit::Play(role == ThingRole::Door ? "door" : "item-take");
    if (role == ThingRole::Door || role == ThingRole::Key)
        return panel.hero.RefreshKey(KindOfThing(kind).colour);
    switch (kind) {
    case Ability: panel.abilities.ShowLearned(); break;
    case HealPotion: panel.healPotions.Show(gained); break;
    case EnergyPotion: panel.energyPotions.Show(gained); break;
    case Strength: panel.popups.ShowGain("hud/attack-up-popup" + PathEndings::Points(InPlay)); break;
    case Armour: panel.popups.ShowGain("hud/defence-up-popup" + PathEndings::Points(InPlay)); break;
    case Coins:
        panel.popups.ShowGain("hud/coin-pile-popup", gained > 0 ? "+" + ToText(gained) : "full");
        break;
    default: panel.inspector.ShowKind(kind); // its card says what it did
    }
}

void CellItems::ShowTrap(const ThingUse& use) {
    StatusPanel::Instance->inspector.ShowTrap(use);
    board.mover.Shake();
    const auto show = [&](const char* sound, const char* effect) {
        AudioKit::Play(sound);
        board.mover.ShowEffect(effect);
    };
    switch (use.kind) {
    case Curse: show("curse", "effects/curse-effect"); break;
    case Spikes: show("spikes", "effects/spike-effect"); break;
    case Poison: show("poison", "effects/poison-effect"); break;
    }
    if (use.loss > 0) board.numbers.ShowHeroChange(-use.loss);
}

void CellItems::Open(const ReachedPlace& place) {
    const int kind = place.place.kind;
    if (IsTalker(kind)) return board.choices.Open(place.cell);
    if (kind == Exit) return board.EnterExit();
    StatusPanel& panel = *StatusPanel::Instance;
    switch (kind) {
    case SkillShop: AudioKit::Play("skill-shop"); return panel.skills.Open();
    case OfferStand: AudioKit::Play("offer-stand"); return panel.upgrades.Open();
    case Message: AudioKit::Play("talk"); return panel.message.Show(place.place.number, !place.knowsSign);
    default: throw Failure("nothing opens at " + NameOfThing(kind));
    }
}
