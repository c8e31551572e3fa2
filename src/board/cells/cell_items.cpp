#include "board/cells/cell_items.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/asset_names.h"
#include "hud/panel/status_panel.h"
#include "rules/bag/finds.h"
#include "rules/cells/hidden_things.h"
#include "rules/turn/happenings.h"

using namespace ItemKinds;

void CellItems::Show(const ThingUsed& thing) {
    const ThingUse& use = thing.use;
    if (thing.wasHidden) PlayHeroVoice("hero-startled");
    board.objects.TakeAway(thing.cell);
    if (IsTrap(use.kind)) return ShowTrap(use);
    if (use.kind != FireSource) return ShowTaken(use.kind, use.drunk);
    board.tiles.RebuildTerrainAround(thing.cell);
    board.ailments.ShowCaughtFire();
    board.ailments.Show(use.ailments);
    StatusPanel::Instance->popups.ShowHeroDamage(use.ailments.loss);
}

void CellItems::Show(const ThingTaken& thing) {
    AudioKit::Play("item-take");
    board.objects.TakeAway(thing.cell);
    StatusPanel::Instance->inspector.ShowThing(thing.thing, "\nNow in your bag");
}

void CellItems::Show(const FoundShut& shut) {
    if (!IsThing(shut.item)) return board.Refuse("hud/locked-notice");
    AudioKit::Play("fizzle");
    StatusPanel::Instance->ShowNotice("hud/bag-full-notice");
}

void CellItems::ShowTaken(int kind, int drunk) {
    StatusPanel& panel = *StatusPanel::Instance;
    const int colour = (kind - FirstDoor) / 2; // of doors and keys
    const bool door = kind >= FirstDoor && (kind - FirstDoor) % 2 == 0;
    AudioKit::Play(door ? "door" : "item-take");
    switch (kind) {
    case Ability: panel.abilities.ShowLearned(); break;
    case HealPotion: panel.healPotions.Show(drunk); break;
    case EnergyPotion: panel.energyPotions.Show(drunk); break;
    case Strength: panel.popups.ShowGain("hud/attack-up-popup" + PathEndings::Points(InPlay)); break;
    case Armour: panel.popups.ShowGain("hud/defence-up-popup" + PathEndings::Points(InPlay)); break;
    case Coins: panel.popups.ShowGain("hud/coin-pile-popup"); break;
    default: panel.hero.RefreshKey(colour);
    }
}

void CellItems::ShowTrap(const ThingUse& use) {
    StatusPanel::Instance->inspector.ShowTrap(use.kind);
    board.mover.Shake();
    if (use.kind == Curse) {
        AudioKit::Play("curse");
        board.mover.ShowEffect("effects/curse-effect");
        return;
    }
    const bool spikes = use.kind == Spikes;
    AudioKit::Play(spikes ? "spikes" : "poison");
    board.mover.ShowEffect(spikes ? "effects/spike-effect" : "effects/poison-effect");
    board.numbers.ShowHeroChange(-use.loss);
}

void CellItems::Open(const CameTo& place) {
    const int kind = place.place.kind;
    if (IsTalker(kind)) return board.choices.Open(place.cell);
    if (kind == Exit) return board.EnterExit();
    AudioKit::Play(kind == SkillShop ? "skill-shop" : kind == OfferStand ? "offer-stand" : "talk");
    StatusPanel& panel = *StatusPanel::Instance;
    if (kind == SkillShop)
        panel.skills.Open();
    else if (kind == OfferStand)
        panel.upgrades.Open();
    else
        panel.message.Show(place.place.number);
}
