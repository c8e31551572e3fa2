// Shows the fight without dice: one exchange of blows a turn.
#pragma once

class Board;
struct FightBegun;
struct PlainTurn;

class PlainFight {
public:
    explicit PlainFight(Board& board) : board(board) {}

    void Open(const FightBegun& begun);
    void Show(const PlainTurn& turn);

private:
    void ShowBlows(const PlainTurn& turn);
    void ShowMonsterBlow(const PlainTurn& turn);
    void IgnorePresses();

    Board& board;
};
