#include "data/tables/monster_catalogue.h"

#include "data/state/game.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"

#include <algorithm>

// clang-format off
static constexpr MonsterKind kinds[] = { // by number
    { // Blob
        .names = {{"Dewdrop", "Heather Blob", "Bog Lord"},
                  {"Sand Puddle", "Dune Blob", "Quicksand Lord"},
                  {"Amber Drop", "Amber Blob", "Glacier Lord"},
                  {"Dusk Drop", "Moss Blob", "Abyss Lord"}},
        .words = "No trick of its own",
        .strength = {2, 1, 0}, .strengthWithDice = {4, 1, 0},
    },
    { // Rat
        .names = {{"Field Rat", "Barn Rat", "Rat King"},
                  {"Desert Mouse", "Dust Rat", "Tomb Rat"},
                  {"Copper Mouse", "Fire Rat", "Lantern Rat"},
                  {"Night Rat", "Plague Rat", "Demon Rat"}},
        .words = "Hard to hit: defence +20%",
        .strength = {2, 2, 1}, .strengthWithDice = {3, 2, 1},
    },
    { // Leech
        .names = {{"Pond Leech", "Marsh Leech", "Fen Leech"},
                  {"Dry Leech", "Oasis Leech", "Well Leech"},
                  {"Melt Leech", "Ice Leech", "Deep Leech"},
                  {"Bile Leech", "Grave Leech", "Soul Leech"}},
        .words = "Drains # health with every blow",
        .strength = {0, 0, 0}, .strengthWithDice = {4, 1, 0},
        .drains = true,
    },
    { // Beetle
        .names = {{"Clover Beetle", "Shield Beetle", "Stag Beetle"},
                  {"Scarab", "Bronze Scarab", "Golden Scarab"},
                  {"Amber Beetle", "Copper Beetle", "Crystal Beetle"},
                  {"Jade Beetle", "Iron Beetle", "Doom Beetle"}},
        .words = "Ignores your defence bonus",
        .strength = {2, 2, 1}, .strengthWithDice = {3, 2, 1},
        .goesThroughGear = true,
    },
    { // Snake
        .names = {{"Heath Snake", "Adder", "Bush Viper"},
                  {"Sand Snake", "Horned Viper", "Cobra"},
                  {"Thaw Worm", "Amber Snake", "Blizzard Viper"},
                  {"Dusk Snake", "Venom Snake", "Basilisk"}},
        .words = "Its first blow poisons: # a turn",
        .strength = {0, 1, 1}, .strengthWithDice = {2, 1, 1},
        .poisons = true, .isVenomProof = true,
    },
    { // Ghost
        .names = {{"Wisp", "Meadow Ghost", "Barrow Ghost"},
                  {"Mirage", "Dust Ghost", "Pharaoh's Ghost"},
                  {"Glow", "Lantern Ghost", "Storm Ghost"},
                  {"Marsh Light", "Wailing Ghost", "Banshee"}},
        .words = "Its first blow weakens you",
        .strength = {2, 1, 1}, .strengthWithDice = {4, 1, 1},
        .weakens = true, .isVenomProof = true,
    },
    { // Hoard
        .names = {{"Greedy Hoard", "Robber's Hoard", "Royal Hoard"},
                  {"Buried Hoard", "Caravan Hoard", "Tomb Hoard"},
                  {"Frozen Hoard", "Amber Hoard", "Glacier Hoard"},
                  {"Rusty Hoard", "Grave Hoard", "Demon Hoard"}},
        .words = "Looks like a pile of coins",
        .strength = {2, 1, 2}, .strengthWithDice = {3, 2, 2},
    },
    { // WallFace
        .names = {{"Wall Face", "Mossy Face", "Tower Face"},
                  {"Clay Face", "Sandstone Face", "Temple Face"},
                  {"Snow Face", "Ice Face", "Glacier Face"},
                  {"Rubble Face", "Ruin Face", "Dungeon Face"}},
        .words = "Looks like a piece of wall",
        .strength = {3, 1, 1}, .strengthWithDice = {4, 2, 1},
    },
    { // Giant
        .names = {{"Harvest Giant"}, {"Sun Giant"}, {"Aurora Giant"}, {"Ember Giant"}},
        .words = "Sets you on fire: # a turn",
        .strength = {4, 3, 2}, .strengthWithDice = {5, 3, 2},
        .burns = true, .leads = true,
    },
    { // Shadow
        .names = {{"Crowned Shadow"}},
        .words = "Weakens and poisons: # a turn",
        .strength = {5, 4, 3}, .strengthWithDice = {5, 4, 3},
        .weakens = true, .poisons = true, .leads = true,
    },
    { // Person
        .names = {{"Stranger"}},
        .words = "Never starts a fight",
        .strength = {4, 3, 3}, .strengthWithDice = {5, 3, 2},
    },
};
static_assert(std::size(kinds) == MonsterKinds::Count, "each of MonsterKinds has its row");

static constexpr const char* people[] = { // both figures of each hero class, then townsfolk
    "A grim warrior", "A grim ranger", "A grim guardian", "A grim mage", "A grim rogue",
    "A grim warrior", "A grim ranger", "A grim guardian", "A grim mage", "A grim rogue",
    "A dark stranger", "A lamp-bearer", "A grim reaper", "A grim fencer", "A scarecrow", "A masked one",
};
// clang-format on

const char* MonsterKind::Name(int world, int grade) const {
    const auto& ofWorld = names[names[1][0] ? std::clamp(world, 1, 4) - 1 : 0];
    return ofWorld[ofWorld[1] ? grade - 1 : 0];
}

const MonsterKind& KindOfMonster(int kind) {
    return kinds[std::clamp(kind, 0, MonsterKinds::Count - 1)];
}

static int PersonOf(const MonsterNature& monster) {
    return std::clamp(monster.person, 1, static_cast<int>(std::size(people)));
}

std::string NameOf(const MonsterNature& monster) {
    if (monster.kind == MonsterKinds::Person) return people[PersonOf(monster) - 1];
    return KindOfMonster(monster.kind).Name(monster.world, monster.grade);
}

std::string PictureOf(const MonsterNature& monster, bool hasHorns) {
    if (monster.kind == MonsterKinds::Person) return "specials/npc" + ToText(PersonOf(monster));
    const bool hasGrades = monster.kind < MonsterKinds::Hoard; // rarer kinds look the same at each grade
    // The fifth world uses the pictures of the fourth.
    return "monsters-" + ToText(std::clamp(monster.world, 1, 4)) + "/kind-" + ToText(monster.kind) + "-" +
           ToText(hasGrades ? monster.grade : 1) + (hasHorns ? "-hard" : "");
}

bool HasHorns(const Game& game) {
    return game.hard && game.Rules().hasHardCourse;
}
