#include "rules/bag/bag_use.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/tables/item_catalogue.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"

#include <algorithm>

void TakeThing(BoardCells& cells, Bag& bag, GridPoint cell, const CellRecord& thing) {
    cells.Put(cell, CellKinds::Hero);
    bag.Add(FoundItem(thing.Value[1], thing.Value[2]));
}

Fit FitOf(Bag& bag, const HeldItem& item) {
    if (!MayWear(item)) return Fit::NotForHim;
    const HeldItem* worn = bag.At(item.WornPlace());
    return worn && worn->Cursed ? Fit::CursedThere : Fit::Good;
}

void PutOn(const RuleSet& rules, Bag& bag, int place) {
    HeldItem& item = *bag.At(place);
    HeldItem* worn = bag.At(item.WornPlace());
    ChangeWorn(rules, bag, [&] {
        if (worn) worn->Cell = place;
        item.Cell = item.WornPlace();
        item.Maximum = 0;
    });
}

int PriceOf(const HeldItem& item) {
    constexpr int smallPrice = 20; // of flasks and scrolls
    if (!item.IsWearable()) return smallPrice;
    return item.Cursed && item.Identified ? 0 : ItemCatalogue::Items[item.Item].Price / 4;
}

void SellThing(const RuleSet& rules, Bag& bag, int place) {
    Earn(Currency::Coins, PriceOf(*bag.At(place)));
    ChangeWorn(rules, bag, [&] { bag.Remove(place); });
}

// Nobody can know what is in it, so it is never his end.
static int Hurt(const RuleSet& rules) {
    const int loss =
        std::min(LevelData.SpikeDamage[GameState.CurrentWorld - 1], static_cast<int>(GameState.Health) - 1);
    if (loss > 0) LoseHealth(rules, loss, EndCauses::Poison);
    return std::max(loss, 0);
}

Draught DrinkFlask(const RuleSet& rules, int flask) {
    const int world = GameState.CurrentWorld - 1;
    const float health = GameState.Health, energy = GameState.Energy;
    int loss = 0;
    switch (flask) {
    case 1: loss = Hurt(rules); break;
    case 2: HealHero(GameState.HealthMax); break;
    case 3: GainEnergy(static_cast<int>(GameState.EnergyMax)); break;
    case 4:
        GameState.BurnTurns = 0;
        HealHero(static_cast<float>(LevelData.HealPotionAmount[world]));
        break;
    case 5: WeakenHero(rules); break;
    case 6: PoisonHero(LevelData.PoisonStrengthTable[3 * world]); break;
    case 7: ChangeAttack(rules, 1); break;
    case 8: ChangeDefence(rules, 1); break;
    default: break;
    }
    return {std::max(static_cast<int>(GameState.Health) - static_cast<int>(health), 0),
            static_cast<int>(GameState.Energy) - static_cast<int>(energy), loss};
}
