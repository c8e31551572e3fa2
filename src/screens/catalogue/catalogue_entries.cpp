#include "screens/catalogue/catalogue_entries.h"

#include "data/state/bag.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "data/tables/asset_names.h"
#include "data/tables/board_tables.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/text.h"
#include "hud/bag/item_words.h"
#include "hud/monster_words.h"
#include "rules/actions/actions.h"
#include "rules/fight/foe_strength.h"

#include <algorithm>

namespace {

constexpr int firstLevelOfGrade[3] = {1, 7, 14};

CatalogueEntry Monster(int world, int kind, int grade) {
    Foe foe;
    foe.kind = kind;
    foe.world = world;
    foe.grade = grade;
    foe.statGrade = grade + 3 * (world - 1);
    foe.localLevel = firstLevelOfGrade[grade - 1];
    foe.level = foe.localLevel + LevelsBefore(world);
    const MonsterStrength strength = StrengthOfMonster(InPlay, kind, foe.localLevel, grade);
    const std::string picture = PictureOf(foe, InPlay.hard);
    if (!IsWorldOpen(world)) return {picture, "Not met yet", "", false};
    return {picture, NameOf(foe),
            "From level " + ToText(foe.level) + "\nHealth " + ToText(strength.health) + "\nAttack " +
                ToText(strength.attack) + "\nDefence " + ToText(strength.defence) + "\n\n" +
                WordsAbout(InPlay, foe) + "." +
                (KindOfMonster(kind).leads ? " It keeps all others awake." : "")};
}

// Three of each kind, except for the bosses of a world.
List<CatalogueEntry> Monsters(int world) {
    InPlay.worldInPlay = world;
    List<CatalogueEntry> monsters;
    for (int kind = 0; kind < MonsterKinds::Giant; ++kind) {
        for (int grade = 1; grade <= 3; ++grade) monsters.Add(Monster(world, kind, grade));
    }
    monsters.Add(Monster(world, MonsterKinds::Giant, 3));
    if (world == 4) monsters.Add(Monster(world, MonsterKinds::Shadow, 3));
    return monsters;
}

// Sorted by kind, so that the player can compare a monster's looks in all worlds.
List<CatalogueEntry> MonstersOfAllWorlds() {
    Array<List<CatalogueEntry>, 4> worlds;
    for (int world = 1; world <= 4; ++world) worlds[world - 1] = Monsters(world);
    List<CatalogueEntry> monsters;
    for (int first = 0; first < worlds[3].Count(); first += 3) {
        for (int world = 1; world <= 4; ++world) {
            if (!IsWorldShown(world)) continue;
            const List<CatalogueEntry>& its = worlds[world - 1];
            for (int i = first; i < std::min(first + 3, its.Count()); ++i) monsters.Add(its[i]);
        }
    }
    return monsters;
}

bool IsOnMonsterDice(int die, int face) {
    for (const DiceSet& dice : BoardTables::MonsterDice) {
        for (const DieFace& side :
             die == 1 ? BoardTables::DieFacesA[dice.faceRowA] : BoardTables::DieFacesB[dice.faceRowB])
            if (side.number == face) return true;
    }
    return false;
}

List<CatalogueEntry> Faces() {
    List<CatalogueEntry> faces;
    for (int die = 1; die <= 2; ++die) {
        for (const DieFace& face : BoardTables::AllFaces(die))
            faces.Add({(die == 1 ? "dice/blow-" : "dice/extra-") + ToText(face.number), face.name,
                       std::string(die == 1 ? "First" : "Second") + " die: " + face.words + "." +
                           (IsOnMonsterDice(die, face.number) ? "\n\nMonsters have it, too." : "")});
    }
    return faces;
}

// Flasks and scrolls. Those that campaigns add are unknown until then.
List<CatalogueEntry> Held(int kind, int count) {
    List<CatalogueEntry> things;
    for (int number = 1; number <= count; ++number) {
        const HeldItem thing = {.kind = kind, .item = number, .identified = true};
        const bool known = kind != HeldKinds::Flask || number <= FlasksToFind(Progress.lastOpenCampaign);
        if (!known && !MayPlay(Courses::Campaigns)) continue;
        things.Add({"bag/" + PictureOf(thing), known ? NameOf(thing) : "Not won yet",
                    known ? WordsAbout(thing) + "." : "Won by finishing a campaign.", known});
    }
    return things;
}

List<CatalogueEntry> Wearables(int world) {
    List<CatalogueEntry> things;
    for (int item = 0; item < ItemCatalogue::Items.Count(); ++item) {
        const CatalogueItem& entry = ItemCatalogue::Items[item];
        if (entry.Grade() == ItemCatalogue::OfOneClass) continue; // can't be found
        const HeldItem thing = {.kind = entry.kind, .item = item, .world = world, .identified = true};
        const bool known = Progress.HasFound(InPlay.hard, item, world);
        things.Add({"bag/" + PictureOf(thing), known ? NameOf(thing) : "Not found yet",
                    known ? WordsAbout(thing) + "\n\nCosts " + ToText(entry.price) + " coins" : "", known});
    }
    return things;
}

// Each hero with three abilities.
List<CatalogueEntry> Heroes() {
    static constexpr const char* words[] = {
        "At home anywhere, and sees which walls are alive.",
        "Breaks walls with ease, and sees poison traps.",
        "Learns more from every victory, and sees curses.",
        "Has an eye for spikes and for easy prey.",
        "Poisons with every blow, finds more coins, and sees which coins are alive.",
    };
    List<CatalogueEntry> heroes;
    for (int hero = 0; hero < 5; ++hero) {
        if (!MayPlayAs(hero)) continue;
        const std::string name = HeroClassNames[hero];
        const bool known = IsHeroOpen(hero);
        heroes.Add({"portraits/" + FaceOf(hero, Progress.chosen.FigureOf(hero)), name,
                    known ? words[hero] : "You haven't met yet.", known});
        for (int place = Actions::FirstAbility; place <= Actions::LastAbility; ++place) {
            const int action = Actions::AbilityOf(hero, place);
            heroes.Add(
                {"actions/action-" + ToText(action), NameOfAction(action),
                 "Ability of the " + name + ", charged by victories: " + WordsAboutAction(action) + ".",
                 known});
        }
    }
    return heroes;
}

} // namespace

bool HasWorlds(CatalogueSection section) {
    return section == CatalogueSection::Monsters || section == CatalogueSection::Wearables;
}

bool IsWorldOpen(int world) {
    return Progress.levelsReached[Courses::Journey] >= FirstLevels[world - 1];
}

bool IsWorldShown(int world) {
    return IsWorldOpen(world) || MayPlay(Courses::Journey, FirstLevels[world - 1]);
}

List<CatalogueEntry> EntriesOf(CatalogueSection section, int world) {
    if (section == CatalogueSection::Monsters)
        return world == AllWorlds ? MonstersOfAllWorlds() : Monsters(world);
    InPlay.worldInPlay = world;
    InPlay.hero.halved = List<bool>(4); // cards tell what things do for a healthy hero
    switch (section) {
    case CatalogueSection::Dice: return Faces();
    case CatalogueSection::Scrolls: return Held(HeldKinds::Scroll, ScrollKinds);
    case CatalogueSection::Flasks: return Held(HeldKinds::Flask, FlaskKinds);
    case CatalogueSection::Wearables: return Wearables(world);
    default: return Heroes();
    }
}
