// The player looks at the faces of his two sets of dice and picks the one to play with.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class Board;
class DiceThrow;
class GameObject;
class KitTextLabel;

class DicePanel {
public:
    DicePanel(Board& board, DiceThrow& dice) : board(board), dice(dice) {}

    // Set by scenes.
    Ref<GameObject> panel;
    Array<Ref<GameObject>, 4> rows;        // the faces of a die each: first and second of both sets
    Array<Ref<GameObject>, 2> chosenMarks; // beside the set in use
    Array<Ref<GameObject>, 2> buttons;     // not in a fight
    Ref<KitTextLabel> words;               // about the face that the pointer is on

    void Start();
    void Toggle();
    void Choose(int set);    // 1 or 2
    void TakeOther();        // without a look at them
    void TakeChosen();       // in a fight he throws them from the next throw on
    void ShowFace(int face); // 10 times its row from 1 on, and its side from 0 on

private:
    void TakeSet();
    void Fill();

    Board& board;
    DiceThrow& dice;
    bool chosen = false; // others than he throws now
};
