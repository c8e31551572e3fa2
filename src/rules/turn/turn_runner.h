// Carries out a turn and writes down what happens. GoTo and its like are the ways to it.
#pragma once

#include "rules/turn/turn_events.h"

#include <optional>

class TurnRunner {
public:
    explicit TurnRunner(Game& game) : game(game) {}

    Turn turn;

    void Wait();
    void Go(const List<GridPoint>& way); // and does what its last cell asks of him
    void UseSkill(GridPoint cell, Deed deed);
    void NextBlow();
    void Strike(); // with the skill that is ready

    // Actions. Nothing is told of one that can't be.
    void UseAction(int action, GridPoint cell);
    void ApplyEvent(int event);

private:
    AilmentTurn BeginTurn(); // what is in his blood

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
    void UseThing(GridPoint cell, const Thing& thing, bool letsIn);
    void LeadOn(GridPoint cell, const Thing& thing);
    void OpenWall(GridPoint cell, int price = 0);
    int DeductHealing(int price);
    void Fight(GridPoint monster, const List<GridPoint>& ground = {}, bool monsterBegan = false);
    void FightAttacker();
    void JumpTo(GridPoint cell);

    // Nobody else has a turn while an action moves him.
    void UseOnMonster(int action, GridPoint cell);
    void StrikeWith(int action);
    void LeaveFight();
    void PutToSleep(Monster& monster); // a fight with it is left
    void CalmAround();
    int PushMonster(GridPoint monster, GridPoint direction); // how many cells
    void GoInLine(GridPoint direction, int steps);
    void MaskMonster(GridPoint monster);

    template<class Happened> void Tell(const Happened& happened) { turn.Add(happened); }
    void Tell(const Look& look);

    Game& game;
    bool waited = false, moved = false; // else no time has passed
    int regained = 0;
    std::optional<GridPoint> attacker; // a monster that stops him
};
