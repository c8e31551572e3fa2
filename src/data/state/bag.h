// What the hero carries and wears: forty places, and three on himself.
#pragma once

#include "engine/base/containers.h"

#include <string>

namespace HeldKinds {
enum { Weapon, Armour, Charm, Flask, Scroll };
}

inline constexpr int FlaskKinds = 8, ScrollKinds = 30; // numbered from 1

struct HeldItem {
    int kind = 0;            // one of HeldKinds
    int item = 0;            // number in the catalogue; of flasks and scrolls from 1
    int world = 1;           // where it was found, 1 to 4; scales its effect
    bool cursed = false;     // works the other way round and cannot be taken off
    bool identified = false; // shows what it is
    int cell = 0;            // 1 to 40 the bag, 41 to 43 worn
    int maximum = 0;         // what wearing it changes the maximum of health or energy by
    int value = -1; // has given to the value itself, or taken from it; off: has still to give. -1: is new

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
    int FreePlace() const; // 0: it is full
    bool IsFull() const { return FreePlace() == 0; }
    // On the first free place. False: there is none.
    bool Add(HeldItem item);
    void Remove(int place);
    void Move(int from, int to);
    bool operator==(const Bag&) const = default;
};

Bag ReadBag(const std::string& text); // leaves out what is damaged, and says so in the log
std::string TextOf(const Bag& bag);
