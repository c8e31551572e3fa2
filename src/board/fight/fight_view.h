// Shows a fight with dice: both fighters, what their dice did, and how the damage came about.
#pragma once

#include "board/fight/fight_account.h"
#include "engine/objects/ref.h"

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
    Ref<KitTextLabel> health, loss; // health left, and its change by the last press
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
    Ref<GameObject> caption, hint;     // make room for the panel

    void Open(const FightBegun& begun);
    void CentreOnFighters();            // and puts the panel where it doesn't hide them
    void ShowResumed();                 // before the first throw since the board was opened
    void Show(const BeforeThrow& turn); // until the dice have landed
    void Show(const SkillBlow& blow);
    void Show(const ActionBlow& blow);
    void Show(const DiceTurn& turn);
    void ShowEnd(); // stays until Close()
    void Close();
    void Update();

private:
    static void Clear(const FightSide& side);
    void ShowHealth();
    void ShowWithoutDice(int damage, bool isWon); // what has happened before a throw, or instead of it
    void ShowChanges();
    void WriteNote(const std::string& text, const char* request = "");
    void ShowNote();

    Board& board;
    FightAccount account;
    std::string told;      // in the note, before the warning or the request
    const char* asks = ""; // the request for a press
    Hero shownHero;
    int shownFoeHealth = 0;
};
