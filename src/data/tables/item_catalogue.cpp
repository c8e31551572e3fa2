#include "data/tables/item_catalogue.h"

#include "data/state/game_state.h"
#include "engine/base/text.h"

using namespace ItemCategories;

// clang-format off
const Array<CatalogueItem, 67> ItemCatalogue::Items = {{
    // name               category  grade   price  special, for Warrior, Ranger, Guardian, Mage, Rogue
    {"Short Sword",       Weapon,  "a", 1, 100, false, {1, 0, 0, 0, 0}}, // 0
    {"Hunting Bow",       Weapon,  "a", 2, 100, false, {0, 1, 0, 0, 0}}, // 1
    {"Woodman's Axe",     Weapon,  "a", 3, 100, false, {0, 0, 1, 0, 0}}, // 2
    {"Oak Staff",         Weapon,  "a", 4, 100, false, {0, 0, 0, 1, 0}}, // 3
    {"Dirk",              Weapon,  "a", 5, 100, false, {0, 0, 0, 0, 1}}, // 4
    {"Knight's Sword",    Weapon,  "b", 1, 250, false, {1, 0, 1, 0, 0}}, // 5
    {"Throwing Spear",    Weapon,  "b", 2, 250, false, {0, 1, 0, 0, 0}}, // 6
    {"Long Knife",        Weapon,  "b", 3, 250, false, {1, 0, 0, 0, 1}}, // 7
    {"Rune Staff",        Weapon,  "b", 4, 250, false, {0, 0, 0, 1, 0}}, // 8
    {"Yew Bow",           Weapon,  "b", 5, 250, false, {0, 1, 0, 0, 0}}, // 9
    {"Ratcatcher",        Weapon,  "c", 1, 450, true,  {1, 0, 0, 0, 0}}, // 10
    {"Trickster",         Weapon,  "c", 2, 450, true,  {0, 0, 0, 0, 1}}, // 11
    {"Oathkeeper",        Weapon,  "c", 3, 450, true,  {0, 0, 1, 0, 0}}, // 12
    {"First Strike",      Weapon,  "c", 4, 450, true,  {0, 1, 0, 0, 0}}, // 13
    {"Star Sceptre",      Weapon,  "c", 5, 450, true,  {0, 0, 0, 1, 0}}, // 14
    {"Changeling",        Weapon,  "c", 6, 450, true,  {0, 0, 0, 1, 0}}, // 15
    {"Venom Fang",        Weapon,  "c", 7, 450, true,  {0, 0, 0, 0, 1}}, // 16
    {"Round Shield",      Armour,  "a", 1, 100, false, {1, 0, 0, 0, 0}}, // 17
    {"Light Shield",      Armour,  "a", 2, 100, false, {0, 1, 0, 0, 1}}, // 18
    {"Blessed Shield",    Armour,  "a", 3, 100, false, {0, 0, 1, 1, 0}}, // 19
    {"Horned Shield",     Armour,  "a", 4, 100, false, {0, 1, 0, 1, 0}}, // 20
    {"Scholar's Shield",  Armour,  "a", 5,  90, false, {0, 0, 1, 0, 0}}, // 21
    {"Spiked Shield",     Armour,  "a", 6, 120, false, {1, 0, 0, 0, 0}}, // 22
    {"Iron Shield",       Armour,  "b", 1, 200, false, {1, 0, 1, 0, 0}}, // 23
    {"Shadow Shield",     Armour,  "b", 2, 250, false, {0, 0, 0, 0, 1}}, // 24
    {"Leaf Shield",       Armour,  "b", 3, 200, false, {0, 1, 0, 0, 0}}, // 25
    {"Steel Shield",      Armour,  "b", 4, 250, false, {1, 0, 0, 0, 0}}, // 26
    {"Crystal Shield",    Armour,  "b", 5, 300, false, {0, 0, 1, 1, 0}}, // 27
    {"Oak Shield",        Armour,  "b", 6, 300, false, {0, 1, 0, 1, 0}}, // 28
    {"Heartwood Shield",  Armour,  "c", 1, 400, false, {0, 1, 0, 0, 1}}, // 29
    {"Lion Shield",       Armour,  "c", 2, 500, false, {0, 0, 1, 0, 1}}, // 30
    {"Thorn Shield",      Armour,  "c", 3, 450, false, {0, 1, 0, 0, 0}}, // 31
    {"Moon Shield",       Armour,  "c", 4, 450, false, {0, 0, 0, 1, 0}}, // 32
    {"Winged Shield",     Armour,  "c", 5, 500, true,  {1, 0, 0, 0, 0}}, // 33
    {"Oath Shield",       Armour,  "c", 6, 400, true,  {1, 0, 0, 0, 0}}, // 34
    {"Stone Amulet",      Charm,   "a", 1, 100, false, {1, 0, 0, 0, 1}}, // 35
    {"Golden Penny",      Charm,   "a", 2, 100, false, {1, 1, 1, 1, 0}}, // 36
    {"Heart Amulet",      Charm,   "a", 3, 100, false, {0, 0, 1, 1, 1}}, // 37
    {"Tooth Amulet",      Charm,   "a", 4, 100, false, {1, 0, 1, 0, 1}}, // 38
    {"Skeleton Key",      Charm,   "a", 5, 100, false, {1, 1, 1, 1, 1}}, // 39
    {"Spark Amulet",      Charm,   "a", 6, 100, true,  {0, 1, 0, 0, 0}}, // 40
    {"All-Seeing Eye",    Charm,   "a", 7, 100, true,  {1, 1, 1, 1, 1}}, // 41
    {"Iron Amulet",       Charm,   "b", 1, 250, false, {1, 0, 0, 0, 0}}, // 42
    {"Claw Amulet",       Charm,   "b", 2, 250, false, {1, 0, 1, 0, 0}}, // 43
    {"Rat's Tail",        Charm,   "b", 3, 250, false, {0, 1, 1, 1, 0}}, // 44
    {"Twin Amulet",       Charm,   "b", 4, 250, false, {0, 1, 0, 1, 1}}, // 45
    {"Bear Amulet",       Charm,   "b", 5, 250, false, {1, 1, 1, 1, 1}}, // 46
    {"Feather Amulet",    Charm,   "c", 1, 450, true,  {0, 1, 1, 0, 1}}, // 47
    {"Mist Amulet",       Charm,   "c", 2, 450, true,  {0, 1, 0, 1, 0}}, // 48
    {"Salamander",        Charm,   "c", 3, 500, false, {1, 0, 1, 1, 1}}, // 49
    {"Antidote",          Charm,   "c", 4, 500, false, {1, 1, 1, 1, 1}}, // 50
    {"Viper Amulet",      Charm,   "c", 5, 500, false, {0, 1, 0, 0, 0}}, // 51
    {"Warrior's Edge",    Weapon,  "d", 1,  70, false, {1, 0, 0, 0, 0}}, // 52
    {"Ranger's Edge",     Weapon,  "d", 2,  70, false, {0, 1, 0, 0, 0}}, // 53
    {"Guardian's Edge",   Weapon,  "d", 3,  70, false, {0, 0, 1, 0, 0}}, // 54
    {"Mage's Edge",       Weapon,  "d", 4,  70, false, {0, 0, 0, 1, 0}}, // 55
    {"Rogue's Edge",      Weapon,  "d", 5,  70, false, {0, 0, 0, 0, 1}}, // 56
    {"Warrior's Guard",   Armour,  "d", 1,  70, false, {1, 0, 0, 0, 0}}, // 57
    {"Light Guard",       Armour,  "d", 2,  70, false, {0, 1, 0, 0, 0}}, // 58
    {"Blessed Guard",     Armour,  "d", 3,  70, false, {0, 0, 1, 0, 0}}, // 59
    {"Blessed Guard",     Armour,  "d", 4,  70, false, {0, 0, 0, 1, 0}}, // 60
    {"Light Guard",       Armour,  "d", 5,  70, false, {0, 0, 0, 0, 1}}, // 61
    {"Warrior's Charm",   Charm,   "d", 1,  70, false, {1, 0, 0, 0, 0}}, // 62
    {"Fearsome Charm",    Charm,   "d", 2,  70, false, {0, 1, 0, 0, 0}}, // 63
    {"Victory Charm",     Charm,   "d", 3,  70, false, {0, 0, 1, 0, 0}}, // 64
    {"Mage's Charm",      Charm,   "d", 4,  70, false, {0, 0, 0, 1, 0}}, // 65
    {"Rogue's Charm",     Charm,   "d", 5,  70, false, {0, 0, 0, 0, 1}}, // 66
}};
// clang-format on

std::string CatalogueItem::FileName() const {
    return std::string(category) + std::string(grade) + ToText(gradeOrder);
}

List<int> ItemCatalogue::Offers(int grade) {
    const std::string_view wanted = std::string_view("abc").substr(static_cast<std::size_t>(grade - 1), 1);
    List<int> offers;
    for (int item = 0; item < Items.Count(); ++item) {
        if (Items[item].grade == wanted && Items[item].forClass[InPlay.hero.heroClass]) offers.Add(item);
    }
    return offers;
}
