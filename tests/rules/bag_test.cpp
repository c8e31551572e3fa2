#include "data/state/level_data.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/random.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/bag.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "save/progress_store.h"
#include "save/save_folder.h"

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
            {"rats", GameState.KindOneAdvantage + 10 * GameState.KindOneAttackBonus},
            {"action", Actions::At(Actions::FirstWorn) + 30 * Actions::At(Actions::FirstWorn + 1) +
                           900 * Actions::At(Actions::LastWorn)},
            {"flags", GameState.BurnDamageHalved + 2 * GameState.PoisonDamageHalved +
                          4 * GameState.KeysNotUsedUp + 8 * GameState.ClassCellsOpenToAll +
                          16 * GameState.PoisonAttackOn + 32 * GameState.VictoryHealFromGear +
                          64 * GameState.ExtraCoinsPerVictory}};
}

// Another hero for each test, with skill points near the most that he can have.
void BeginHero(int hero) {
    GameState = {};
    GameState.HeroClass = hero;
    ResetHeroForRun(JourneyRules);
    LevelData.ApplyPoisonAttack();
    GameState.Health = GameState.HealthMax = 9;
    GameState.Energy = GameState.EnergyMax = 7;
    GameState.SkillPoints = 980;
    RecomputeHero(JourneyRules);
}

// Puts on something, or takes off what is there.
std::string_view ChangeSomething(Bag& bag) {
    HeldItem item;
    do item = BoughtItem(Random::Range(0, ItemCatalogue::Items.Count()));
    while (!MayWear(item));
    item.World = Random::Range(1, 5);
    item.Cursed = Random::Range(0, 2) == 1;
    item.Cell = item.WornPlace();
    ChangeWorn(JourneyRules, bag, [&] {
        if (bag.At(item.Cell))
            bag.Remove(item.Cell);
        else
            bag.items.Add(item);
    });
    return ItemCatalogue::Items[item.Item].Name;
}

// Whatever he puts on and takes off, and in whatever order: without it he is who he was.
TEST(Bag, WornThingsGiveBackWhatTheyTook) {
    for (int hero = 0; hero < 5; ++hero) {
        BeginHero(hero);
        const auto before = Hero();
        Bag bag;
        for (int i = 0; i < 4000; ++i) {
            const std::string_view name = ChangeSomething(bag);
            ASSERT_GE(GameState.Health, 1) << name;
            ASSERT_LE(GameState.Health, GameState.HealthMax) << name;
            if (bag.items.Count() == 0) {
                ASSERT_EQ(Hero(), before) << name;
            }
        }
    }
}

// Hurt, tired, cursed and resumed meanwhile, he still has the measure that he had, and no more than that.
TEST(Bag, WornThingsSurviveAHardLife) {
    for (int hero = 0; hero < 5; ++hero) {
        BeginHero(hero);
        auto before = Hero();
        Bag bag;
        for (int i = 0; i < 8000; ++i) {
            const std::string_view name = ChangeSomething(bag);
            switch (Random::Range(0, 8)) {
            case 0: GameState.Health = std::max(1.0f, GameState.Health - 5); break;
            case 1: GameState.Energy = 0; break;
            case 2: HealHero(6); break;
            case 3: GainEnergy(6); break;
            case 4: Events::Befall(JourneyRules, Random::Range(Events::HalfAttack, Events::Rock)); break;
            case 5: CureLastingAilments(JourneyRules); break;
            case 6: bag.LoadFromText(GameState.BagText); break;
            default: break;
            }
            ASSERT_GE(GameState.Health, 1) << name;
            ASSERT_LE(GameState.Health, GameState.HealthMax) << name;
            ASSERT_GE(GameState.Energy, 0) << name;
            ASSERT_LE(GameState.Energy, GameState.EnergyMax) << name;
            if (bag.items.Count() > 0) continue;
            CureLastingAilments(JourneyRules);
            const auto now = Hero();
            for (const char* spent : {"health", "energy", "skill points"}) before[spent] = now.at(spent);
            ASSERT_EQ(now, before) << name;
        }
    }
}

class KeptBag : public SaveFolderTest {};

// All things are worn on a board that is saved, and taken off when it goes on.
TEST_F(KeptBag, GivesTheHeroBackOnAResumedBoard) {
    for (const int mode : {Modes::Journey, Modes::Quest, Modes::Campaign}) {
        for (int i = 0; i < 60; ++i) {
            BeginHero(i % 5);
            GameState.Mode = mode;
            LevelData.BuildBalanceTables();
            LevelData.ApplyPoisonAttack();
            const auto before = Hero();
            Bag bag;
            std::string names;
            for (int kind = 0; kind < 3; ++kind) {
                std::vector<int> fitting;
                for (int item = 0; item < ItemCatalogue::Items.Count(); ++item) {
                    if (BoughtItem(item).Kind == kind && MayWear(BoughtItem(item))) fitting.push_back(item);
                }
                HeldItem item = BoughtItem(fitting[static_cast<std::size_t>(i / 5) % fitting.size()]);
                item.Cell = item.WornPlace();
                names += std::string(ItemCatalogue::Items[item.Item].Name) + ", ";
                ChangeWorn(JourneyRules, bag, [&] { bag.items.Add(item); });
            }
            const auto worn = Hero();
            ASSERT_TRUE(ProgressStore::SaveBoardState(mode));
            GameState = {};
            LevelData = {};
            GameState.Mode = mode;
            ASSERT_TRUE(ProgressStore::LoadBoardState(mode));
            LevelData.BuildBalanceTables();
            LevelData.ApplyPoisonAttack();
            bag.LoadFromText(GameState.BagText);
            RecomputeHero(JourneyRules);
            EXPECT_EQ(Hero(), worn) << names << mode;
            ChangeWorn(JourneyRules, bag, [&] { bag.items.clear(); });
            EXPECT_EQ(Hero(), before) << names << mode;
        }
    }
}

TEST(Bag, ANewLevelHealsAlsoWhatAThingGave) {
    BeginHero(2);
    Bag bag;
    HeldItem amulet = BoughtItem(37);
    amulet.Cell = amulet.WornPlace();
    ChangeWorn(JourneyRules, bag, [&] { bag.items.Add(amulet); });
    EXPECT_EQ(GameState.Health, 9 + 15);
    GameState.Health = 1;
    GameState.Experience = GameState.ExperienceNeeded;
    GrowMostIn(JourneyRules, bag, Growth::Health);
    EXPECT_GT(GameState.HealthMax, 9 + 15);
    EXPECT_EQ(GameState.Health, GameState.HealthMax);
}

// What the stands sell from then on: the first sound one that he knows, of the game's own boards.
TEST(Bag, NotesFirstFinds) {
    const struct {
        const char* why;
        int mode;
        const char* from;
        int campaign;
        bool cursed, identified, counts;
    } cases[] = {
        {"journey", Modes::Journey, PlayModes::Course, -1, false, true, true},
        {"cursed", Modes::Journey, PlayModes::Course, -1, true, true, false},
        {"who knows what it is", Modes::Journey, PlayModes::Course, -1, false, false, false},
        {"a board under test", Modes::Journey, PlayModes::Editor, -1, false, true, false},
        {"quest", Modes::Quest, PlayModes::Course, -1, false, true, true},
        {"a campaign of the game", Modes::Campaign, PlayModes::SavedList, 1, false, true, true},
        {"somebody's campaign", Modes::Campaign, PlayModes::SavedList, -1, false, true, false},
    };
    for (const auto& c : cases) {
        GameState = {};
        GameState.Mode = c.mode;
        GameState.PlayModeText = c.from;
        GameState.BuiltInCampaignIndex = c.campaign;
        HeldItem item = BoughtItem(20);
        item.Cursed = c.cursed;
        item.Identified = c.identified;
        EXPECT_EQ(NoteFind(item), c.counts) << c.why;
        EXPECT_EQ(IsSold(item.Item), c.counts) << c.why;
        EXPECT_FALSE(NoteFind(item)) << c.why << ", again";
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
