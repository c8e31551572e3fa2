// The 67 things that a hero can wear. Constant; a number into the catalogue is what the bag, the shop and the
// saves know of an item. Numbers 52 to 66 belong to one hero class each.
#pragma once

#include "engine/base/containers.h"

#include <string>
#include <string_view>

// Where an item is worn; part of file names.
namespace ItemCategories {
inline constexpr std::string_view Weapon = "weapon-", Armour = "armour-", Charm = "charm-";
}

struct CatalogueItem {
    std::string_view name;     // shown
    std::string_view category; // one of ItemCategories
    std::string_view grade;    // a, b, c, or d for the items of one hero class
    int gradeOrder;            // from 1 within category and grade
    int price;                 // in coins; a sale pays a quarter
    bool special;
    Array<bool, 5> forClass; // which hero classes may wear it

    std::string FileName() const; // weapon-a1
};

namespace ItemCatalogue {

extern const Array<CatalogueItem, 67> Items;

// Numbers of the items of a grade (1 to 3) that the hero's class may use.
List<int> Offers(int grade);

} // namespace ItemCatalogue
