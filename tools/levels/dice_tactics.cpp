#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"
#include "rules/actions/actions.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/way.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "rules/hero/shop.h"
#include "rules/monsters/monster_states.h"
#include "rules/turn/turn.h"
#include "tactics.h"

#include <algorithm>
#include <utility>

namespace {

bool Has(int action, std::initializer_list<int> actions) {
    return std::ranges::find(actions, action) != actions.end();
}

// Of several items for the same place, the hero wears the most expensive one.
int WorthOf(const HeldItem& item) {
    return item.cursed && item.identified ? -1 : ItemCatalogue::Items[item.item].price * item.world;
}

class DiceTactics : public Tactics {
public:
    DiceTactics(Hands& hands, bool counts, RandomSource& random)
        : hands(hands), counts(counts), random(random) {}

    Forecast Foresee(const Game& before, const List<GridPoint>& way, bool allMeans) override {
        return ::Foresee(before, way, MeansFor(way.back(), allMeans), random);
    }

    int Fight(GridPoint monster, bool allMeans) override {
        if (!InPlay.fight.on) {
            GetReady(InPlay, hands, MeansFor(monster, allMeans));
            const GridPoint hero = InPlay.hero.cell;
            const Monster* entry = InPlay.MonsterAt(monster);
            const int before = entry ? entry->health : 0;
            hands.Act(monster);
            entry = InPlay.MonsterAt(monster);
            if (!InPlay.fight.on && InPlay.hero.cell == hero && entry && entry->health == before) return 0;
        }
        int turns = 1;
        for (; InPlay.fight.on && InPlay.hero.health > 0 && !hands.IsWon(); ++turns) {
            if (counts && SavesHimself()) break;
            StrikeAgain(InPlay, hands, {.strikes = allMeans, .potions = counts});
        }
        return turns;
    }

    void LookAfterHimself() override {
        for (int level = 0; IsLevelDue(InPlay) && InPlay.hero.level > level;) {
            level = InPlay.hero.level;
            // Defence saves more health than attack, as long as the attack is enough against armour.
            hands.Grow(counts && level % 3 != 1 ? Growth::Defence : Growth::Attack);
        }
        if (InPlay.hero.bag != knownBag) TidyBag();
        if (!counts) return;
        const float missing = InPlay.hero.healthMax - InPlay.hero.health;
        if (missing > 0.6f * InPlay.hero.healthMax) Use({Actions::Regrow});
        if (!InPlay.hero.wardsOffPoison) Use({Actions::WardPoison});
        if (!InPlay.hero.wardsOffWeakening) Use({Actions::WardWeak});
    }

    // Drinks potions if the next step would kill the hero by poison or fire, or if the next blow of a monster
    // that is after him could: in a fight they give only a fifth.
    void Beware(GridPoint cell) override {
        const bool ails = InPlay.hero.poisonDoses > 0 || InPlay.hero.burnTurns > 0;
        const auto isInDanger = [&] {
            return (ails && WouldKillHero(InPlay, {InPlay.hero.cell, cell})) || IsThreatened();
        };
        while (InPlay.hero.healPotions > 0 && InPlay.hero.health < InPlay.hero.healthMax && isInDanger())
            hands.Drink(Potion::Health);
    }

    bool WantsToBuy() const override {
        if (InPlay.hero.coins >= PriceOf(Potion::Health) && InPlay.hero.healPotions < 3) return true;
        return BestOffer() != -1;
    }

    void Buy() override {
        for (int item = BestOffer(); item != -1; item = BestOffer()) {
            const int coins = InPlay.hero.coins;
            hands.BuyThing(item);
            if (InPlay.hero.coins == coins) break; // the stand has refused
            TidyBag();
        }
        for (int potion = InPlay.hero.healPotions; potion < 3; ++potion) {
            if (InPlay.hero.coins >= PriceOf(Potion::Health)) hands.BuyPotion();
        }
    }

private:
    Means MeansFor(GridPoint monster, bool all) const {
        return {.strikes = all, .potions = all, .opening = all ? OpeningFor(monster) : 0};
    }

    // The place of the best strike to open a fight with. 0: there is none.
    int OpeningFor(GridPoint monster) const {
        const int kind = PieceAt(monster).kind;
        for (const int action : {Actions::GhostStrike, Actions::Strike40, Actions::Swap, Actions::Strike30}) {
            if (action == Actions::GhostStrike && kind != MonsterKinds::Ghost) continue;
            if (const int place = PlaceOf({action})) return place;
        }
        return 0;
    }

    int PlaceOf(std::initializer_list<int> actions) const {
        if (InPlay.hero.armedPlace != Actions::Nowhere) return 0;
        for (int place = Actions::Slot; place <= Actions::LastWorn; ++place) {
            if (Has(Actions::At(InPlay, place), actions) && !Actions::WhyNot(InPlay, place)) return place;
        }
        return 0;
    }

    bool Use(std::initializer_list<int> actions) {
        const int place = PlaceOf(actions);
        if (place != 0) hands.UseAction(place);
        return place != 0;
    }

    // True: the hero has left the fight.
    bool SavesHimself() {
        constexpr int plenty = 5; // with fewer potions he saves them, since they give only a fifth in a fight
        const Forecast end = ::Foresee(InPlay, {}, {.potions = InPlay.hero.healPotions > plenty}, random);
        if (end.falls == 0) return false;
        if (end.soonest <= 2 && !InPlay.hero.caughtFire) { // the first hit of fire comes with the next step
            if (Use({Actions::CalmAll, Actions::Cloak, Actions::Shove, Actions::Leap})) return true;
            if (const int place = PlaceOf({Actions::Jump})) {
                hands.UseAction(place);
                hands.Aim(Refuge());
                if (!InPlay.fight.on) return true;
                hands.UseAction(place); // takes the action back
            }
        }
        const auto isOver = [] { return !InPlay.fight.on || InPlay.hero.health <= 0; };
        if (CanStrike(InPlay)) StrikeAgain(InPlay, hands, {.strikes = true, .potions = true});
        if (isOver()) return true;
        Use({Actions::Strike40, Actions::Strike30, Actions::Regrow});
        return isOver();
    }

    bool IsThreatened() const {
        constexpr int near = 2;
        return std::ranges::any_of(InPlay.monsters, [&](const Monster& monster) {
            return !InPlay.cells.covered[monster.cell] && monster.state >= MonsterStates::Hunting &&
                   SquaredDistance(monster.cell, InPlay.hero.cell) <= near * near &&
                   BlowCouldKillHero(InPlay, monster.cell);
        });
    }

    // A free cell within the hero's view, beside covers and away from monsters.
    GridPoint Refuge() const {
        const GridPoint hero = InPlay.hero.cell;
        GridPoint best = hero;
        int bestWorth = 0;
        for (int column = std::max(hero.x - 5, 1); column <= std::min(hero.x + 5, InPlay.level.width - 2);
             ++column) {
            for (int row = std::max(hero.y - 4, 1); row <= std::min(hero.y + 4, InPlay.level.height - 2);
                 ++row) {
                const GridPoint cell = {column, row};
                if (InPlay.cells.covered[cell] || InPlay.cells.solid[cell] || !PieceAt(cell).IsFree())
                    continue;
                int nearest = 5, covers = 0, exits = 0;
                for (const GridPoint side : {GridPoint{1, 0}, {0, 1}, {-1, 0}, {0, -1}})
                    exits += CanWalkOn(InPlay, cell + side);
                if (exits < 2) continue;
                for (const Monster& monster : InPlay.monsters) {
                    const GridPoint way = monster.cell - cell;
                    if (!InPlay.cells.covered[monster.cell])
                        nearest = std::min(nearest, std::abs(way.x) + std::abs(way.y));
                }
                for (int x = -1; x <= 1; ++x) {
                    for (int y = -1; y <= 1; ++y) covers += InPlay.cells.covered[cell + GridPoint{x, y}];
                }
                const int worth = 3 * nearest + 2 * std::min(covers, 3);
                if (worth <= bestWorth) continue;
                bestWorth = worth;
                best = cell;
            }
        }
        return best;
    }

    void TidyBag() {
        // Each change gives the bag another content, so the search starts again.
        int changes = 0;
        for (bool changed = true; std::exchange(changed, false) && changes < Bag::Places; ++changes) {
            const Bag bag = InPlay.hero.bag;
            for (const HeldItem& item : bag.items) {
                if (item.IsWorn() && !(item.cursed && item.identified)) continue;
                const HeldItem* worn = item.IsWearable() ? bag.At(item.WornPlace()) : nullptr;
                const bool wears = item.IsWearable() && !item.IsWorn() && FitOf(InPlay, item) == Fit::Good &&
                                   WorthOf(item) > (worn ? WorthOf(*worn) : 0);
                if (wears || (!item.IsWearable() && IsUseful(item)))
                    hands.UseThing(item.cell);
                else
                    hands.SellThing(item.cell);
                changed = true;
                break;
            }
        }
        knownBag = InPlay.hero.bag;
    }

    static bool IsUseful(const HeldItem& item) {
        if (!item.identified) return false;
        if (item.kind == HeldKinds::Flask) return item.item >= 7;
        return InPlay.hero.action == 0 &&
               Has(KindOfScroll(item.item).action, {Actions::Regrow, Actions::Strike30, Actions::Strike40,
                                                    Actions::CalmAll, Actions::Cloak, Actions::Jump});
    }

    // The best item of a stand that is better than the worn one and that the hero can pay. -1: none.
    int BestOffer() const {
        const Bag& bag = InPlay.hero.bag;
        int best = -1;
        for (int number = 0; number < ItemCatalogue::Items.Count(); ++number) {
            const HeldItem item = BoughtItem(InPlay, number);
            if (ItemCatalogue::Items[number].price > InPlay.hero.coins || !IsSold(InPlay, number) ||
                FitOf(InPlay, item) != Fit::Good)
                continue;
            const HeldItem* worn = bag.At(item.WornPlace());
            if (WorthOf(item) <= (worn ? WorthOf(*worn) : 0)) continue;
            if (best == -1 || ItemCatalogue::Items[number].price > ItemCatalogue::Items[best].price)
                best = number;
        }
        return best;
    }

    Hands& hands;
    bool counts;
    RandomSource& random;
    Bag knownBag;
};

} // namespace

std::unique_ptr<Tactics> MakeDiceTactics(Hands& hands, bool counts, RandomSource& random) {
    return std::make_unique<DiceTactics>(hands, counts, random);
}
