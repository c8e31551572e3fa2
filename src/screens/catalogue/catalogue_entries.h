// The entries of the collection: pictures and texts for everything in the game.
#pragma once

#include "engine/base/containers.h"

#include <string>

struct CatalogueEntry {
    std::string picture, name, words;
    bool known = true;
};

enum class CatalogueSection { Monsters, Dice, Scrolls, Flasks, Wearables, Heroes };
bool HasWorlds(CatalogueSection section);
constexpr int AllWorlds = 0; // of monsters only
bool IsWorldOpen(int world);
bool IsWorldShown(int world); // false: the account in use never gets there

// Shows what the player knows from the chosen course, normal or hard.
List<CatalogueEntry> EntriesOf(CatalogueSection section, int world);
