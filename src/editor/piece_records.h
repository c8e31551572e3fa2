// The texts of signs and talking figures. Each figure has its own record; there are ten for each kind.
#pragma once

#include <string>

namespace PieceRecords {

int FindFree(int itemKind); // number of a free record, from 1; 0: all are in use
// Writes an empty record, so that the board can be saved and played before the player has written a text.
void Begin(int itemKind, int number, const std::string& look);
void Remove(int itemKind, int number);
void RemoveAll();
std::string NameOfCurrency(int seller); // "coins" or "skill points", as on boards of this kind

} // namespace PieceRecords
