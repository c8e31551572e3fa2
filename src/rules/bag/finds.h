// Things as the hero finds, buys and knows them.
#pragma once

#include "data/state/game.h"
#include "data/tables/thing_catalogue.h"

#include <optional>

// Something that was just found or bought. Found things to wear may be cursed; flasks and scrolls show what
// they are once he knows their kind.
HeldItem FoundItem(Game& game, int boardItem, int number);
HeldItem ThingOnBoard(const Game& game, int boardItem, int number); // as it is seen there, of ItemKinds
HeldItem BoughtItem(const Game& game, int number);
// In one of the three places, 0 to 2. Where there is no bag he wears what the stand of the board sold him.
std::optional<HeldItem> WornThing(const Game& game, int slot);
bool IsKnown(const Game& game, const HeldItem& item);
void MakeKnown(Game& game, HeldItem& item); // and all others of the kind, for flasks and scrolls
// The first sound one of its kind in this world; the stands there sell it from now on. False: known before.
bool NoteFind(const Game& game, Discoveries& known, const HeldItem& item);
// At the stands of this world: what he has found there, and always the things of his class.
bool IsSold(const Game& game, int item);
bool MayWear(const Game& game, const HeldItem& item);
// What a scroll lets him do once, of Actions. None: something befalls him as soon as he reads it.
int ActionOfScroll(int scroll);
