// Moves from button to button with the arrow keys; Return presses the button that was reached. That button
// behaves as if the pointer were on it, until the player moves the pointer. A screen needs one cursor for
// itself and all panels that open over it (widgets/key-cursor). The cursor starts at the main button, whose
// key is Return ("submit", or "act" where Space does the same), or otherwise in the upper left corner. When a
// panel closes, it returns to where it was before.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <map>

class KitButton;

class KeyCursor : public Component {
public:
    Ref<GameObject> begin;     // set by scenes: the cursor starts at its first button
    bool onPanelsOnly = false; // the screen itself has other uses for the arrows

    static Ref<KitButton> Button(); // null while the pointer is used

    // Moves to a button that was pressed by its own key, so that Return presses it again. Ignored after a
    // click.
    static void FollowTo(const Ref<GameObject>& button);

    // For lists. RowReached() returns the index of the row that the arrows have reached, -1: none. Call
    // GoOnFrom() after a row was chosen in another way: the arrows continue from there.
    static int RowReached(const List<Ref<GameObject>>& rows);
    static void GoOnFrom(const Ref<GameObject>& row) { reached = row; }

    void Awake() override;
    void Update() override;
    void OnDisable() override { Leave(); }

private:
    void FollowButton();
    void MakeWay();
    void HearKeys();
    Ref<KitButton> InPlaceOfTheLost() const;
    Ref<KitButton> First() const;
    void Move(Vector2 direction);
    void Reach(const Ref<KitButton>& next);
    void PutMark();
    void Leave();

    static inline Ref<KeyCursor> inUse;    // null while the pointer is used
    static inline Ref<GameObject> reached; // a row or widget that was not chosen by arrows
    Ref<GameObject> mark;
    Ref<KitButton> button, cameFrom;
    Vector2 cameBy;             // direction of the last arrow
    std::map<int, Rect> places; // of the last button reached, by the number of its panel
    Vector2 pointer;            // its position when the keys took over
    int panel = 0;              // number of the panel on top
    // The frame in which the button disappeared or the top panel changed. Negative: the cursor has moved on.
    int lostFrame = -1;
    float lostAt = 0;
};
