// What the three boards with dice have in common: monsters that move after each step of the hero, and fights
// with thrown dice.
#pragma once

#include "board/board.h"
#include "board/monsters/monster_figures.h"

class DiceBoard : public Board {
public:
    MonsterFigures figures{*this};

    explicit DiceBoard(const RuleSet& rules) : Board(rules) {}

    void Update() override;
    void ActOnTap(GridPoint cell) override;
    void ActOnStepKey(GridPoint cell) override;
    void MonstersAct() override;
    void AfterMonster(GridPoint cell) override;
    bool Store() override;

protected:
    // Cells and monsters as the board begins: fresh ones are strewn and promoted, saved ones come back.
    void BeginMonsters(bool fresh);

private:
    void ActOnMonster(GridPoint cell);
    void ActOnItem(GridPoint cell);
    void WalkIntoFire();
    void BreakIn(GridPoint cell);
    void Wait();

    // Goes up to this place in the way that was asked for. False: a monster stopped him.
    bool GoAlong(int last);
    bool Step(GridPoint cell);
    void Arrive(); // the steps that were taken are seen, with what follows them
    void FightWhoAttacks();

    int steps = 0;     // of this action
    int engager = -1;  // attacks after this step; its place in the list
};
