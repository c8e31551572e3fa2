// The hero's items: forty places in the bag, and three for what he wears.
#pragma once

#include "engine/base/containers.h"

#include <string>

namespace HeldKinds {
enum { Weapon, Armour, Charm, Flask, Scroll };
}

struct HeldItem {
    int kind = 0;            // one of HeldKinds
    int item = 0;            // number in ItemCatalogue, or of a flask or scroll, which count from 1
    int world = 1;           // the world where it was found, 1 to 4; scales its effect
    bool cursed = false;     // takes its points instead of giving them, and can't be taken off
    bool identified = false; // the player can see what it does
    int cell = 0;            // 1 to 40 the bag, 41 to 43 worn
    int maximum = 0;         // how much wearing it changes the maximum of health or energy
    // Worn: points given to the hero, or taken by a curse. In the bag: points still to give. -1: the item is
    // new.
    int value = -1;

    bool IsWearable() const { return kind <= HeldKinds::Charm; }
    bool IsWorn() const { return cell > 40; }
    int WornPlace() const { return 41 + kind; }
    bool operator==(const HeldItem&) const = default;
};

struct Bag {
    static constexpr int Places = 40, FirstWorn = Places + 1, LastWorn = Places + 3;

    List<HeldItem> items;

    HeldItem* At(int place); // 1 to 40 the bag, 41 to 43 worn; null: empty
    const HeldItem* At(int place) const { return const_cast<Bag*>(this)->At(place); }
    int FreePlace() const; // 0: the bag is full
    bool IsFull() const { return FreePlace() == 0; }
    // Puts the item on the first free place. False: the bag is full.
    bool Add(HeldItem item);
    void Remove(int place);
    void Move(int from, int to);
    bool operator==(const Bag&) const = default;
};

Bag ReadBag(const std::string& text); // leaves out damaged items, and logs them
std::string TextOf(const Bag& bag);
