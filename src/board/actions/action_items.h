// The buttons of actions and abilities, and what is seen of them. Also what scrolls and strangers bring upon
// the hero.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class DiceBoard;
class GameObject;
class KitSprite;
class KitTextLabel;
struct ActionUsed;
struct EventApplied;
struct MonsterTransformed;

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
    void ApplyEvent(int event); // 21 to 30
    void Show(const ActionUsed& used);
    void Show(const MonsterTransformed& masked);
    void Show(const EventApplied& befallen);
    void Update();

private:
    // What the buttons tell.
    using Told = Array<int, 22>;
    Told Now() const;
    void Refresh();
    void Light(GridPoint cell);
    void Reveal(int action);

    DiceBoard& board;
    Told shown = {-1};      // nothing yet
    bool slotReady = false; // one press readies what he has found, the next uses it
};
