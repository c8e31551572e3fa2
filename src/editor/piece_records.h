// What signs and talking figures say. Each of them has a record of its own, one of ten for its kind.
#pragma once

#include <string>

namespace PieceRecords {

bool HasOne(int itemKind);
int FindFree(int itemKind); // its number from 1; 0: all are taken
// So that a figure can be saved and played before anybody has written a word for it.
void Begin(int itemKind, int number, const std::string& look);
void Remove(int itemKind, int number);
void RemoveAll();

} // namespace PieceRecords
