// Makes the items that the hero finds or buys, and keeps track of what he has identified.
#pragma once

#include "data/state/game.h"
#include "data/tables/thing_catalogue.h"

#include <optional>

// An item that the hero has just taken. Gear may be cursed; flasks and scrolls are identified if the hero
// knows their kind.
HeldItem FoundItem(Game& game, int boardItem, int number);
// An item that still lies on the board, never cursed. boardItem: of ItemKinds.
HeldItem ThingOnBoard(const Game& game, int boardItem, int number);
HeldItem BoughtItem(const Game& game, int number); // of the board's world
// The item worn in a slot, 0 to 2. On boards without a bag: what the hero bought at the stall.
std::optional<HeldItem> WornThing(const Game& game, int slot);
// Identifies this item. Flasks and scrolls of its kind that are found later are identified, too; those
// already in the bag are not.
void MakeKnown(Game& game, HeldItem& item);
// Records gear that is found for the first time in this world and is not cursed. The stalls of this world
// sell it from now on. False: nothing new.
bool NoteFind(const Game& game, Discoveries& known, const HeldItem& item);
// True if the stalls of this world sell the item: what the hero has found there, and always the items of his
// class.
bool IsSold(const Game& game, int item);
bool MayWear(const Game& game, const HeldItem& item);
