// Numbers that rise over the hero and over the monster he fights.
#pragma once

#include "engine/objects/ref.h"

class Board;
class GameObject;

class NumberPopup {
public:
    explicit NumberPopup(Board& board) : board(board) {}

    // Pictures on the one who is hit: 0 he broke a wall, 1 to 10 a monster of this kind + 1, 12 poison.
    static constexpr int NoIcon = -1;
    void ShowHeroChange(int value, int icon = NoIcon); // signed
    void ShowHeroChangeLow(int value);                 // below him
    enum class Restored { Health, Energy };
    void ShowHeroRestore(int value, Restored what);
    void ShowVictoryHeal(int value); // one at a time
    void ShowMonsterDamage(int value);
    void ShowMonsterGain(int value);

    // All of these come to this. A missing target shows nothing.
    struct Style {
        int slot;             // of PopupSlots
        const char* pictures; // of the digits
        float above = 16;
        int iconSlot = 0; // of HeroSlots; 0 none
    };
    static void ShowIcon(const Ref<GameObject>& target, int slot); // of HeroSlots
    static Ref<GameObject> Show(const Ref<GameObject>& target, int value, const Style& style);

private:
    Board& board;
    Ref<GameObject> victoryHeal;
};
