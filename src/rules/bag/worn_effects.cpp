#include "rules/bag/worn_effects.h"

#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/maths.h"
#include "rules/actions/actions.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"

#include <algorithm>

namespace {

constexpr int reachOfClass[] = {0, 2, 0, 1, 0};

const WornEffect& EffectOf(const HeldItem& item) {
    return ItemCatalogue::Items[item.item].effect;
}

bool GivesEnergy(const HeldItem& item) {
    return EffectOf(item).energy != 0 || EffectOf(item).energyShare != 0;
}

// The health or energy that a worn item adds to the maximum. A percentage of energy is fixed when the item is
// put on (item.maximum).
int AmountOf(const HeldItem& item) {
    const WornEffect& effect = EffectOf(item);
    if (effect.energyShare != 0) return item.cursed ? 0 : item.maximum;
    return (effect.health + effect.energy) * (item.cursed ? -item.world : item.world);
}

constexpr int notSettled = -1; // item.maximum of a percentage item that is not worn

bool IsNewShare(const HeldItem& item) {
    return EffectOf(item).energyShare != 0 && !item.cursed &&
           (item.value == -1 || item.maximum == notSettled);
}

// The order matters: fixed amounts first, then curses, which reduce the total, then new percentage items,
// which use what is left. Backwards when items come off.
template<class Action> void ForEachWorn(Bag& bag, Action action, bool backwards = false) {
    const auto turnOf = [](const HeldItem& item) { return item.cursed ? 1 : IsNewShare(item) ? 2 : 0; };
    for (int turn = 0; turn < 3; ++turn) {
        for (int i = 0; i < 3; ++i) {
            HeldItem* item = bag.At(backwards ? Bag::LastWorn - i : Bag::FirstWorn + i);
            if (item && turnOf(*item) == (backwards ? 2 - turn : turn)) action(*item);
        }
    }
}

void CountMaximum(HeldItem& item, float& maximum, float least) {
    item.maximum = std::max(AmountOf(item), std::min(static_cast<int>(least - maximum), 0));
    maximum += static_cast<float>(item.maximum);
}

void CountWays(HeroBonuses& bonuses, const WornEffect& effect, int world) {
    bonuses.venom += effect.venom * world;
    if (effect.reach != 0) bonuses.reach = effect.reach - 1;
    if (effect.ratLore != 0) bonuses.knowsRats = effect.ratLore > 0;
    if (effect.bonus) bonuses.*effect.bonus = true;
}

// Health or energy while worn items are taken off and put back on. An item gives back exactly what it took
// when it came off.
struct Pool {
    float& value;
    float maximum;
    float least; // a curse leaves at least this much

    void TakeBack(HeldItem& item) {
        maximum -= static_cast<float>(item.maximum);
        if (item.cursed)
            value += static_cast<float>(std::max(item.value, 0));
        else
            Take(item);
    }

    void Give(HeldItem& item) {
        CountMaximum(item, maximum, least);
        const int all = std::abs(item.maximum);
        if (item.value == -1) item.value = all;
        if (item.cursed) return Take(item);
        item.value = std::min(item.value, all);
        value += static_cast<float>(item.value);
    }

private:
    // Takes item.value, or more if the hero is above the maximum, but leaves at least `least`.
    void Take(HeldItem& item) {
        const int most = std::max(static_cast<int>(value - least), 0);
        item.value = std::clamp(std::max(item.value, CeilToInt(value - maximum)), 0, most);
        value -= static_cast<float>(item.value);
    }
};

// For a percentage item that is put on. It gives a share of the energy that the hero has, and adds a share of
// the result to the maximum.
void SettleShare(HeldItem& item, float energy, int percent) {
    const int share = PercentUp(energy, percent);
    item.value = item.value == -1 ? share : std::min(item.value, share);
    item.maximum = PercentUp(energy + static_cast<float>(item.value), percent);
}

void GiveSkillPoints(HeldItem& item, int& points, int amount) {
    const bool isNew = item.value == -1;
    const int wanted = isNew ? amount : item.value;
    item.value = std::clamp(item.cursed ? points : PurseHolds - points, 0, wanted);
    points += item.cursed ? -item.value : item.value;
    if (!item.cursed) item.maximum = (isNew ? amount : item.maximum) - (wanted - item.value);
}

// Takes back the skill points that the item gave. Points already spent can't be taken; the item then gives
// that many less next time.
void TakeSkillPointsBack(HeldItem& item, int& points) {
    if (!item.cursed) item.value = std::min(points, item.maximum);
    points += item.cursed ? item.value : -item.value;
}

bool WornAddsVenom(const Bag& bag, int place) {
    const HeldItem* item = bag.At(place);
    return item && item->IsWorn() && !item->cursed && EffectOf(*item).venom != 0;
}

// Off the hero, item.value is what the item will give when worn again; -1: all of it, as if new.
void PutAway(HeldItem& item) {
    const bool lends = EffectOf(item).skillPoints != 0;
    if (item.cursed || (lends && item.value == item.maximum)) item.value = -1;
    if (!lends || item.value == -1) item.maximum = EffectOf(item).energyShare != 0 ? notSettled : 0;
}

void PutAwayUnworn(Bag& bag) {
    for (HeldItem& item : bag.items) {
        if (!item.IsWorn() && item.IsWearable()) PutAway(item);
    }
}

// The hero's values while his worn items change. Until PutAllOn, health and energy are not halved by
// ailments.
struct Measures {
    explicit Measures(Game& game) : hero(game.hero) {
        hero.health += hero.healthTaken;
        hero.energy += hero.energyTaken;
    }

    void TakeOff(HeldItem& item) {
        const WornEffect& effect = EffectOf(item);
        if (effect.health != 0) health.TakeBack(item);
        if (GivesEnergy(item)) energy.TakeBack(item);
        if (effect.skillPoints != 0) TakeSkillPointsBack(item, hero.skillPoints);
        if (!item.cursed) hero.monsterAttackMalus -= effect.monstersLose;
    }

    void PutOn(HeldItem& item) {
        const WornEffect& effect = EffectOf(item);
        if (IsNewShare(item)) SettleShare(item, hero.energy, hero.energyBonusPercent + effect.energyShare);
        if (effect.health != 0) health.Give(item);
        if (GivesEnergy(item)) energy.Give(item);
        if (effect.skillPoints != 0) GiveSkillPoints(item, hero.skillPoints, effect.skillPoints * item.world);
        if (!item.cursed) hero.monsterAttackMalus += effect.monstersLose;
    }

    Hero& hero;
    Pool health = {hero.health, hero.healthMax + hero.healthTaken, 1};
    Pool energy = {hero.energy, hero.energyMax + hero.energyTaken, 0};
};

void PutAllOn(Game& game, Measures& measures) {
    Hero& hero = game.hero;
    ForEachWorn(hero.bag, [&](HeldItem& item) { measures.PutOn(item); });
    const float health = hero.health, energy = hero.energy;
    RecomputeHero(game);
    hero.health = std::clamp(health - hero.healthTaken, 1.0f, hero.healthMax);
    hero.energy = std::clamp(energy - hero.energyTaken, 0.0f, hero.energyMax);
    hero.skillPoints = std::min(hero.skillPoints, PurseHolds);
}

} // namespace

void CountWorn(Game& game) {
    Hero& hero = game.hero;
    HeroBonuses& bonuses = hero.bonuses = {};
    bonuses.reach = reachOfClass[hero.heroClass];
    bonuses.knowsRats = hero.heroClass == HeroKinds::Mage;
    bonuses.poisons = hero.heroClass == HeroKinds::Rogue;
    hero.healthMax = hero.ownHealth;
    hero.energyMax = hero.ownEnergy;
    ForEachWorn(hero.bag, [&](HeldItem& item) {
        const WornEffect& effect = EffectOf(item);
        const int sign = item.cursed ? -1 : 1, worlds = sign * item.world;
        bonuses.attack += effect.attack * worlds;
        bonuses.defence += effect.defence * worlds;
        bonuses.attackOnRats += effect.attackOnRats * worlds;
        bonuses.attackSteps += sign * effect.attackSteps;
        bonuses.defenceSteps += sign * effect.defenceSteps;
        if (effect.health != 0) CountMaximum(item, hero.healthMax, 1);
        if (GivesEnergy(item)) CountMaximum(item, hero.energyMax, 0);
        if (!item.cursed) CountWays(bonuses, effect, item.world);
    });
    // On boards without a bag the stall sells the same item.
    if (hero.bought[HeldKinds::Charm])
        CountWays(bonuses,
                  ItemCatalogue::Items[ItemCatalogue::OfClass(HeldKinds::Charm, hero.heroClass)].effect, 1);
}

WornMaxima MaximaOfWorn(const Bag& bag) {
    WornMaxima maxima;
    for (const HeldItem& item : bag.items) {
        if (!item.IsWorn()) continue;
        if (EffectOf(item).health != 0) maxima.health += item.maximum;
        if (GivesEnergy(item)) maxima.energy += item.maximum;
    }
    return maxima;
}

// Takes off all worn items in reverse order, applies the change, and puts them on again. The item that leaves
// comes off first; otherwise the others would absorb the health that it has to take back. Its action is no
// longer armed.
void ChangeWorn(Game& game, const std::function<void()>& change, int place) {
    Bag& bag = game.hero.bag;
    const bool hadVenom = WornAddsVenom(bag, place);
    PutAwayUnworn(bag); // a saved board may have wrong values in items that are not worn
    Measures measures(game);
    for (const bool first : {true, false}) {
        const auto takeOff = [&](HeldItem& item) {
            if ((item.cell == place) == first) measures.TakeOff(item);
        };
        ForEachWorn(bag, takeOff, true);
    }
    change();
    if (hadVenom || WornAddsVenom(bag, place)) game.hero.venomDoublings = 0; // the poison is computed again
    PutAwayUnworn(bag);
    PutAllOn(game, measures);
    int& armed = game.hero.armedPlace;
    if (armed >= Actions::FirstWorn && armed - Actions::FirstWorn == place - Bag::FirstWorn)
        armed = Actions::Nowhere;
}

void Replenish(Game& game) {
    for (HeldItem& item : game.hero.bag.items) {
        if (item.IsWorn() && EffectOf(item).skillPoints == 0) item.value = std::abs(item.maximum);
    }
}

void WearFromStart(Game& game) {
    for (HeldItem& item : game.hero.bag.items) {
        item.maximum = 0;
        item.value = -1;
    }
    Measures measures(game);
    PutAllOn(game, measures);
}
