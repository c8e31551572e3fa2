// Offers of talking figures: two rewards to choose from, some at a price.
#pragma once

#include "data/state/game.h"
#include "rules/hero/purse.h"

#include <string>
#include <vector>

struct Offer {
    std::string text, reward;
    int price = 0, summons = 0; // summons: level of a monster that comes instead of the reward
    bool IsEmpty() const;
};
Offer OfferOf(Game& game, const Thing& talker, int option); // option: 1 or 2
Offer OfferIn(const Game& game, int talker, const std::vector<std::string>& record, int option);
Currency CurrencyOf(const Game& game, int talker);

// Pays for an option. The figure disappears and leaves an item, a monster or nothing on its cell.
Sale TakeOffer(Game& game, GridPoint cell, int option);

// A reward is either an item, written like an item on a level's cell, or an event that happens to the hero at
// once.
bool IsReward(const std::string& reward);
std::string EventReward(int event);     // of Events
int EventOf(const std::string& reward); // 0: none
// Returns the reward that the hero really gets on a board of this kind: without a bag, a health potion
// replaces gear, flasks, scrolls and events.
std::string RewardHere(const Game& game, const std::string& reward);
// The level that a called monster will show. `written` is what the figure's record says.
int LevelOfCalled(const Game& game, int written);
// The monster that a figure with this look turns into: "mon231" is of world 2, kind 3 and grade 1, "hero21" a
// person who fights.
Piece MonsterOf(const std::string& look);
