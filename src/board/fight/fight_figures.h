// What all fights share on the board: the monster engaged, its health bar, and the marks of a fight.
#pragma once

#include "board/fight/blow_motion.h"
#include "engine/objects/ref.h"
#include "rules/fight/blows.h"
#include "rules/fight/victory.h"

#include <functional>
#include <optional>

class Board;
class GameObject;
struct FightBegun;

class FightFigures {
public:
    explicit FightFigures(Board& board) : board(board) {}

    Ref<GameObject> monsterObject, healthBar;

    void Open(const FightBegun& begun);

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
