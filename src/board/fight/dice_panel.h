// Shows the faces of the player's two sets of dice, and lets him choose the set to play with.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"
#include "hud/panel/die_faces.h"

class Board;
class DiceThrow;
class GameObject;
class KitTextLabel;

class DicePanel {
public:
    DicePanel(Board& board, DiceThrow& dice) : board(board), dice(dice) {}

    // Set by scenes.
    Ref<GameObject> panel;
    Array<Ref<GameObject>, 4> rows;        // one die each: first and second of set 1, then of set 2
    Array<Ref<GameObject>, 2> chosenMarks; // beside the set in use
    Array<Ref<GameObject>, 2> buttons;     // choose a set; hidden in a fight
    Ref<GameObject> otherDice;             // leads to the choice of all dice; hidden in a fight
    Ref<KitTextLabel> words;               // about the face that the pointer is on
    LargeFace large;

    void Start();
    void Toggle();
    void Choose(int set); // 1 or 2
    void TakeOther();     // switches to the other set without the panel
    void TakeChosen();    // puts the chosen set to use, unless dice are rolling
    // Faces are 10 times the row (from 1) plus the side (from 0).
    void ShowFace(int face); // says what it does
    void PressFace(int face);

private:
    void Fill();

    Board& board;
    DiceThrow& dice;
};
