// Runs a fight with dice: each press is an exchange of blows, until one of the two is defeated and the view
// closes.
#pragma once

#include "board/fight/dice_throw.h"
#include "board/fight/fight_view.h"
#include "engine/objects/coroutine.h"

class Board;
struct ActionBlow;
struct FightBegun;
struct SkillBlow;

class DiceFight {
public:
    DiceFight(Board& board, DiceThrow& dice, FightView& view) : board(board), dice(dice), view(view) {}

    void Start(); // puts dice and view away
    void Open(const FightBegun& begun);
    void Resume(const FightBegun& begun); // after the board was closed during the fight
    void Show(const BeforeThrow& turn);
    void Show(const SkillBlow& blow);
    void Show(const ActionBlow& blow);
    void Throw(bool monsterThrows); // and shows the result
    void LandDice();                // ends a throw at once; Resume shows its blows
    void Show(const DiceTurn& turn);
    void WaitForClose(); // the fight is over: the view stays for a while, or until the player taps
    // Call it for each press. True: the end of a fight is shown, and the press can only close that.
    bool TakesPress();
    void Close(); // does nothing while the fight goes on
    void Leave(); // ends a fight that nobody has won

private:
    enum class State { Closed, Ready, Over };
    Coroutine LetDiceFly();
    Coroutine ShowLanded(float seconds); // the dice, and then their blows
    void PlayFaces(const DiceTurn& turn);

    Board& board;
    DiceThrow& dice;
    FightView& view;
    State state = State::Closed;
    float overSince = 0; // in game time
};
