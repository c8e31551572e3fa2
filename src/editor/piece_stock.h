// Counts how many more pieces the board can take: monsters by level, items by kind. Also works out how strong
// the hero can become there.
#pragma once

#include "data/state/cell.h"

// Kinds of pieces by their place on the palette.
const List<int>& KindsOnPalette();

class PieceStock {
public:
    bool limited = true; // false: there are always more

    void Reset(int sizeCode); // for an empty board
    void CountBoard();        // subtracts everything on the board

    void Take(const Piece& piece);
    void GiveBack(const Piece& piece, bool weakensHero = true);

    int Levels() const { return monsters.Count(); }
    int Items() const { return items.Count(); }
    int MonstersLeft(int level) const { return monsters[level - 1]; }
    int ItemsLeft(int item) const { return items[item]; }
    bool Has(const Piece& piece) const;
    bool HasMonster(int level) const { return !limited || MonstersLeft(level) > 0; }
    bool HasItem(int item) const { return !limited || ItemsLeft(item) > 0; }
    bool HasAnyMonster() const;

    // The first one of which some are left, starting with `from`, upwards (1) or downwards (-1) and around
    // the end. If none are left: `from`.
    int FindLevel(int from, int step) const;
    int FindItem(int from, int step) const;

    // The level that the hero reaches by defeating all monsters but the strongest.
    int HeroLevel() const;

private:
    int* CountOf(const Piece& piece);

    List<int> monsters; // by level
    List<int> items;    // by their place on the palette
    int monsterCount = 0, levelSum = 0, highestLevel = 1;
};
