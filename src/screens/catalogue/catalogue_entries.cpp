#include "screens/catalogue/catalogue_entries.h"

#include "data/prefabs/asset_catalog.h"
#include "data/state/game_state.h"
#include "data/state/hero_looks.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/state/records.h"
#include "data/tables/board_tables.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/text.h"
#include "hud/bag/item_words.h"
#include "hud/dice_words.h"
#include "rules/fight/foe_strength.h"

namespace {

constexpr int firstLevelOfGrade[3] = {1, 7, 14};
constexpr int lastFirstFace = 10, lastSecondFace = 40;

std::string WordsAboutKind(const Foe& foe) {
    using namespace MonsterKinds;
    switch (foe.Kind) {
    case Draining: return "Drinks " + ToText(HealthDrainedBy(JourneyRules, foe)) + " health with every blow.";
    case Armoured: return "Its blows go through your gear.";
    case Venomous: return "Its first blow poisons: " + ToText(PoisonOf(foe)) + " a turn.";
    case Cursing: return "Its first blow weakens you.";
    case InDisguise: return "Looks like a pile of coins.";
    case InWalls: return "Lives in the walls.";
    case Burning: return "Sets you on fire. With this one about, nobody sleeps.";
    case Dreadful: return "Poisons and weakens you.";
    default: return "";
    }
}

CatalogueEntry Monster(int world, int kind, int grade) {
    Foe foe;
    foe.Kind = kind;
    foe.World = world;
    foe.Grade = grade;
    foe.StatGrade = grade + 3 * (world - 1);
    foe.LocalLevel = firstLevelOfGrade[grade - 1];
    foe.Level = foe.LocalLevel + 20 * (world - 1);
    const MonsterStrength strength = StrengthOfMonster(JourneyRules, kind, foe.LocalLevel, grade);
    return {"monsters-" + ToText(world),
            "kind-" + ToText(kind) + "-" + ToText(grade) + (GameState.HardModeOn ? "-hard" : ""),
            AssetCatalog.MonsterNames[world - 1][kind][grade - 1],
            "From level " + ToText(foe.Level) + "\nHealth " + ToText(strength.health) + "\nAttack " +
                ToText(strength.attack) + "\nDefence " + ToText(strength.defence) + "\n\n" +
                WordsAboutKind(foe)};
}

List<CatalogueEntry> Monsters(int world) {
    AssetCatalog.LoadAll();
    List<CatalogueEntry> monsters;
    for (int kind = 0; kind < MonsterKinds::InDisguise; ++kind) {
        for (int grade = 1; grade <= 3; ++grade) monsters.Add(Monster(world, kind, grade));
    }
    const int last = world == 4 ? MonsterKinds::Dreadful : MonsterKinds::Burning;
    for (int kind = MonsterKinds::InDisguise; kind <= last; ++kind) monsters.Add(Monster(world, kind, 1));
    return monsters;
}

List<CatalogueEntry> Faces() {
    List<CatalogueEntry> faces;
    for (int face = 1; face <= lastFirstFace; ++face) {
        const FaceWords& words = WordsOfFirstDie(face);
        faces.Add(
            {"dice", "blow-" + ToText(face), words.name, std::string("First die: ") + words.effect + "."});
    }
    for (int face = 1; face <= lastSecondFace; ++face) {
        const FaceWords& words = WordsOfSecondDie(face);
        faces.Add(
            {"dice", "extra-" + ToText(face), words.name, std::string("Second die: ") + words.effect + "."});
    }
    return faces;
}

// Those that campaigns win are known when they are won.
List<CatalogueEntry> Held(int kind, int count) {
    constexpr int flasksKnown = 6;
    List<CatalogueEntry> things;
    for (int number = 1; number <= count; ++number) {
        const HeldItem thing = {.Kind = kind, .Item = number, .Identified = true};
        const bool known = kind != HeldKinds::Flask || number <= flasksKnown + GameState.LastOpenCampaign;
        things.Add({"bag", PictureOf(thing), NameOf(thing) + " " + ToText(number),
                    known ? WordsAbout(thing) + "." : "Won with a campaign.", known});
    }
    return things;
}

List<CatalogueEntry> Wearables(int world) {
    constexpr int forEverybody = 52; // the others belong to one hero each
    const auto& found = GameState.HardModeOn ? GameState.ItemsFoundHard : GameState.ItemsFoundNormal;
    List<CatalogueEntry> things;
    for (int item = 0; item < forEverybody; ++item) {
        const std::string_view category = ItemCatalogue::Items[item].Category;
        const int kind = category == ItemCategories::Weapon   ? HeldKinds::Weapon
                         : category == ItemCategories::Armour ? HeldKinds::Armour
                                                              : HeldKinds::Charm;
        const HeldItem thing = {.Kind = kind, .Item = item, .World = world, .Identified = true};
        const bool known = found[item][world - 1];
        things.Add(
            {"bag", PictureOf(thing), known ? NameOf(thing) : "Not found yet",
             known ? WordsAbout(thing) + "\n\nCosts " + ToText(ItemCatalogue::Items[item].Price) + " coins"
                   : "",
             known});
    }
    return things;
}

List<CatalogueEntry> Heroes() {
    static constexpr const char* words[] = {
        "At home everywhere. He sees who lives in the walls.",
        "Breaks walls with ease, and sees poison traps.",
        "Learns more from every victory, and sees curses.",
        "Has an eye for spikes and for easy prey.",
        "Poisons with every blow, finds more coins, and is not fooled by those with eyes.",
    };
    List<CatalogueEntry> heroes;
    for (int hero = 0; hero < 5; ++hero) {
        const bool known = hero == 0 || GameState.HeroesUnlocked[hero];
        heroes.Add({"portraits", "face-" + ToText(hero) + (GameState.*HeroFirstLooks[hero] ? "-1" : "-2"),
                    HeroClassNames[hero], known ? words[hero] : "You have not met yet.", known});
    }
    return heroes;
}

} // namespace

bool HasWorlds(CatalogueSection section) {
    return section == CatalogueSection::Monsters || section == CatalogueSection::Wearables;
}

bool IsWorldOpen(int world) {
    constexpr int firstLevels[] = {1, 32, 63, 94};
    return GameState.LevelsReached[1] >= firstLevels[world - 1];
}

List<CatalogueEntry> EntriesOf(CatalogueSection section, int world) {
    GameState.CurrentWorld = world;
    LevelData.BuildBalanceTables(); // for the numbers in the words
    switch (section) {
    case CatalogueSection::Monsters: return Monsters(world);
    case CatalogueSection::Dice: return Faces();
    case CatalogueSection::Scrolls: return Held(HeldKinds::Scroll, 30);
    case CatalogueSection::Flasks: return Held(HeldKinds::Flask, 8);
    case CatalogueSection::Wearables: return Wearables(world);
    case CatalogueSection::Heroes: return Heroes();
    }
    return {};
}
