// What the talking figures of a level say and offer: item kinds 28 to 32, each with records of its own.
#pragma once

#include "data/state/game.h"

#include <string>
#include <vector>

inline constexpr int FirstTalker = 28, LastTalker = 32;
inline constexpr int SignItem = 23; // has a text without fields

// The ten records of a talking figure's kind, or the texts of the signs.
OptionalTexts& RecordsOf(Game& game, int itemKind);

// The fields of a record by its number from 1, as many as this kind has; what is missing is empty.
//   28, 29: text, option, reward, option, reward, look
//   30, 31: text, option, price, reward, option, price, reward, look
//   32:     text, option, level of a summoned monster, reward, option, level, reward, look
std::vector<std::string> ChoiceRecord(Game& game, int talker, int number);
// How the figure of a record looks: a picture of "figures".
std::string ChoiceLook(Game& game, int talker, int number);
// Who is met again and again on the journey; nothing for others.
std::string NameOfFriend(const std::string& look);
// Others look like the friends of the journey, too: who it is has a name when the level's texts name him.
std::string NameInTexts(Game& game, const std::string& look);
