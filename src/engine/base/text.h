// Numbers and texts, independent of the language that the machine is set to.
#pragma once

#include <string>
#include <string_view>
#include <vector>

// Plain decimal with an optional sign and spaces around it. Throws BadNumber.
int ParseInt(std::string_view text);
float ParseFloat(std::string_view text);
// The same, but false leaves the value as it was.
bool TryParseInt(std::string_view text, int& value);
bool TryParseFloat(std::string_view text, float& value);

std::string ToText(int value);
std::string ToSignedText(int value); // "+3", "0", "-3"
std::string ToText(float value);     // the shortest text that reads back as the same number, without exponent

// Always gives one part more than there are separators.
std::vector<std::string> Split(std::string_view text, char separator);
std::string Replaced(std::string_view text, std::string_view what, std::string_view with);

// The letters of a UTF-8 text. Invalid bytes give the sign for an unknown letter.
std::u32string LettersOf(std::string_view text);
std::string Utf8(const std::u32string& letters);
// Changes Latin, Greek and Cyrillic letters.
std::string UpperCase(std::string_view text);
