// Carries out a turn and records its events in `turn`. Other code calls the functions of turn.h and
// action_turn.h.
#pragma once

#include "rules/turn/turn_events.h"

#include <optional>

class TurnRunner {
public:
    explicit TurnRunner(Game& game) : game(game) {}

    Turn turn;

    void Wait();
    void Go(const List<GridPoint>& way); // and fights, takes or uses what is on the last cell
    void UseSkill(GridPoint cell, Deed deed);
    void NextBlow();
    void Strike(); // with the armed strike skill

    // Actions. If one is impossible, `turn` stays empty.
    void UseAction(int action, GridPoint cell);
    void ApplyEvent(int event);

private:
    // A turn without a step. `cell` is the hero's or that of the thing before him: water there puts out his
    // fire.
    void Stay(GridPoint cell);
    AilmentTurn BeginTurn(); // poison and regeneration

    // For boards where monsters act after each step of the hero.
    bool Walk(const List<GridPoint>& way, int last); // false: a monster stopped the hero
    bool Step(GridPoint cell);
    void StepOnto(GridPoint cell, bool intoWall = false);
    void LetMonstersAct();
    void FinishWalk();
    void GoToThing(const List<GridPoint>& way);
    void GoToMonster(List<GridPoint> way);
    void GoIntoFire(const List<GridPoint>& way);
    void BreakWall(const List<GridPoint>& way);

    // For boards where monsters stand still: the whole way is carried out at once.
    void GoAtOnce(const List<GridPoint>& way);
    void AttackAtOnce(List<GridPoint> way);
    void StepAlong(const List<GridPoint>& way, int last, const List<OpenedCell>& opened);

    void Suffer(const AilmentTurn& ailments);
    void Arrive();
    void UseThing(GridPoint cell, const Thing& thing, bool letsIn);
    void LeadOn(GridPoint cell, const Thing& thing);
    bool ReadSign(const Thing& thing); // true: the player has read this sign before. False for other things
    void OpenWall(GridPoint cell, int price = 0);
    void Fight(GridPoint monster, const List<GridPoint>& ground = {}, bool monsterBegan = false);
    void FightAttacker();
    void JumpTo(GridPoint cell);

    // Actions. Monsters do not act while an action moves the hero.
    void UseOnMonster(int action, GridPoint cell);
    void StrikeWith(int action);
    void LeaveFight();
    void CalmAround();
    void GoInLine(GridPoint direction, int steps);
    // The hero goes to the monster and then back in this line. Returns the number of cells back.
    int SpringBack(GridPoint monster, GridPoint line);
    void MaskMonster(GridPoint monster);

    template<class Happened> void Report(const Happened& happened) { turn.Add(happened); }
    void Report(const Uncovered& uncovered);

    Game& game;
    bool timePassed = false; // false: health lost to ailments is not taken yet
    int regained = 0;
    std::optional<GridPoint> attacker; // cell of the monster that stopped the hero
};
