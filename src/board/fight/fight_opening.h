// What all fights share on the board: the monster engaged, its health bar, and the marks of a fight.
#pragma once

#include "board/fight/blow_motion.h"
#include "data/state/grid_point.h"
#include "engine/objects/ref.h"
#include "rules/fight/blows.h"
#include "rules/fight/victory.h"

#include <functional>
#include <optional>

class Board;
class GameObject;

class FightOpening {
public:
    explicit FightOpening(Board& board) : board(board) {}

    bool monsterApproaches = false; // the next one comes nearer over the last stretch of the way
    GridPoint origin;               // the hero's cell when the turn began; reach counts from it
    Ref<GameObject> monsterObject, healthBar;

    bool InReach(GridPoint cell) const;
    bool Open(GridPoint cell); // false: no monster is there
    void Close();              // nobody has won; the monster stays where it is
    void BreakOff();           // or goes home

    static Ref<GameObject> AddHealthBar(const Ref<GameObject>& monster); // on its left, full
    void ShowMonsterMoved();
    void ShowEffects(const BlowEffects& effects);
    void ShowHeroHit(int damage);                                       // by the monster; he may have fallen
    void ShowDamage(int damage, const std::optional<Victory>& victory); // to the monster; it may have fallen
    // When the blow has been seen, and what comes then.
    void ShowFall(const Ref<GameObject>& figure, const std::function<void()>& then);
    void ShowHealth(); // on the bar over it
    void ShowEnd();    // the marks of the fight go

private:
    Board& board;
    BlowMotion blows;
};
