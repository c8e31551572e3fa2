#include "board/cells/cell_items.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "hud/panel/status_panel.h"
#include "rules/bag/bag_use.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/things.h"

using namespace ItemKinds;

void CellItems::Enter(GridPoint cell) {
    const Piece item = PieceAt(cell);
    const int kind = item.kind;
    HeroMover& mover = board.mover;

    if (IsTalker(kind)) {
        mover.afterMove = [=, this] { board.choices.Open(cell); };
    } else if (!LetsIn(InPlay, cell)) {
        mover.onArrival = [this, kind] {
            if (!IsThing(kind)) return board.Refuse("hud/locked-notice");
            AudioKit::Play("fizzle");
            StatusPanel::Instance->ShowNotice("hud/bag-full-notice");
        };
    } else if (IsThing(kind)) {
        mover.onArrival = [=, this] {
            AudioKit::Play("item-take");
            board.objects.TakeAway(cell);
            TakeThing(InPlay, board.bag, cell, item);
            StatusPanel::Instance->inspector.ShowThing(board.bag.items.back(), "\nPut into your bag");
        };
    } else if (IsUsedUp(kind)) {
        const bool unseen = IsHidden(InPlay, item);
        mover.onArrival = [=, this] {
            if (unseen) PlayHeroVoice("hero-startled");
            board.objects.TakeAway(cell);
            Show(UseThing(InPlay, cell, kind), cell);
        };
    } else if (kind == SkillShop || kind == OfferStand || kind == Message) {
        mover.afterMove = [this, kind, number = item.number] { OpenStand(kind, number); };
    } else if (kind == Exit) {
        mover.afterMove = [this] { board.EnterExit(); };
    } else if (kind >= FirstPortal && kind <= LastPortal) {
        mover.onArrival = [] { AudioKit::Play("teleport"); };
        if (const auto goal = PortalBeyond(InPlay, kind)) {
            mover.afterMove = [this, goal = *goal] { board.mover.JumpTo(goal); };
        }
    }
}

void CellItems::UseHere() {
    if (PieceAt(InPlay.hero.cell).IsItem()) Enter(InPlay.hero.cell);
}

void CellItems::Show(const ThingUse& use, GridPoint cell) {
    if (use.kind == FireSource) {
        board.tiles.RebuildTerrainAround(cell);
        board.ailments.ShowCaughtFire();
        board.ailments.Show(use.ailments);
        StatusPanel::Instance->popups.ShowHeroDamage(use.ailments.loss);
    } else if (use.kind >= Curse && use.kind <= Poison) {
        ShowTrap(use);
    } else {
        ShowTaken(use.kind, use.drunk);
    }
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
    case Strength: panel.popups.ShowGain(HudSlots::SwordPopup); break;
    case Armour: panel.popups.ShowGain(HudSlots::ShieldPopup); break;
    case Coins: panel.popups.ShowGain(HudSlots::CoinPilePopup); break;
    default: panel.hero.RefreshKey(colour);
    }
}

void CellItems::ShowTrap(const ThingUse& use) {
    board.mover.hurtShakePending = true;
    board.look.BecomeSeen();
    if (use.kind == Curse) {
        AudioKit::Play("curse");
        board.mover.ShowEffect(EffectSlots::CurseEffect);
        board.stats.ShowWeakened();
        return;
    }
    const bool spikes = use.kind == Spikes;
    AudioKit::Play(spikes ? "spikes" : "poison");
    board.mover.ShowEffect(spikes ? EffectSlots::SpikeEffect : EffectSlots::PoisonEffect);
    if (!spikes) board.ailments.ShowPoisoned();
    board.numbers.ShowHeroChange(-use.loss);
}

void CellItems::OpenStand(int kind, int number) {
    AudioKit::Play(kind == SkillShop ? "skill-shop" : kind == OfferStand ? "offer-stand" : "talk");
    StatusPanel& panel = *StatusPanel::Instance;
    if (kind == SkillShop)
        panel.skills.Open();
    else if (kind == OfferStand)
        panel.upgrades.Open();
    else
        panel.message.Show(number);
}
