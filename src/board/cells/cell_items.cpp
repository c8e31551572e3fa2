#include "board/cells/cell_items.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/levels/choice_records.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "hud/panel/status_panel.h"
#include "rules/bag/bag.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"

namespace {

using namespace ItemKinds;

constexpr int coinPile = 80;

bool IsDoor(int kind) {
    return kind >= FirstDoor && kind <= LastKey && (kind - FirstDoor) % 2 == 0;
}
int ColourOf(int doorOrKey) {
    return (doorOrKey - FirstDoor) / 2;
}
bool IsTalker(int kind) {
    return kind >= FirstTalker && kind <= LastTalker;
}

} // namespace

bool CellItems::LetsIn(GridPoint cell) const {
    const int kind = ParseCell(cell).Value[1];
    if (IsDoor(kind)) return GameState.KeyCounts[ColourOf(kind)] > 0 || GameState.KeysNotUsedUp;
    if (IsThing(kind)) return board.bag.FreePlace() != 0;
    return !IsTalker(kind);
}

void CellItems::Enter(GridPoint cell) {
    const CellRecord item = ParseCell(cell);
    const int kind = item.Value[1];
    HeroMover& mover = board.mover;

    if (IsTalker(kind)) {
        mover.afterMove = [=, this] { board.choices.Open(kind, cell); };
    } else if (!LetsIn(cell)) {
        mover.onArrival = [] { AudioKit::Play("refuse"); };
        if (IsThing(kind)) StatusPanel::Instance->ShowNotice("hud/bag-full-notice");
    } else if (IsThing(kind)) {
        mover.onArrival = [=, this] {
            AudioKit::Play("item-take");
            board.objects.TakeAway(cell);
            board.cells.Put(cell, CellKinds::Hero);
            board.bag.Add(FoundItem(kind, item.Value[2]));
        };
    } else if (kind == SkillShop || kind == OfferStand || kind == Message) {
        mover.afterMove = [this, kind, number = item.Value[2]] { OpenStand(kind, number); };
    } else if (kind == Exit) {
        mover.afterMove = [this] { board.EnterExit(); };
    } else if (kind >= FirstPortal && kind <= LastPortal) {
        // Two and two belong together.
        const int partner = (kind - FirstPortal) ^ 1;
        mover.onArrival = [] { AudioKit::Play("teleport"); };
        if (board.objects.portals[partner]) {
            mover.afterMove = [this, partner] { board.mover.Teleport(partner); };
        }
    } else if (kind <= LastKey || kind == FireSource) {
        mover.onArrival = [=, this] {
            board.objects.TakeAway(cell);
            board.cells.Put(cell, CellKinds::Hero);
            if (kind == FireSource) {
                board.cells.Put(cell, CellKinds::Terrain, {Terrains::BurningGround});
                board.tiles.SpreadBurningGround(cell);
                board.ailments.CatchFire();
                board.ailments.TickBurn(1);
                board.stats.ShowPendingDamage();
                return;
            }
            if (kind >= Curse && kind <= Poison)
                SpringTrap(kind);
            else
                TakeUp(kind);
        };
    }
}

void CellItems::TakeUp(int kind) {
    StatusPanel& panel = *StatusPanel::Instance;
    if (IsDoor(kind)) return OpenDoor(ColourOf(kind));
    AudioKit::Play("item-take");
    switch (kind) {
    case Ability: panel.abilities.Unlock(); break;
    case HealPotion: panel.healPotions.Add(); break;
    case EnergyPotion: panel.energyPotions.Add(); break;
    case Strength:
        if (board.rules.CountsRun) ++GameState.AttackItemCount;
        if (board.rules.StatItemRaisesBase) ++GameState.AttackBase;
        ChangeAttack(board.rules, board.rules.StatItemRaisesBase ? 0 : 1);
        panel.popups.ShowAttackUp();
        break;
    case Armour:
        if (board.rules.CountsRun) ++GameState.DefenceItemCount;
        if (board.rules.StatItemRaisesBase) ++GameState.DefenceBase;
        ChangeDefence(board.rules, board.rules.StatItemRaisesBase ? 0 : 1);
        panel.popups.ShowDefenceUp();
        break;
    case Coins:
        Earn(Currency::Coins, coinPile);
        panel.popups.ShowCoinPickup();
        break;
    default: // a key
        ++GameState.KeyCounts[ColourOf(kind)];
        panel.hero.RefreshKey(ColourOf(kind));
    }
}

void CellItems::OpenDoor(int colour) {
    AudioKit::Play("door");
    if (!GameState.KeysNotUsedUp) --GameState.KeyCounts[colour];
    StatusPanel::Instance->hero.RefreshKey(colour);
}

void CellItems::SpringTrap(int kind) {
    const int world = GameState.CurrentWorld - 1;
    board.mover.hurtShakePending = true;
    board.look.BecomeSeen();
    if (kind == Curse) {
        AudioKit::Play("curse");
        board.mover.ShowEffect(EffectSlots::CurseEffect);
        board.stats.Weaken();
    } else if (kind == Spikes) {
        AudioKit::Play("spikes");
        board.mover.ShowEffect(EffectSlots::SpikeEffect);
        LoseHealth(board.rules, LevelData.SpikeDamage[world], EndCauses::Spikes);
        board.numbers.ShowHeroChange(-LevelData.SpikeDamage[world]);
    } else {
        AudioKit::Play("poison");
        board.mover.ShowEffect(EffectSlots::PoisonEffect);
        // Who has worse in his blood already takes no harm at once, though the number shows.
        const int strength = LevelData.PoisonStrengthTable[3 * world];
        if (strength > GameState.PoisonStrength)
            LoseHealth(board.rules, LevelData.PoisonTrapDamage[world], EndCauses::Poison);
        board.ailments.Poison(strength);
        board.numbers.ShowHeroChange(-LevelData.PoisonTrapDamage[world]);
    }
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
