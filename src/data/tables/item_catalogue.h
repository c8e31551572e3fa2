// The items that a hero can wear, one per row, with price, classes and effects. Bags and levels store an
// item's index in this list.
#pragma once

#include "data/state/game.h"
#include "data/tables/hero_actions.h"
#include "engine/base/containers.h"

#include <string>

// A cursed item subtracts these amounts and has no other effect.
struct WornEffect {
    // Multiplied by the item's world
    int attack = 0, defence = 0, health = 0, energy = 0;
    int skillPoints = 0;             // only while the item is worn
    int attackOnRats = 0, venom = 0; // venom: added to the poison damage of the hero's blows

    int attackSteps = 0, defenceSteps = 0; // of 10 percent
    int monstersLose = 0;                  // steps that monsters' attack is lowered by
    int energyShare = 0;                   // added to maximum energy, in percent
    int reach = 0;                         // in cells; 0: the class's own reach
    int ratLore = 0; // 1: stronger against rats, weaker against beetles; -1: the other way round
    bool HeroBonuses::*bonus = nullptr;
    int action = Actions::None; // can be used after every three victories
};

struct CatalogueItem {
    const char* name;
    int kind; // one of HeldKinds
    const char*
        mark;  // end of the picture's name; its letter is the grade: a, b, c, or d for items of one class
    int price; // in coins; the hero gets a quarter when he sells it
    Array<bool, 5> forClass;
    WornEffect effect;
    const char* words = nullptr; // for the card, if its amounts and action don't say everything

    char Grade() const { return mark[0]; }
    std::string Picture() const; // for example weapon-a1, in the collection "bag"
};

namespace ItemCatalogue {

inline constexpr char OfOneClass = 'd'; // grade of items that are always sold to their class

extern const List<CatalogueItem> Items;

List<int> Offers(char grade, int heroClass); // numbers of the items that this class can wear
int OfClass(int kind, int heroClass);        // the item that is always sold to this class

} // namespace ItemCatalogue
