// Shows a fight with dice: both fighters, what their dice did, and how the damage came about.
#pragma once

#include "engine/objects/ref.h"
#include "rules/fight/dice_turn.h"

#include <string>

class Board;
class GameObject;
class Gauge;
class KitSprite;
class KitTextLabel;

// The half of the view that shows the hero or the monster.
struct FightSide {
    Ref<KitSprite> portrait;
    Ref<Gauge> gauge;
    Ref<KitTextLabel> health, loss; // health left, and its last change
    Ref<KitTextLabel> firstDie, secondDie, blow, formula;
};

class FightView {
public:
    explicit FightView(Board& board) : board(board) {}

    // Set by scenes.
    Ref<GameObject> panel;
    FightSide hero, monster;
    Ref<KitTextLabel> note;            // other events of the fight
    float lowPlace = 0, highPlace = 0; // of the panel

    void Open(bool monsterBegan);
    void CentreOnFighters();                 // and puts the panel where it doesn't hide them
    void ShowResumed();                      // before the first throw since the board was opened
    void ShowThrow(const BeforeThrow& turn); // until the dice have landed
    void ShowExchange(const DiceTurn& turn);
    void ShowEnd(); // stays until Close()
    void Close();
    void Update();

    // "attack 12 - defence 4 = 8, +20% = 10"
    static std::string WriteOut(const DiceBlow& blow, const std::string& bonusName);

private:
    void Clear(const FightSide& side);
    void ShowHealth();
    void WriteNote(const std::string& text, const char* request = "");
    void ShowNote();

    Board& board;
    std::string began;     // who attacked; shown with the first throw
    std::string told;      // in the note, before the warning or the request
    const char* asks = ""; // the request for a press
    // If dice don't fly, nobody has time to read what happened before the throw: it is shown with the blows.
    struct Unread {
        std::string text;
        int heroChange = 0, monsterChange = 0;
    } unread;
    Hero shownHero;
    int shownFoeHealth = 0;
};
