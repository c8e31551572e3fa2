// Shows numbers that rise over the hero and over the monster he fights. A new number moves the older ones up,
// and none covers the other figure.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

class Board;
class GameObject;

class NumberPopup {
public:
    explicit NumberPopup(Board& board) : board(board) {}

    // value: negative for a loss. icon: shown on the hero, too. after: delay in seconds.
    void ShowHeroChange(int value, const char* icon = nullptr, float after = 0);
    void ShowEnergyGain(int value);  // of the hero
    void ShowVictoryHeal(int value); // ignored while the last one is visible
    void ShowMonsterDamage(int value, float after);
    void ShowMonsterGain(int value);

    bool HasOtherAbove(const Ref<GameObject>& target) const; // the other fighter stands right above it
    void ShowIcon(const Ref<GameObject>& target, const char* prefab);

private:
    // All functions above use this one. A missing target shows nothing.
    struct Style {
        const char* prefab;
        const char* pictures; // of the digits
        const char* icon = nullptr;
    };
    Ref<GameObject> Show(const Ref<GameObject>& target, int value, const Style& style);
    void ShowAfter(float seconds, const Ref<GameObject>& target, int value, const Style& style);
    Vector3 WayToOther(const Ref<GameObject>& target) const; // to the other fighter
    Vector3 PlaceOver(const Ref<GameObject>& target) const;
    void Lift(const Ref<GameObject>& target); // the numbers over it

    struct Shown {
        Ref<GameObject> popup, target;
        Vector3 place;
    };

    Board& board;
    List<Shown> shown;
    Ref<GameObject> victoryHeal;
};
