// Shows what has happened in a turn, one thing after the other. The state is at its end by then; only the
// steps take time.
#pragma once

#include <memory>

class Board;
struct Arrived;
struct Turn;
struct WallOpened;

class TurnShow {
public:
    explicit TurnShow(Board& board) : board(board) {}

    void Begin(const Turn& begun);
    void Update(); // what he has come by
    void Finish(); // he is there: all that is left, at once
    bool IsOver() const { return !turn; }

private:
    bool IsDue() const;
    void ShowNext();
    void Show(const Arrived& arrived);
    void Show(const WallOpened& wall);

    Board& board;
    std::shared_ptr<const Turn> turn;  // null: all has been seen
    int next = 0, steps = 0, last = 0; // what comes next in it; steps that are shown, and all of them
    float setOut = 0;                  // game time
};
