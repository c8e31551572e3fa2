// The characters that separate the parts of levels, records and campaigns. All are different, and all are
// removed from what players type, so they are characters that nobody needs.
#pragma once

#include <string>
#include <string_view>

namespace Separators {

// Level text, from the largest part to the smallest
inline constexpr char Field = '|';
inline constexpr char Row = '~';
inline constexpr char Cell = '^';
inline constexpr char Part = '`';   // within a cell, and between a list entry's number and text
inline constexpr char List = '}';   // after each list entry
inline constexpr char Record = '{'; // between the fields of a choice record
inline constexpr char Kind = '_';   // within a cell's own text, in run records and in reward codes

// Campaign text, which contains level texts unchanged
inline constexpr char CampaignField = '\\';
inline constexpr char StoryValue = '>';
inline constexpr char Pair = ']';
inline constexpr char PagePart = '[';

// Titles, notes and records must not contain these. Otherwise the level could not be read again, alone or
// in a campaign.
inline constexpr char levelCharacters[] = {Field, Row, Cell, Part, List, CampaignField, Record};
inline constexpr std::string_view OfRecordFields(levelCharacters, 7); // for one field of a record
inline constexpr std::string_view OfLevels(levelCharacters, 6);

inline std::string Without(std::string text, std::string_view separators) {
    std::erase_if(text, [&](char c) { return separators.find(c) != std::string_view::npos; });
    return text;
}

} // namespace Separators
