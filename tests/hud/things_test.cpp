// Tries every item of the bag. The table things.txt says what its card says and what it changes.
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/new_game.h"
#include "engine/base/files.h"
#include "engine/base/maths.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "hud/bag/item_words.h"
#include "play.h"
#include "project_folder.h"
#include "rules/actions/actions.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/flasks.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/things.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/fight.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/monsters/monster_list.h"
#include "rules/teach.h"

#include <gtest/gtest.h>

#include <map>

namespace {

using Facts = std::map<std::string, int>;

// One row of the table. `changes` holds differences, not final values, and names just the facts
// that the item alters; a fact that is not named must stay as it was.
struct ThingCard {
    HeldItem item;
    std::string name, classes, card;
    int price;
    Facts changes;
};

std::vector<std::string> Parts(const std::string& text, const std::string& separator) {
    // Split takes a single character, so the longer separator is first turned into a tab. The text
    // itself must therefore have no tabs.
    return Split(Replaced(text, separator, "\t"), '\t');
}

std::vector<ThingCard> ReadTable() {
    std::vector<ThingCard> things;
    // Each heading moves this on by one: 0 for worn things, 1 for flasks, 2 for scrolls. The
    // headings must come in this order. Lines without exactly six fields, such as the headings
    // themselves, give no item.
    int part = -1;
    for (const std::string& line : Split(Files::Read(PROJECT_FOLDER "/tests/hud/things.txt"), '\n')) {
        if (line == "# Worn" || line == "# Drunk" || line == "# Read") ++part;
        const std::vector<std::string> fields = Parts(line, " | ");
        if (fields.size() != 6) continue;
        ThingCard thing = {{}, fields[1], fields[2], Replaced(fields[4], " / ", "\n"), ParseInt(fields[3]),
                           {}};
        const int number = ParseInt(fields[0]);
        // Items are made from the game in play, so the world has to be set before the table is
        // read. The number counts within its part: the same number means different things under
        // different headings.
        thing.item = part == 0
                         ? BoughtItem(InPlay, number)
                         : ThingOnBoard(InPlay, part == 1 ? ItemKinds::Flask : ItemKinds::Scroll, number);
        // The table describes things that the hero already knows.
        thing.item.identified = true;
        for (const std::string& change : Parts(fields[5], ", ")) {
            // The amount follows the last space because names have spaces too: "most health 30"
            // gives "most health" and 30.
            const std::size_t space = change.rfind(' ');
            thing.changes[change.substr(0, space)] = ParseInt(change.substr(space + 1));
        }
        things.push_back(thing);
    }
    return things;
}

constexpr const char* classNames[] = {"Warrior", "Ranger", "Guardian", "Mage", "Rogue"};

std::string ClassesOf(const HeldItem& item) {
    std::string names;
    for (int hero = 0; hero < 5; ++hero) {
        // IsWearable is asked first, since only then is the number of the item a place in the
        // catalogue.
        if (!item.IsWearable() || !ItemCatalogue::Items[item.item].forClass[hero]) continue;
        names += (names.empty() ? "" : ", ") + std::string(classNames[hero]);
    }
    // The five names have 30 letters and the four separators 8 characters, so a length of 38 means
    // that no class is missing. Renaming a class changes this number. Flasks and scrolls collect
    // no names and are for all.
    return names.empty() || names.size() == 38 ? "all" : names;
}

void BeginInSecondWorld() {
    GameState = {};
    InPlay.mode = Modes::Journey;
    // The three are kept equal, so that rules which look at different ones still agree on the
    // world.
    InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = 2;
}

void Prepare(int hero) {
    InPlay.hero.heroClass = hero;
    // The reset comes first, as it would undo the values below. RecomputeHero comes last, so that
    // attack and defence follow from the new bases.
    ResetHeroForRun(InPlay);
    InPlay.hero.attackBase = 40;
    InPlay.hero.defenceBase = 30;
    // Half of the maximum, as with energy, so that a gain is not cut off at the top and a loss has
    // something to take.
    InPlay.hero.health = 100;
    InPlay.hero.healthMax = InPlay.hero.ownHealth = 200;
    InPlay.hero.energy = 50;
    InPlay.hero.energyMax = InPlay.hero.ownEnergy = 100;
    InPlay.hero.coins = InPlay.hero.skillPoints = 100;
    InPlay.hero.experience = 10;
    RecomputeHero(InPlay);
}

Facts AboutHero() {
    // Values with fractions are rounded up before they are compared, so the table can give whole
    // differences.
    return {{"attack", CeilToInt(InPlay.hero.attack)},
            {"defence", CeilToInt(InPlay.hero.defence)},
            {"health", CeilToInt(InPlay.hero.health)},
            {"most health", CeilToInt(InPlay.hero.healthMax)},
            {"energy", CeilToInt(InPlay.hero.energy)},
            {"most energy", CeilToInt(InPlay.hero.energyMax)},
            {"coins", InPlay.hero.coins},
            {"skill points", InPlay.hero.skillPoints},
            {"experience", InPlay.hero.experience},
            {"poison each turn", PoisonDose(InPlay)},
            {"turns of fire", InPlay.hero.burnTurns},
            {"action in hand", InPlay.hero.action}};
}

Facts Difference(const Facts& before, const Facts& after) {
    Facts changes;
    for (const auto& [name, value] : after) {
        // Both maps must come from the same function: at() throws if a name is missing in
        // `before`.
        if (value != before.at(name)) changes[name] = value - before.at(name);
    }
    return changes;
}

TEST(Things, CardsAndPricesAreAsInTheTable) {
    BeginInSecondWorld();
    const std::vector<ThingCard> things = ReadTable();
    ASSERT_EQ(things.size(), ItemCatalogue::Items.Count() + FlaskKinds + ScrollKinds)
        << "things.txt has one row for each item";
    for (const ThingCard& thing : things) {
        EXPECT_EQ(WordsAbout(thing.item), thing.card) << thing.name;
        EXPECT_EQ(ClassesOf(thing.item), thing.classes) << thing.name;
        EXPECT_NE(thing.name, "") << thing.card;
        EXPECT_EQ(NameOf(thing.item), thing.name + (thing.item.IsWearable() ? " II" : ""));
        // Wearable things are worth a quarter of the price in the table, rounded down: 50 there
        // gives 12. Flasks and scrolls are worth the full price.
        EXPECT_EQ(PriceOf(thing.item), thing.item.IsWearable() ? thing.price / 4 : thing.price) << thing.name;
    }
}

TEST(Things, TheCardOfAPoisonSaysTheRealDamage) {
    constexpr int venom = 6;
    for (const bool resists : {false, true}) {
        BeginInSecondWorld();
        InPlay.hero.resistsPoison = resists;
        // The card is written before the flask is drunk and must foretell the result. PoisonDose
        // is asked afterwards, because it is drinking that poisons the hero.
        const std::string card = WordsAbout({.kind = HeldKinds::Flask, .item = venom, .identified = true});
        const int loss = -DrinkFlask(InPlay, venom).health;
        EXPECT_EQ(card, "Poison! It costs you " + ToText(loss) + " health, and " +
                            ToText(PoisonDose(InPlay)) + " more each turn");
    }
}

TEST(Things, TheCardOfAVenomousWeaponKnowsThatTheHeroHasLearnedToDoubleVenom) {
    constexpr int venomFang = 16;
    BeginInSecondWorld();
    Prepare(HeroKinds::Rogue);
    Teach(Skills::DoubleVenom);
    // Measured after the skill is learned and before the weapon is put on, so the difference is
    // the weapon's share with the doubling in it.
    const int before = InPlay.hero.poisonAttackDamage;
    InPlay.hero.bag.Add(BoughtItem(InPlay, venomFang));
    // PutOn wants the cell in the bag and not the place in the list, so the cell is taken from the
    // item just added.
    PutOn(InPlay, InPlay.hero.bag.items.back().cell);
    const std::string more = ToText(InPlay.hero.poisonAttackDamage - before);
    EXPECT_EQ(WordsAbout(InPlay.hero.bag.items.back()),
              "Attack +20\nYour venom does " + more + " more damage");
}

TEST(Things, TheCardOfGearKnowsWhichOfTheHerosValuesAreHalved) {
    constexpr int heartwoodShield = 29; // gives defence and health
    BeginInSecondWorld();
    Prepare(HeroKinds::Ranger);
    InPlay.hero.halved[2] = true; // health
    // The halving has to be in the first measurement too. Otherwise the difference would mix the
    // loss from halving with the gain from the shield.
    RecomputeHero(InPlay);
    const float before = InPlay.hero.healthMax;
    InPlay.hero.bag.Add(BoughtItem(InPlay, heartwoodShield));
    PutOn(InPlay, InPlay.hero.bag.items.back().cell);
    // Half of the 30 that the card names.
    EXPECT_EQ(InPlay.hero.healthMax - before, 15);
    EXPECT_EQ(WordsAbout(InPlay.hero.bag.items.back()), "Defence +10\nHealth +30, halved for now");
}

// The hero with a rat, a beetle and a red door beside him.
class WornThings : public testing::Test {
protected:
    WornThings() {
        BeginInSecondWorld();
        // Two rows, the upper one first: the rat is at {1, 2}, the hero at {2, 2}, the beetle at
        // {3, 2} and the door at {2, 1}. The constants `rat` and `beetle` below and the cell of
        // the door in All must follow this drawing.
        OpenDrawnLevel({"r@b", ".d."}, {{'r', "rat 5"}, {'b', "beetle 5"}, {'d', "door-1"}});
        InPlay.level.bossLevel = 9;
        InPlay.hero.cell = {2, 2};
        MonsterList::Begin(InPlay);
    }

    // Everything about the hero that a worn thing can change, including what shows only against a
    // neighbour, a trap or a door. It leaves the game as it was, so it can be called again for
    // comparison.
    Facts All() {
        Facts facts = AboutHero();
        facts["reach"] = InPlay.hero.bonuses.reach;
        facts["venom"] = InPlay.hero.bonuses.poisons ? InPlay.hero.poisonAttackDamage : 0;
        facts["fire at first"] = BurnLoss(InPlay, true);
        facts["fire each turn"] = BurnLoss(InPlay, false);
        facts["doors"] = LetsIn(InPlay, {2, 1});
        // An entry of the map starts at 0 when it is first named, so the loops can add to it. Here
        // the sum is the number of trap kinds seen, from 0 to 4.
        for (const int trap : {ItemKinds::Curse, ItemKinds::Spikes, ItemKinds::Poison, ItemKinds::FireSource})
            facts["kinds of traps seen"] += !IsHidden(InPlay, Thing{trap});
        const Foe worn = *MeasureFoe(InPlay, rat);
        facts["steps of rats"] = worn.defenceBonus;
        facts["steps of monsters' attack"] = worn.attackBonus;
        facts["steps of beetles"] = MeasureFoe(InPlay, beetle)->defenceBonus;
        for (int place = Actions::FirstWorn; place <= Actions::LastWorn; ++place)
            facts["action"] += Actions::At(InPlay, place);
        Fight(facts);
        return facts;
    }

    // Fights the rat and notes how strong the blows were. Restores the game afterwards.
    void Fight(Facts& facts) {
        // Taken before anything changes and put back at the end, since beating the rat would
        // otherwise leave none for the next measurement.
        const auto state = GameState;
        const auto monsters = InPlay.monsters;
        // The test poisons the hero to measure the dose. In the fight that poison would get in the
        // way.
        InPlay.hero.poisonDoses = 0;
        BeginFight(InPlay, rat, {});
        // The dice are given, so the same hero strikes the same blow each time and a difference
        // comes from the thing he wears.
        facts["attack against rats"] = ExchangeBlows(InPlay, {3, 5, 2, 2}).dealt.bonus;
        // Counted just before the victory, so that nothing but its reward is in the difference.
        const int coins = InPlay.hero.coins;
        facts["health of a victory"] = DefeatFoe(InPlay).healed;
        facts["coins of a victory"] = InPlay.hero.coins - coins;
        GameState = state;
        InPlay.monsters = monsters;
    }

    const GridPoint rat = {1, 2}, beetle = {3, 2};
};

TEST_F(WornThings, ChangeTheHeroUntilTheyAreTakenOff) {
    for (const ThingCard& thing : ReadTable()) {
        if (!thing.item.IsWearable()) continue;
        // Takes the first class that may wear the thing. The search has no other end, so each
        // wearable thing must be for at least one class.
        int hero = 0;
        while (!ItemCatalogue::Items[thing.item.item].forClass[hero]) ++hero;
        Prepare(hero);
        // A dose that is already at work, so that things which weaken poison have something to
        // change.
        InPlay.hero.poisonDoses = 1;
        InPlay.hero.poisonStrength = 20;
        const Facts before = All();
        InPlay.hero.bag.Add(thing.item);
        // Relies on an empty bag after Prepare: the thing then gets cell 1 and is the first in the
        // list, as the step below expects.
        PutOn(InPlay, 1);
        EXPECT_EQ(Difference(before, All()), thing.changes) << thing.name;
        // Moves the thing from where it is worn back to cell 1. ChangeWorn wraps the move so that
        // the hero's values follow it.
        ChangeWorn(InPlay, [&] { InPlay.hero.bag.items[0].cell = 1; });
        // An empty difference means that nothing of the effect was left behind.
        EXPECT_EQ(Difference(before, All()), Facts()) << thing.name << " taken off";
    }
}

TEST(Flasks, AndScrollsDoWhatTheirCardsSay) {
    Play play("");
    GameState = {};
    BeginNewGame();
    Progress.firstVisits = List<bool>(4);
    InPlay.world = InPlay.worldInPlay = 2;
    OpenDrawnLevel({".....", "..@..", "....."}, {{'b', "blob 9"}});
    play.Open("JourneyBoard");
    play.Do("wait 65\nuncover\nwait 5");
    Board& board = *Board::Instance;
    for (const ThingCard& thing : ReadTable()) {
        // Stands before the wearable things are skipped, so their cards are measured too.
        EXPECT_LE(KitTextLabel::Measure(thing.card, 15, 264).y, 165) << thing.card << " is too long";
        if (thing.item.IsWearable()) continue;
        // The hero is made anew for each thing, so effects do not add up from one row to the next.
        Prepare(0);
        // A fire that is already burning lets a thing which puts it out show a change.
        InPlay.hero.burnTurns = 4;
        const auto all = [&] {
            Facts facts = AboutHero();
            facts["monsters"] = InPlay.monsters.Count();
            return facts;
        };
        const Facts before = all();
        const GridPoint cell = InPlay.hero.cell;
        // The thing is the only one in the bag, in cell 1, which UseUp is then given.
        InPlay.hero.bag.items = {thing.item};
        InPlay.hero.bag.items[0].cell = 1;
        board.UseUp(1);
        Facts changes = Difference(before, all());
        // Where the hero lands is not compared, just that he has moved: any other cell counts as
        // 1.
        if (InPlay.hero.cell != cell) changes["elsewhere"] = 1;
        EXPECT_EQ(changes, thing.changes) << thing.card;
        // Lets the effects of this thing play out before the next is used on the same board.
        play.Frames(30);
    }
}

} // namespace
