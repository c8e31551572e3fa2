// Shows the events of a turn one after the other. The game already has the state after the turn; only the
// hero's steps take time.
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
    void Update(); // shows the events that are due
    void Finish(); // the hero has arrived: shows all remaining events at once
    bool IsOver() const { return !turn; }

private:
    bool IsDue() const;
    void ShowNext();
    void Show(const Arrived& arrived);
    void Show(const WallOpened& wall);

    Board& board;
    std::shared_ptr<const Turn> turn;  // null: everything has been shown
    int next = 0, steps = 0, last = 0; // index of the next event; steps shown, and steps in total
    float setOut = 0;                  // game time
};
