// Breaks a text into lines for labels of a fixed width.
#pragma once

#include <string>

// Lines of at most `width` characters, broken at spaces where there are any; every line ends with a line
// break. A width of 0 or less gives the text unchanged.
std::string WrapText(const std::string& text, int width);
