// The buttons of actions and abilities: one press arms an action or carries it out, a second takes it back.
// Also what scrolls and strangers bring upon the hero.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class DiceBoard;
class GameObject;
class KitSprite;
class KitTextLabel;

// For each place of Actions, from the slot on.
struct ActionButton {
    Ref<KitSprite> picture;
    Ref<KitTextLabel> charge; // in percent, while it is not full
    Ref<GameObject> armedMark;
};

class ActionItems {
public:
    explicit ActionItems(DiceBoard& board) : board(board) {}

    // Set by scenes.
    Array<ActionButton, 4> buttons;
    Array<Ref<GameObject>, 3> readyIcons; // wards against poison and weakness, and a strike against ghosts

    void Press(int place); // of Actions
    void Disarm();         // what waits is taken back
    // A tap on a cell while an action waits for its target. False: the tap is an ordinary one.
    bool ActAt(GridPoint cell);
    void Befall(int event); // 21 to 30
    void Update();

private:
    // What the buttons tell.
    using Told = Array<int, 21>;
    static Told Now();
    void Refresh();
    void Spend(int place); // it has acted
    bool Act(int action);  // at once; false: it can't, and is not used up
    bool IsTarget(int action, GridPoint cell) const;
    bool ActOn(int action, GridPoint cell);
    bool ActOnMonster(int action, GridPoint cell);
    int Push(GridPoint monster, GridPoint direction); // how many cells
    GridPoint PutToSleep(GridPoint monster);          // where it lies then: a fight with it is left
    void Shove(GridPoint monster, GridPoint direction);
    void Leap(GridPoint monster, GridPoint direction);
    void Mask(GridPoint monster);
    void CalmAll();
    void Jump(GridPoint cell);
    void Light(GridPoint cell);
    void Reveal(int action);
    void CallHunter();

    DiceBoard& board;
    Told shown = {-1}; // nothing yet
};
