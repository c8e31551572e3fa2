// The things that a hero can wear, each in a row: what it is, what it costs, whom it is for, what it does and
// what its card says of that. Their numbers are their places in the list; bags and levels know them by these.
#pragma once

#include "data/state/game.h"
#include "data/tables/hero_actions.h"
#include "engine/base/containers.h"

#include <string>

// A cursed thing takes these amounts, and does nothing else.
struct WornEffect {
    // Once for each world of the thing
    int attack = 0, defence = 0, health = 0, energy = 0;
    int skillPoints = 0;             // while he wears it
    int attackOnRats = 0, venom = 0; // the venom is that of his blows

    int attackSteps = 0, defenceSteps = 0; // of 10 percent
    int monstersLose = 0;                  // steps of their attack
    int energyShare = 0;                   // that he has more, in percent
    int reach = 0;                         // in cells; 0: that of his class
    int ratLore = 0;                       // 1: he knows rats, and beetles worse. -1: the other way round
    bool Gifts::*gift = nullptr;
    int action = Actions::None; // after every three victories
};

struct CatalogueItem {
    const char* name;
    int kind; // of HeldKinds: where it is worn
    const char*
        mark;  // ends the name of its picture; the letter is its grade: a, b, c, or d for those of a class
    int price; // in coins; a sale pays a quarter
    Array<bool, 5> forClass;
    WornEffect effect;
    const char* words = nullptr; // what its amounts and its action don't tell

    char Grade() const { return mark[0]; }
    std::string Picture() const; // weapon-a1, of the collection "bag"
};

namespace ItemCatalogue {

inline constexpr char OfOneClass = 'd'; // always sold to it

extern const List<CatalogueItem> Items;

List<int> Offers(char grade, int heroClass); // numbers of those that he may wear
int OfClass(int kind, int heroClass);        // the one that is always sold to it

} // namespace ItemCatalogue
