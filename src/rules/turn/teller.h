// Carries out a turn and writes down what happens. GoTo and its like are the ways to it.
#pragma once

#include "rules/turn/happenings.h"

#include <optional>

class Teller {
public:
    explicit Teller(Game& game) : game(game) {}

    Turn turn;

    void Wait();
    void Go(const List<GridPoint>& way); // and does what its last cell asks of him
    void UseSkill(GridPoint cell, Deed deed);
    void NextBlow();
    void Strike(); // with the skill that is ready

private:
    // Where monsters have a turn after each of his steps.
    bool Walk(const List<GridPoint>& way, int last); // false: a monster stops him
    bool Step(GridPoint cell);
    void StepOnto(GridPoint cell, bool intoWall = false);
    void LetMonstersAct();
    void FinishWalk();
    void GoToThing(const List<GridPoint>& way);
    void GoToMonster(List<GridPoint> way);
    void GoIntoFire(const List<GridPoint>& way);
    void BreakWall(const List<GridPoint>& way);

    // Where they stand still, and the whole way counts at once.
    void GoAtOnce(const List<GridPoint>& way);
    void AttackAtOnce(List<GridPoint> way);
    void StepAlong(const List<GridPoint>& way, int last, const List<OpenedCell>& opened);

    void Suffer(const AilmentTurn& ailments);
    void Arrive();
    void UseThing(GridPoint cell, const Piece& thing, bool letsIn);
    void LeadOn(GridPoint cell, const Piece& thing);
    void OpenWall(GridPoint cell, int loss = 0);
    void Fight(GridPoint monster, const List<GridPoint>& ground = {}, bool monsterBegan = false);
    void FightAttacker();

    template<class Happened> void Tell(const Happened& happened) { turn.Add(happened); }
    void Tell(const Look& look);

    Game& game;
    bool moved = false; // he left his cell, and looks around where he arrives
    int regained = 0;
    std::optional<GridPoint> attacker; // a monster that stops him
};
