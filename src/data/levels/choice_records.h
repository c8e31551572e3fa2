// What a level's talking figures say and offer. Their item kinds are 28 to 32, and each kind has its own
// records.
#pragma once

#include "data/state/game.h"

#include <string>
#include <vector>

inline constexpr int FirstTalker = 28, LastTalker = 32;
inline constexpr int SignItem = 23; // its record is a plain text without fields

// The ten records for this kind of talking figure, or the texts of the signs.
OptionalTexts& RecordsOf(Game& game, int itemKind);

// The fields of a record; `number` counts from 1. Missing fields are empty. The fields by kind of figure:
//   28, 29: text, option, reward, option, reward, look
//   30, 31: text, option, price, reward, option, price, reward, look
//   32:     text, option, level of a summoned monster, reward, option, level, reward, look
std::vector<std::string> ChoiceRecord(Game& game, int talker, int number);
// The figure's look: the name of a picture in "figures".
std::string ChoiceLook(Game& game, int talker, int number);
// The name of a friend who returns throughout the journey; empty for other looks.
std::string NameOfFriend(const std::string& look);
// Like NameOfFriend, but only if the level's texts mention the name: other people can have the same look.
std::string NameInTexts(Game& game, const std::string& look);
