#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/random.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/finds.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/ailments.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/hero/skill_tree.h"
#include "save/kept.h"
#include "save/progress_store.h"
#include "save/save_folder.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

namespace {

std::map<std::string, float> HeroNow() {
    return {{"health", InPlay.hero.health},
            {"most health", InPlay.hero.healthMax},
            {"energy", InPlay.hero.energy},
            {"most energy", InPlay.hero.energyMax},
            {"attack", InPlay.hero.attack},
            {"defence", InPlay.hero.defence},
            {"skill points", InPlay.hero.skillPoints},
            {"venom", InPlay.hero.poisonAttackDamage},
            {"reach", InPlay.hero.bonuses.reach},
            {"malus", InPlay.hero.monsterAttackMalus},
            {"rats", InPlay.hero.bonuses.knowsRats + 10 * InPlay.hero.bonuses.attackOnRats},
            {"action", Actions::At(InPlay, Actions::FirstWorn) +
                           30 * Actions::At(InPlay, Actions::FirstWorn + 1) +
                           900 * Actions::At(InPlay, Actions::LastWorn)},
            {"flags", InPlay.hero.bonuses.burnsHalf + 2 * InPlay.hero.bonuses.poisonedHalf +
                          4 * InPlay.hero.bonuses.keepsKeys + 8 * InPlay.hero.bonuses.seesAll +
                          16 * InPlay.hero.bonuses.poisons + 32 * InPlay.hero.bonuses.healsByVictory +
                          64 * InPlay.hero.bonuses.moreCoins}};
}

// Starts with a hero who has nearly the largest possible number of skill points.
void BeginHero(int hero) {
    GameState = {};
    InPlay.hero.heroClass = hero;
    ResetHeroForRun(InPlay);
    InPlay.hero.health = InPlay.hero.ownHealth = 9;
    InPlay.hero.energy = InPlay.hero.ownEnergy = 7;
    InPlay.hero.skillPoints = 980;
    RecomputeHero(InPlay);
}

// Puts on a random item, or takes off the one that is worn there.
std::string_view ChangeSomething() {
    Bag& bag = InPlay.hero.bag;
    HeldItem item;
    do item = BoughtItem(InPlay, Random::Range(0, ItemCatalogue::Items.Count()));
    while (!MayWear(InPlay, item));
    item.world = Random::Range(1, 5);
    item.cursed = Random::Range(0, 2) == 1;
    item.cell = item.WornPlace();
    ChangeWorn(InPlay, [&] {
        if (bag.At(item.cell))
            bag.Remove(item.cell);
        else
            bag.items.Add(item);
    });
    return ItemCatalogue::Items[item.item].name;
}

// Puts items on and takes them off in any order. Without items the hero must be the same as before.
TEST(Bag, TakingOffAllItemsRestoresTheHero) {
    for (int hero = 0; hero < 5; ++hero) {
        BeginHero(hero);
        const auto before = HeroNow();
        const Bag& bag = InPlay.hero.bag;
        for (int i = 0; i < 4000; ++i) {
            const std::string_view name = ChangeSomething();
            ASSERT_GE(InPlay.hero.health, 1) << name;
            ASSERT_LE(InPlay.hero.health, InPlay.hero.healthMax) << name;
            if (bag.items.Count() == 0) {
                ASSERT_EQ(HeroNow(), before) << name;
            }
        }
    }
}

// The hero is also wounded, healed, cursed and saved between the changes. He must keep the same maximum
// values.
TEST(Bag, TakingOffAllItemsRestoresAHeroWhoWasHurtAndCursed) {
    for (int hero = 0; hero < 5; ++hero) {
        BeginHero(hero);
        auto before = HeroNow();
        const Bag& bag = InPlay.hero.bag;
        for (int i = 0; i < 8000; ++i) {
            const std::string_view name = ChangeSomething();
            switch (Random::Range(0, 8)) {
            case 0: InPlay.hero.health = std::max(1.0f, InPlay.hero.health - 5); break;
            case 1: InPlay.hero.energy = 0; break;
            case 2: HealHero(InPlay, 6); break;
            case 3: GainEnergy(InPlay, 6); break;
            case 4: Events::ApplyEvent(InPlay, Random::Range(Events::HalfAttack, Events::Rock)); break;
            case 5: CureLastingAilments(InPlay); break;
            case 6: InPlay.hero.bag = ReadBag(TextOf(InPlay.hero.bag)); break;
            default: break;
            }
            ASSERT_GE(InPlay.hero.health, 1) << name;
            ASSERT_LE(InPlay.hero.health, InPlay.hero.healthMax) << name;
            ASSERT_GE(InPlay.hero.energy, 0) << name;
            ASSERT_LE(InPlay.hero.energy, InPlay.hero.energyMax) << name;
            if (bag.items.Count() > 0) continue;
            CureLastingAilments(InPlay);
            const auto now = HeroNow();
            for (const char* spent : {"health", "energy", "skill points"}) before[spent] = now.at(spent);
            ASSERT_EQ(now, before) << name;
        }
    }
}

class KeptBag : public SaveFolderTest {};

// Each item is worn on a board that is saved, and taken off when the board goes on.
TEST_F(KeptBag, TakingOffItemsAfterARestartRestoresTheHero) {
    for (const int mode : {Modes::Journey, Modes::Quest, Modes::Campaign}) {
        for (int i = 0; i < 60; ++i) {
            BeginHero(i % 5);
            InPlay.mode = mode;
            InPlay.run.levels = {1};
            InPlay.campaign.place = InPlay.campaign.levelCount = 1;
            RecomputeHero(InPlay);
            const auto before = HeroNow();
            std::string names;
            for (int kind = 0; kind < 3; ++kind) {
                std::vector<int> fitting;
                for (int item = 0; item < ItemCatalogue::Items.Count(); ++item) {
                    if (BoughtItem(InPlay, item).kind == kind && MayWear(InPlay, BoughtItem(InPlay, item)))
                        fitting.push_back(item);
                }
                HeldItem item = BoughtItem(InPlay, fitting[static_cast<std::size_t>(i / 5) % fitting.size()]);
                item.cell = item.WornPlace();
                names += std::string(ItemCatalogue::Items[item.item].name) + ", ";
                ChangeWorn(InPlay, [&] { InPlay.hero.bag.items.Add(item); });
            }
            const auto worn = HeroNow();
            ASSERT_TRUE(KeepBoard(mode));
            GameState = {};
            InPlay.mode = mode;
            ASSERT_TRUE(TakeUpBoard(mode));
            RecoverOwnValues(InPlay);
            RecomputeHero(InPlay);
            EXPECT_EQ(HeroNow(), worn) << names << mode;
            ChangeWorn(InPlay, [] { InPlay.hero.bag.items.clear(); });
            EXPECT_EQ(HeroNow(), before) << names << mode;
        }
    }
}

// Selling, finding or moving an item must not change what other worn items give.
TEST(Bag, OneItemDoesNotChangeTheOthers) {
    for (int hero = 0; hero < 5; ++hero) {
        BeginHero(hero);
        for (int i = 0; i < 4000; ++i) {
            const std::string_view name = ChangeSomething();
            const int hurt = Random::Range(0, 30);
            InPlay.hero.health = std::max(1.0f, InPlay.hero.health - static_cast<float>(hurt));
            InPlay.hero.energy = static_cast<float>(Random::Range(0, FloorToInt(InPlay.hero.energyMax) + 1));
            InPlay.hero.skillPoints = Random::Range(0, 1000);
            if (hurt % 3 == 0) HealHero(InPlay, 99);
            if (hurt % 5 == 0) Events::ApplyEvent(InPlay, Random::Range(Events::HalfAttack, Events::Rock));
            const auto before = HeroNow();
            InPlay.hero.bag.Add(ThingOnBoard(InPlay, ItemKinds::Scroll, 1));
            SellThing(InPlay, InPlay.hero.bag.items.back().cell);
            ASSERT_EQ(HeroNow(), before) << name << " of hero " << hero;
        }
    }
}

TEST(Bag, ACursedItemAlsoTakesHealthThatOtherItemsGave) {
    constexpr int heartAmulet = 37, heartwoodShield = 29;
    BeginHero(4);
    InPlay.hero.bag.Add(BoughtItem(InPlay, heartAmulet));
    PutOn(InPlay, 1);
    InPlay.hero.health = 20; // of 9 + 15 from the amulet
    HeldItem shield = BoughtItem(InPlay, heartwoodShield);
    shield.cursed = true;
    InPlay.hero.bag.Add(shield);
    PutOn(InPlay, 1);
    EXPECT_EQ(InPlay.hero.health, 20 - 15);
    SellThing(InPlay, shield.WornPlace());
    EXPECT_EQ(InPlay.hero.health, 20);
}

// The shield takes back all of its health, also from a wounded hero with another item that gives health.
TEST(Bag, AnItemTakesBackAllThatItGave) {
    BeginHero(4);
    for (const int item : {29, 37}) { // both give 15 health
        InPlay.hero.bag.Add(BoughtItem(InPlay, item));
        PutOn(InPlay, 1);
    }
    InPlay.hero.health = 20;
    SellThing(InPlay, Bag::FirstWorn + HeldKinds::Armour);
    EXPECT_EQ(InPlay.hero.health, 5);
}

TEST(Bag, AShareIsTakenFromWhatTheHeroHas) {
    constexpr int magesCharm = 65, crystalShield = 27;
    BeginHero(3);
    InPlay.hero.energy = InPlay.hero.ownEnergy = 50;
    RecomputeHero(InPlay);
    HeldItem shield = BoughtItem(InPlay, crystalShield);
    shield.cursed = true;
    InPlay.hero.bag.Add(shield);
    PutOn(InPlay, 1);
    const float left = InPlay.hero.energy;
    EXPECT_LT(left, 50);
    InPlay.hero.bag.Add(BoughtItem(InPlay, magesCharm));
    PutOn(InPlay, 1);
    EXPECT_EQ(InPlay.hero.energy, left + std::ceil(left / 5));

    // Put on again when the hero has less, the charm gives less.
    ChangeWorn(
        InPlay, [] { InPlay.hero.bag.At(Bag::LastWorn)->cell = 1; }, Bag::LastWorn);
    EXPECT_EQ(InPlay.hero.energy, left);
    InPlay.hero.energy = 10;
    PutOn(InPlay, 1);
    EXPECT_EQ(InPlay.hero.energy, 12);
}

TEST(Bag, ANewLevelAlsoHealsTheHealthGivenByAnItem) {
    BeginHero(2);
    HeldItem amulet = BoughtItem(InPlay, 37);
    amulet.cell = amulet.WornPlace();
    ChangeWorn(InPlay, [&] { InPlay.hero.bag.items.Add(amulet); });
    EXPECT_EQ(InPlay.hero.health, 9 + 15);
    InPlay.hero.health = 1;
    InPlay.hero.experience = ExperienceNeeded(InPlay);
    GrowMostIn(InPlay, Growth::Health);
    EXPECT_GT(InPlay.hero.healthMax, 9 + 15);
    EXPECT_EQ(InPlay.hero.health, InPlay.hero.healthMax);
}

TEST(Bag, PuttingOnAnItemDisarmsTheOneThatItReplaces) {
    constexpr int oathkeeper = 12, guardian = 2;
    BeginHero(guardian);
    for (int i = 0; i < 2; ++i) InPlay.hero.bag.Add(BoughtItem(InPlay, oathkeeper));
    PutOn(InPlay, 1);
    InPlay.hero.armedPlace = Actions::FirstWorn;
    ASSERT_EQ(Actions::Armed(InPlay), Actions::Break);
    PutOn(InPlay, 2);
    EXPECT_EQ(InPlay.hero.armedPlace, Actions::Nowhere);
}

TEST(Bag, AShareOfNoEnergyStaysNothing) {
    constexpr int magesCharm = 65;
    BeginHero(3);
    InPlay.hero.energy = 0;
    InPlay.hero.bag.Add(BoughtItem(InPlay, magesCharm));
    PutOn(InPlay, 1);
    InPlay.hero.energy = 5;
    const auto before = HeroNow();
    InPlay.hero.bag.Add(ThingOnBoard(InPlay, ItemKinds::Scroll, 1));
    SellThing(InPlay, 1);
    EXPECT_EQ(HeroNow(), before);
}

TEST(Bag, FourOfElevenFoundItemsAreCursed) {
    int cursed = 0;
    for (int finds = 0; finds < 1100; ++finds) cursed += FoundItem(InPlay, ItemKinds::Wearable, 5).cursed;
    EXPECT_NEAR(cursed, 400, 80);
}

TEST(Bag, ItemsAreSoldAtTheirPrice) {
    constexpr int knightsSword = 5;
    const struct {
        const char* why;
        HeldItem item;
        int price;
    } cases[] = {
        {"a quarter of what it costs",
         {.kind = HeldKinds::Weapon, .item = knightsSword, .identified = true},
         62},
        {"a known curse",
         {.kind = HeldKinds::Weapon, .item = knightsSword, .cursed = true, .identified = true},
         0},
        {"an unidentified curse does not lower the price",
         {.kind = HeldKinds::Weapon, .item = knightsSword, .cursed = true},
         62},
        {"any flask", {.kind = HeldKinds::Flask, .item = 3}, 20},
        {"any scroll", {.kind = HeldKinds::Scroll, .item = 3, .identified = true}, 20},
    };
    for (const auto& each : cases) EXPECT_EQ(PriceOf(each.item), each.price) << each.why;
}

TEST(Bag, ABoughtCureAlsoLiftsLastingAilmentsExceptOnThePuzzleBoard) {
    for (const int mode : {Modes::Journey, Modes::Puzzle}) {
        BeginHero(0);
        InPlay.mode = mode;
        Events::ApplyEvent(InPlay, Events::HalfAttack);
        WeakenHero(InPlay);
        EXPECT_EQ(BuyCure(InPlay), Sale::Done);
        EXPECT_EQ(InPlay.hero.skillPoints, 980 - 40);
        EXPECT_EQ(InPlay.hero.weakenings, 0);
        EXPECT_EQ(InPlay.hero.halved[0], mode == Modes::Puzzle);
    }
}

// Stands sell an item after the hero has found one that is identified and not cursed.
TEST(Bag, FirstFindsAreRecorded) {
    const struct {
        const char* why;
        bool cursed, identified, counts;
    } cases[] = {
        {"identified and not cursed", false, true, true},
        {"cursed", true, true, false},
        {"not identified", false, false, false},
    };
    for (const auto& c : cases) {
        GameState = {};
        HeldItem item = BoughtItem(InPlay, 20);
        item.cursed = c.cursed;
        item.identified = c.identified;
        EXPECT_EQ(NoteFind(InPlay, Progress, item), c.counts) << c.why;
        EXPECT_EQ(IsSold(InPlay, item.item), c.counts) << c.why;
        EXPECT_FALSE(NoteFind(InPlay, Progress, item)) << c.why << ", again";
    }
}

TEST(Bag, OnlyDamagedItemsAreLost) {
    Bag bag;
    for (const int item : {0, 17, 36}) bag.Add(BoughtItem(InPlay, item));
    const std::string text = TextOf(bag);
    const char list = text.back();
    EXPECT_EQ(ReadBag(std::string("9") + list + text + "what" + list + text), bag);
}

} // namespace
