// Shows what happens on a cell with an item.
#pragma once

class Board;
struct ReachedPlace;
struct CouldNotUse;
struct ThingTaken;
struct ThingUse;
struct ThingUsed;

class CellItems {
public:
    explicit CellItems(Board& board) : board(board) {}

    void Show(const ThingUsed& thing);
    void Show(const ThingTaken& thing);
    void Show(const CouldNotUse& shut);
    // Opens the panel of the figure, stand or sign there, or enters the exit.
    void Open(const ReachedPlace& place);

private:
    void ShowTaken(int kind, int gained);
    void ShowTrap(const ThingUse& use);

    Board& board;
};
