// The buttons of actions and abilities, and what the board shows of their effects. Also shows the events that
// scrolls and strangers cause.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"
#include "rules/actions/actions.h"

#include <optional>

class DiceBoard;
class GameObject;
class KitSprite;
class KitTextLabel;
struct ActionUsed;
struct EventApplied;
struct MonsterTransformed;

// One for each place of Actions, from Actions::Slot on.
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
    // Wards against poison and weakness, a strike against ghosts, regeneration and a longer reach: while they
    // last.
    Array<Ref<GameObject>, 5> lastingIcons;

    void Press(int place); // a place of Actions
    // Uses the armed action on this cell. False: no armed action can aim there; the tap is an ordinary one.
    bool ActAt(GridPoint cell);
    void Show(const ActionUsed& used);
    void Show(const MonsterTransformed& masked);
    void Show(const EventApplied& applied);
    void Update();

private:
    // All that the buttons show. They are redrawn when it changes.
    struct ButtonState {
        int armedPlace = Actions::Nowhere;
        bool slotReady = false;
        Array<bool, 5> lasting = {};
        Array<int, Actions::LastWorn + 1> actions = {}, charges = {}; // by place
        Array<bool, Actions::LastWorn + 1> usable = {};
        Array<std::optional<HeldItem>, 3> worn = {};

        bool operator==(const ButtonState&) const = default;
    };
    void ReadyFound(); // the first press on a found action, or says why it has no effect
    ButtonState Now() const;
    void Refresh();
    void Reveal(int action);

    DiceBoard& board;
    std::optional<ButtonState> shown; // nothing: not drawn yet
    bool slotReady = false;           // the second press on the found action uses it
};
