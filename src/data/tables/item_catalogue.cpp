#include "data/tables/item_catalogue.h"

using namespace HeldKinds;

// Add new items at the end: the bags of all players store the numbers. An item needs a picture with its
// name in the collection "bag".
// clang-format off
const List<CatalogueItem> ItemCatalogue::Items = {
    // name               kind    picture, price, for Warrior, Ranger, Guardian, Mage, Rogue, effect, more words
    {"Short Sword",       Weapon,  "a1", 100, {1, 0, 0, 0, 0}, {.attack = 4}}, // 0
    {"Hunting Bow",       Weapon,  "a2", 100, {0, 1, 0, 0, 0}, {.attack = 4}}, // 1
    {"Woodman's Axe",     Weapon,  "a3", 100, {0, 0, 1, 0, 0}, {.attack = 4}}, // 2
    {"Oak Staff",         Weapon,  "a4", 100, {0, 0, 0, 1, 0}, {.attack = 4}}, // 3
    {"Dirk",              Weapon,  "a5", 100, {0, 0, 0, 0, 1}, {.attack = 4}}, // 4
    {"Knight's Sword",    Weapon,  "b1", 250, {1, 0, 1, 0, 0}, {.attack = 8}}, // 5
    {"Throwing Spear",    Weapon,  "b2", 250, {0, 1, 0, 0, 0}, {.attack = 9, .reach = 2}, // 6
                          "Reaches 2 cells"},
    {"Long Knife",        Weapon,  "b3", 250, {1, 0, 0, 0, 1}, {.attack = 8}}, // 7
    {"Rune Staff",        Weapon,  "b4", 250, {0, 0, 0, 1, 0}, {.attack = 8, .ratLore = -1}, // 8
                          "Better against beetles, worse against rats"},
    {"Yew Bow",           Weapon,  "b5", 250, {0, 1, 0, 0, 0}, {.attack = 10, .reach = 1}, // 9
                          "Reaches only the next cell"},
    {"Ratcatcher",        Weapon,  "c1", 450, {1, 0, 0, 0, 0}, {.attack = 10, .ratLore = 1, .action = Actions::Strike40}, // 10
                          "Better against rats, worse against beetles"},
    {"Trickster",         Weapon,  "c2", 450, {0, 0, 0, 0, 1}, {.attack = 10, .action = Actions::Swap}}, // 11
    {"Oathkeeper",        Weapon,  "c3", 450, {0, 0, 1, 0, 0}, {.attack = 10, .action = Actions::Break}}, // 12
    {"First Strike",      Weapon,  "c4", 450, {0, 1, 0, 0, 0}, {.attack = 10, .action = Actions::Strike30}}, // 13
    {"Star Sceptre",      Weapon,  "c5", 450, {0, 0, 0, 1, 0}, {.attack = 10, .action = Actions::CalmAll}}, // 14
    {"Changeling",        Weapon,  "c6", 450, {0, 0, 0, 1, 0}, {.attack = 10, .action = Actions::Mask}}, // 15
    {"Venom Fang",        Weapon,  "c7", 450, {0, 0, 0, 0, 1}, {.attack = 10, .venom = 2}}, // 16
    {"Round Shield",      Armour,  "a1", 100, {1, 0, 0, 0, 0}, {.defence = 3}}, // 17
    {"Light Shield",      Armour,  "a2", 100, {0, 1, 0, 0, 1}, {.defence = 2}}, // 18
    {"Blessed Shield",    Armour,  "a3", 100, {0, 0, 1, 1, 0}, {.defence = 2, .energy = 5}}, // 19
    {"Horned Shield",     Armour,  "a4", 100, {0, 1, 0, 1, 0}, {.attack = 1, .defence = 2}}, // 20
    {"Scholar's Shield",  Armour,  "a5",  90, {0, 0, 1, 0, 0}, {.defence = 2, .skillPoints = 10}}, // 21
    {"Spiked Shield",     Armour,  "a6", 120, {1, 0, 0, 0, 0}, {.attack = 1, .defence = 2}}, // 22
    {"Iron Shield",       Armour,  "b1", 200, {1, 0, 1, 0, 0}, {.defence = 5}}, // 23
    {"Shadow Shield",     Armour,  "b2", 250, {0, 0, 0, 0, 1}, {.defence = 5}}, // 24
    {"Leaf Shield",       Armour,  "b3", 200, {0, 1, 0, 0, 0}, {.defence = 4}}, // 25
    {"Steel Shield",      Armour,  "b4", 250, {1, 0, 0, 0, 0}, {.defence = 6}}, // 26
    {"Crystal Shield",    Armour,  "b5", 300, {0, 0, 1, 1, 0}, {.defence = 4, .energy = 8}}, // 27
    {"Oak Shield",        Armour,  "b6", 300, {0, 1, 0, 1, 0}, {.defence = 4, .health = 10}}, // 28
    {"Heartwood Shield",  Armour,  "c1", 400, {0, 1, 0, 0, 1}, {.defence = 5, .health = 15}}, // 29
    {"Lion Shield",       Armour,  "c2", 500, {0, 0, 1, 0, 1}, {.defence = 6, .health = 18}}, // 30
    {"Thorn Shield",      Armour,  "c3", 450, {0, 1, 0, 0, 0}, {.attack = 2, .defence = 5}}, // 31
    {"Moon Shield",       Armour,  "c4", 450, {0, 0, 0, 1, 0}, {.defence = 5, .energy = 12}}, // 32
    {"Winged Shield",     Armour,  "c5", 500, {1, 0, 0, 0, 0}, {.defence = 7, .action = Actions::Jump}}, // 33
    {"Oath Shield",       Armour,  "c6", 400, {1, 0, 0, 0, 0}, {.defence = 7, .action = Actions::Break}}, // 34
    {"Stone Amulet",      Charm,   "a1", 100, {1, 0, 0, 0, 1}, {.defence = 2}}, // 35
    {"Golden Penny",      Charm,   "a2", 100, {1, 1, 1, 1, 0}, {.bonus = &HeroBonuses::moreCoins}, // 36
                          "10 more coins for every victory"},
    {"Heart Amulet",      Charm,   "a3", 100, {0, 0, 1, 1, 1}, {.health = 15}}, // 37
    {"Tooth Amulet",      Charm,   "a4", 100, {1, 0, 1, 0, 1}, {.attack = 2}}, // 38
    {"Skeleton Key",      Charm,   "a5", 100, {1, 1, 1, 1, 1}, {.bonus = &HeroBonuses::keepsKeys}, // 39
                          "Opens every door, and needs no key"},
    {"Spark Amulet",      Charm,   "a6", 100, {0, 1, 0, 0, 0}, {.action = Actions::Calm}}, // 40
    {"All-Seeing Eye",    Charm,   "a7", 100, {1, 1, 1, 1, 1}, {.bonus = &HeroBonuses::seesAll}, // 41
                          "Shows you every trap, fire too"},
    {"Iron Amulet",       Charm,   "b1", 250, {1, 0, 0, 0, 0}, {.defence = 3}}, // 42
    {"Claw Amulet",       Charm,   "b2", 250, {1, 0, 1, 0, 0}, {.attack = 4}}, // 43
    {"Rat's Tail",        Charm,   "b3", 250, {0, 1, 1, 1, 0}, {.attackOnRats = 6}}, // 44
    {"Twin Amulet",       Charm,   "b4", 250, {0, 1, 0, 1, 1}, {.attack = 2, .defence = 1}}, // 45
    {"Bear Amulet",       Charm,   "b5", 250, {1, 1, 1, 1, 1}, {.defence = 2, .health = 10}}, // 46
    {"Feather Amulet",    Charm,   "c1", 450, {0, 1, 1, 0, 1}, {.defence = 2, .action = Actions::Jump}}, // 47
    {"Mist Amulet",       Charm,   "c2", 450, {0, 1, 0, 1, 0}, {.defence = 2, .action = Actions::Cloak}}, // 48
    {"Salamander",        Charm,   "c3", 500, {1, 0, 1, 1, 1}, {.defence = 2, .bonus = &HeroBonuses::burnsHalf}, // 49
                          "Fire does half damage"},
    {"Bezoar",            Charm,   "c4", 500, {1, 1, 1, 1, 1}, {.defence = 2, .bonus = &HeroBonuses::poisonedHalf}, // 50
                          "Poison does half damage"},
    {"Viper Amulet",      Charm,   "c5", 500, {0, 1, 0, 0, 0}, {.defence = 2, .bonus = &HeroBonuses::poisons}, // 51
                          "Your blows poison all but snakes and ghosts"},
    {"Warrior's Edge",    Weapon,  "d1",  70, {1, 0, 0, 0, 0}, {.attackSteps = 1}}, // 52
    {"Ranger's Edge",     Weapon,  "d2",  70, {0, 1, 0, 0, 0}, {.attackSteps = 1}}, // 53
    {"Guardian's Edge",   Weapon,  "d3",  70, {0, 0, 1, 0, 0}, {.attackSteps = 1}}, // 54
    {"Mage's Edge",       Weapon,  "d4",  70, {0, 0, 0, 1, 0}, {.attackSteps = 1}}, // 55
    {"Rogue's Edge",      Weapon,  "d5",  70, {0, 0, 0, 0, 1}, {.attackSteps = 1}}, // 56
    {"Warrior's Guard",   Armour,  "d1",  70, {1, 0, 0, 0, 0}, {.defenceSteps = 1}}, // 57
    {"Light Guard",       Armour,  "d2",  70, {0, 1, 0, 0, 0}, {.defenceSteps = 1}}, // 58
    {"Blessed Guard",     Armour,  "d3",  70, {0, 0, 1, 0, 0}, {.defenceSteps = 1}}, // 59
    {"Blessed Guard",     Armour,  "d4",  70, {0, 0, 0, 1, 0}, {.defenceSteps = 1}}, // 60
    {"Light Guard",       Armour,  "d5",  70, {0, 0, 0, 0, 1}, {.defenceSteps = 1}}, // 61
    {"Warrior's Charm",   Charm,   "d1",  70, {1, 0, 0, 0, 0}, {.defenceSteps = 1}}, // 62
    {"Fearsome Charm",    Charm,   "d2",  70, {0, 1, 0, 0, 0}, {.monstersLose = 1}, // 63
                          "Monsters' attack -10%"},
    {"Victory Charm",     Charm,   "d3",  70, {0, 0, 1, 0, 0}, {.bonus = &HeroBonuses::healsByVictory}, // 64
                          "Every victory restores a fifth of your health"},
    {"Mage's Charm",      Charm,   "d4",  70, {0, 0, 0, 1, 0}, {.energyShare = 20}, // 65
                          "A fifth more energy. Put it on when yours is full"},
    {"Rogue's Charm",     Charm,   "d5",  70, {0, 0, 0, 0, 1}, {.defenceSteps = 1}}, // 66
};
// clang-format on

std::string CatalogueItem::Picture() const {
    constexpr const char* kinds[] = {"weapon-", "armour-", "charm-"};
    return std::string(kinds[kind]) + mark;
}

List<int> ItemCatalogue::Offers(char grade, int heroClass) {
    List<int> offers;
    for (int item = 0; item < Items.Count(); ++item) {
        if (Items[item].Grade() == grade && Items[item].forClass[heroClass]) offers.Add(item);
    }
    return offers;
}

int ItemCatalogue::OfClass(int kind, int heroClass) {
    int item = 0;
    while (Items[item].Grade() != OfOneClass || Items[item].kind != kind || !Items[item].forClass[heroClass])
        ++item;
    return item;
}
