#include "data/state/level_data.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/random.h"
#include "rules/bag/bag.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"

#include <gtest/gtest.h>

#include <map>

namespace {

std::map<std::string, float> Hero() {
    return {{"health", GameState.Health},
            {"most health", GameState.HealthMax},
            {"energy", GameState.Energy},
            {"most energy", GameState.EnergyMax},
            {"attack", GameState.Attack},
            {"defence", GameState.Defence},
            {"skill points", GameState.SkillPoints},
            {"venom", GameState.PoisonAttackDamage},
            {"reach", LevelData.HeroReach[GameState.HeroClass]},
            {"malus", GameState.MonsterAttackMalus},
            {"flags", GameState.BurnDamageHalved + 2 * GameState.PoisonDamageHalved +
                          4 * GameState.KeysNotUsedUp + 8 * GameState.ClassCellsOpenToAll +
                          16 * GameState.PoisonAttackOn + 32 * GameState.VictoryHealFromGear +
                          64 * GameState.ExtraCoinsPerVictory}};
}

// Whatever he puts on and takes off, and in whatever order: without it he is who he was.
TEST(Bag, WornThingsGiveBackWhatTheyTook) {
    for (int hero = 0; hero < 5; ++hero) {
        GameState = {};
        GameState.HeroClass = hero;
        ResetHeroForRun(JourneyRules);
        LevelData.ApplyPoisonAttack();
        GameState.Health = GameState.HealthMax = 9;
        GameState.Energy = GameState.EnergyMax = 7;
        RecomputeHero(JourneyRules);
        const auto before = Hero();
        Bag bag;
        for (int i = 0; i < 4000; ++i) {
            const int number = Random::Range(0, ItemCatalogue::Items.Count());
            HeldItem item = BoughtItem(number);
            if (!MayWear(item)) continue;
            item.World = Random::Range(1, 5);
            item.Cursed = Random::Range(0, 2) == 1;
            item.Cell = item.WornPlace();
            ChangeWorn(JourneyRules, bag, [&] {
                if (bag.At(item.Cell))
                    bag.Remove(item.Cell);
                else
                    bag.items.Add(item);
            });
            ASSERT_GE(GameState.Health, 1) << ItemCatalogue::Items[number].Name;
            ASSERT_LE(GameState.Health, GameState.HealthMax) << ItemCatalogue::Items[number].Name;
            if (bag.items.Count() == 0) {
                ASSERT_EQ(Hero(), before) << ItemCatalogue::Items[number].Name;
            }
        }
    }
}

TEST(Bag, LosesOnlyWhatIsDamaged) {
    GameState = {};
    Bag bag;
    for (const int item : {0, 17, 36}) bag.Add(BoughtItem(item));
    const std::string text = bag.SaveToText();
    const char list = text.back();
    Bag read;
    read.LoadFromText(std::string("9") + list + text + "what" + list + text);
    ASSERT_EQ(read.items.Count(), 3);
    EXPECT_EQ(read.SaveToText(), text);
    EXPECT_EQ(GameState.BagText, text);
}

} // namespace
