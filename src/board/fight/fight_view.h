// Shows a fight with dice: who fights, what the dice did, and how both blows came about.
#pragma once

#include "engine/objects/ref.h"
#include "rules/fight/dice_turn.h"

#include <string>

class Board;
class GameObject;
class Gauge;
class KitSprite;
class KitTextLabel;

// One half of the view.
struct FightSide {
    Ref<KitSprite> portrait;
    Ref<Gauge> gauge;
    Ref<KitTextLabel> health, loss; // what is left, and what the last exchange took or gave
    Ref<KitTextLabel> firstDie, secondDie, blow, formula;
};

class FightView {
public:
    explicit FightView(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> panel;
    FightSide hero, monster;
    Ref<KitTextLabel> note;            // what else happened
    float lowPlace = 0, highPlace = 0; // of the panel; it stands where it does not hide the two

    void Open(bool monsterBegan);
    void ShowResumed(); // before the first throw since the board was opened
    void ShowThrow(const BeforeThrow& turn); // until the dice have come to rest
    void ShowExchange(const DiceTurn& turn);
    void ShowEnd(); // it stays until it is closed
    void Close();
    void Update();

    // "attack 12 - defence 4 = 8, +20% = 10"
    static std::string WriteOut(const BlowFigures& blow, const std::string& bonusName);

private:
    void Clear(const FightSide& side);
    void ShowHealth();
    void Tell(const std::string& text); // in the note

    Board& board;
    std::string began; // told with the first throw
    struct Unread {    // what came before dice that do not fly: it is seen together with the blows
        std::string text;
        int heroChange = 0, monsterChange = 0;
    } unread;
    std::pair<float, int> shownHealth;
};
