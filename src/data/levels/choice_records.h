// The words and offers of a level's signs and talking figures. Each kind has its own records.
#pragma once

#include "data/state/game.h"
#include "data/state/kinds.h"

#include <string>
#include <vector>

inline constexpr int KindsWithRecords[] = {ItemKinds::Message,  ItemKinds::Giver,  ItemKinds::Friend,
                                           ItemKinds::Merchant, ItemKinds::Trader, ItemKinds::Summoner};

bool HasRecords(int itemKind);
// The ten records for one of these kinds. Those of signs are plain texts without fields.
OptionalTexts& RecordsOf(Game& game, int itemKind);

// The fields of a record; `number` counts from 1. Missing fields are empty. The fields by kind of figure:
//   Giver, Friend:    text, option, reward, option, reward, look
//   Merchant, Trader: text, option, price, reward, option, price, reward, look
//   Summoner:         text, option, level of a summoned monster, reward, option, level, reward, look
std::vector<std::string> ChoiceRecord(Game& game, int talker, int number);
inline bool HasNumbers(int talker) { // a price or a level
    return talker >= ItemKinds::Merchant;
}
// The figure's look: the name of a picture in "figures".
std::string ChoiceLook(Game& game, int talker, int number);
// The name of a friend who returns throughout the journey; empty for other looks.
std::string NameOfFriend(const std::string& look);
// Like NameOfFriend, but only if the level's texts mention the name: other people can have the same look.
std::string NameInTexts(Game& game, const std::string& look);
