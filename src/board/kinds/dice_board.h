// What the three boards with dice have in common: monsters that move after each step of the hero, and fights
// with thrown dice.
#pragma once

#include "board/actions/action_items.h"
#include "board/actions/bag_effects.h"
#include "board/board.h"
#include "board/fight/dice_fight.h"
#include "board/fight/dice_panel.h"
#include "board/monsters/monster_figures.h"

class DiceBoard : public Board {
public:
    MonsterFigures figures{*this};
    DiceThrow dice;
    FightView fightView{*this};
    DiceFight diceFight{*this, dice, fightView};
    DicePanel dicePanel{*this, dice};
    ActionItems actions{*this};
    BagEffects effects{*this};

    explicit DiceBoard(const RuleSet& rules) : Board(rules) {}

    void Update() override;
    void LoadBoard() override;
    void Start() override;
    void ActOnTap(GridPoint cell) override;
    void ActOnNeighbour(GridPoint cell) override;
    void ResolveFight(GridPoint cell) override;
    void EndFight() override { diceFight.WaitForClose(); }
    void CloseFight() override { diceFight.Close(); }
    bool AimsAtCells() const override;
    void Befall(int event) override;
    void AfterFight() override;
    void Drink(int flask) override { effects.Drink(flask); }
    void Read(int scroll) override { effects.Read(scroll); }
    virtual std::string BagAtStart() const { return {}; } // of a new run

    // For actions.
    bool TakesActions();                             // he hears when not
    void StrikeFoe(int damage);                      // the one in the fight
    void BreakAway();                                // from a fight, if there is one
    void StepInLine(GridPoint direction, int cells); // without a turn for anybody; then he walks
    void ShowLit(GridPoint cell);                    // the covers around it, so that he sees what lies below
    int LevelOfHunter() const;                       // who is called by a scroll, as its cell has it
    void LeaveFight() override { diceFight.MakeWay(); }
    void MonstersAct() override;
    void AfterMonster(GridPoint cell) override;
    bool Store(BoardStart state) override;
    void LeaveForInterlude(); // to pick other dice; the board waits

private:
    void HandleDiceKeys();
    void Act(GridPoint cell);
    void ActOnMonster(GridPoint cell);
    void ActOnItem(GridPoint cell);
    void WalkIntoFire();
    void BreakIn(GridPoint cell);
    void Wait();

    // Goes up to this place in the way that was asked for. False: a monster stopped him.
    bool GoAlong(int last);
    bool Step(GridPoint cell);
    void BeginTurn(); // what is in his blood
    void Arrive();    // the steps that were taken are seen, with what follows them
    void FightWhoAttacks();

    bool begun = false; // all that the level has is on the board
    int steps = 0;      // of this action
    int regained = 0;   // health, on this way
    int engager = -1;   // attacks after this step; its place in the list
};
