// What the hero carries and wears: forty places, and three on himself. game.hero.bagText always holds the
// same as a text, so that nobody who saves has to think of it.
#pragma once

#include "data/state/game.h"

#include "data/state/records.h"
#include "engine/base/containers.h"

#include <optional>
#include <string>

inline constexpr int FlaskKinds = 8, ScrollKinds = 30; // numbered from 1

class Bag {
public:
    static constexpr int Places = 40;

    List<HeldItem> items;

    HeldItem* At(int place); // 1 to 40 the bag, 41 to 43 worn; null: empty
    int FreePlace() const;   // 0: it is full
    // On the first free place. False: there is none.
    bool Add(HeldItem item);
    void Remove(int place);
    void Move(int from, int to);

    void Store() const; // into the game's state
    std::string SaveToText() const;
    void LoadFromText(const std::string& text); // leaves out what is damaged, and says so in the log
};

// Something that was just found or bought. Found things to wear may be cursed; flasks and scrolls show what
// they are once he knows their kind.
HeldItem FoundItem(Game& game, int boardItem, int number);
HeldItem ThingOnBoard(Game& game, int boardItem, int number); // as it is seen there, of ItemKinds
bool IsThing(int boardItem);
HeldItem BoughtItem(const Game& game, int number);
// In one of the three places, 0 to 2. Where there is no bag he wears what the stand of the board sold him.
std::optional<HeldItem> WornThing(const Game& game, Bag& bag, int slot);
bool IsKnown(Game& game, const HeldItem& item);
void MakeKnown(Game& game, HeldItem& item); // and all others of the kind, for flasks and scrolls
// The first sound one of its kind in this world; the stands there sell it from now on. False: known before.
bool NoteFind(const Game& game, const HeldItem& item);
// At the stands of this world: what he has found there, and always the things of his class.
bool IsSold(const Game& game, int item);
bool MayWear(const Game& game, const HeldItem& item);
// What a scroll lets him do once, of Actions. None: something befalls him as soon as he reads it.
int ActionOfScroll(int scroll);
