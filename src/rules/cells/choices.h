// What talking figures offer: two things to choose from, some at a price.
#pragma once

#include "data/state/game.h"
#include "rules/hero/purse.h"

#include <string>

struct Offer {
    std::string text, reward;
    int price = 0, summons = 0; // level of a monster that comes instead of the reward
    bool IsEmpty() const;
};
Offer OfferOf(Game& game, const Thing& talker, int option); // 1 or 2
Currency CurrencyOf(const Game& game, int talker);

// The figure goes and leaves what was chosen on its cell: an item, a monster, or nothing.
Sale TakeOffer(Game& game, GridPoint cell, int option);

// A reward is the text of an item's cell, also of a flask or scroll, or something that befalls the hero at
// once.
bool IsReward(const std::string& reward);
std::string EventReward(int event);     // of Events
int EventOf(const std::string& reward); // 0: none
// The monster that the figure turns into, or that looks like it: "mon231" is of world 2, kind 3 and grade 1,
// "hero21" a person who fights.
Piece MonsterOf(const std::string& look);
