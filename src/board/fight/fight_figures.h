// Shows on the board what all fights share: the monster, its health bar, and the blows.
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

    static Ref<GameObject> AddHealthBar(const Ref<GameObject>& monster); // a full bar, on the monster's left
    void ShowMonsterMoved();
    void ShowEffects(const BlowEffects& effects);
    void ShowHeroHit(int damage); // by the monster; also shows the hero's defeat
    // Damage to the monster. Also shows its defeat.
    void ShowDamage(int damage, const std::optional<Victory>& victory);
    // Lets the figure fall when the last blow has been seen, then calls `then`.
    void ShowFall(const Ref<GameObject>& figure, const std::function<void()>& then);
    void ShowHealth(); // on the monster's bar
    void ShowEnd();    // removes the marks of the fight

private:
    Board& board;
    BlowMotion blows;
};
