// The fight with dice: each press is an exchange of blows, until one of the two has fallen and the view
// closes.
#pragma once

#include "board/fight/dice_throw.h"
#include "board/fight/fight_view.h"
#include "engine/objects/coroutine.h"

class Board;
struct FightBegun;

class DiceFight {
public:
    DiceFight(Board& board, DiceThrow& dice, FightView& view) : board(board), dice(dice), view(view) {}

    void Start(); // nobody fights
    void Open(const FightBegun& begun);
    void Resume(const FightBegun& begun); // on a board that was closed in the middle of it
    void Show(const BeforeThrow& turn);
    void Throw(bool monsterThrows); // and shows what comes of it
    void LandDice();                // at once, if they are in the air
    void Show(const DiceTurn& turn);
    void WaitForClose(); // it is over: the view stays a while, or until the player goes on
    bool MakeWay();      // he does; false: too soon to have seen it
    void Close();        // when it is over
    void Leave();        // nobody has won

private:
    enum class State { Closed, Ready, Over };
    Coroutine LetDiceFly(bool monsterThrows);
    void PlayFaces(const DiceTurn& turn);

    Board& board;
    DiceThrow& dice;
    FightView& view;
    State state = State::Closed;
    float overSince = 0, lastBlow = 0; // game time; the latter may have struck the air
};
