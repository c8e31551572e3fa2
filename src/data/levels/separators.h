// The characters that hold the game's own texts together: levels, records, campaigns. All differ, and none is
// one that players miss when it is dropped from what they type.
#pragma once

#include <string>
#include <string_view>

namespace Separators {

// Level text, from the outside in
inline constexpr char Field = '|';
inline constexpr char Row = '~';
inline constexpr char Cell = '^';
inline constexpr char Part = '`';   // within a cell, and between a list entry's number and text
inline constexpr char List = '}';   // after each list entry
inline constexpr char Record = '{'; // between the fields of a choice record
inline constexpr char Kind = '_';   // within a cell's own text, in run records and in reward codes

// Campaign text, which holds level texts as they are
inline constexpr char CampaignField = '\\';
inline constexpr char StoryValue = '>';
inline constexpr char Pair = ']';
inline constexpr char PagePart = '[';

// What titles, notes and records must not hold for a level to be read again, also as a part of a campaign.
inline constexpr char levelCharacters[] = {Field, Row, Cell, Part, List, CampaignField, Record};
inline constexpr std::string_view OfRecordFields(levelCharacters, 7); // typed into one field of a record
inline constexpr std::string_view OfLevels(levelCharacters, 6);

// The text without any of these characters.
inline std::string Without(std::string text, std::string_view separators) {
    std::erase_if(text, [&](char c) { return separators.find(c) != std::string_view::npos; });
    return text;
}

} // namespace Separators
