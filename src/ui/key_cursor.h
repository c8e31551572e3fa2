// The arrow keys lead from button to button, and Return presses the one that they have reached. To the button
// it is as if the pointer rested on it; whoever moves the pointer has the pointer back. Menus have one for
// the whole screen (widgets/key-cursor), which leaves alone the arrows that a button has as its own key;
// panels with many buttons on a board have their own.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <optional>

class KitButton;

class KeyCursor : public Component {
public:
    // Set by scenes.
    bool everywhere =
        false;             // all buttons in sight, also of the panels that open; else those below its object
    Ref<GameObject> begin; // the first arrow leads to the button nearest to it
    Ref<GameObject> mark;  // is shown behind the button; else its child "KeyMark"

    static Ref<KitButton> Button(); // null while the pointer is used

    // For lists. The place of the row that the arrows have reached, -1 for none; and the one that was chosen
    // otherwise: from there they go on.
    static int RowReached(const List<Ref<GameObject>>& rows);
    static void GoOnFrom(const Ref<GameObject>& row) { chosenRow = row; }

    void Awake() override;
    void Update() override;
    void OnDisable() override { Leave(); }

private:
    List<Ref<KitButton>> Buttons() const;
    bool IsStill() const; // the pointer is
    void Move(Vector2 direction);
    void PutMark();
    void Leave();

    static inline Ref<KeyCursor> inUse;
    static inline Ref<GameObject> chosenRow;
    Ref<KitButton> button;
    std::optional<Vector2> last; // where it was
    Vector2 pointer;             // when the keys took over
};
