// The arrow keys lead from button to button, and Return presses the one that they have reached. To the button
// it is as if the pointer rested on it; whoever moves the pointer has the pointer back. There is one for a
// whole screen and all panels that open over it (widgets/key-cursor). It begins at the main button, which has
// the key "submit", else in the upper left corner; who comes back from a panel is where he was before.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"

#include <map>

class KitButton;

class KeyCursor : public Component {
public:
    Ref<GameObject> begin;     // set by scenes whose arrows begin on it, at its first button
    bool onPanelsOnly = false; // the screen itself has other uses for the arrows

    static Ref<KitButton> Button(); // null while the pointer is used

    // That was perhaps chosen by its own key: then Return presses the same one again.
    static void FollowTo(const Ref<GameObject>& button);

    // For lists. The place of the row that the arrows have reached, -1 for none; and the one that was chosen
    // otherwise: from there they go on.
    static int RowReached(const List<Ref<GameObject>>& rows);
    static void GoOnFrom(const Ref<GameObject>& row) { chosenRow = row; }

    void Awake() override;
    void Update() override;
    void OnDisable() override { Leave(); }

private:
    void FollowButton();
    void HearKeys();
    Ref<KitButton> InPlaceOfTheLost() const;
    Ref<KitButton> First() const;
    void Move(Vector2 direction);
    void Reach(const Ref<KitButton>& next);
    void PutMark();
    void Leave();

    static inline Ref<KeyCursor> inUse; // not the pointer
    static inline Ref<GameObject> chosenRow;
    Ref<GameObject> mark;
    Ref<KitButton> button, cameFrom;
    Vector2 cameBy;             // the arrow
    std::map<int, Rect> places; // that it has reached, by the number of the panel
    Vector2 pointer;            // when the keys took over
    int panel = 0;              // the number of the one on top
    int lostFrame = -1;         // the button went away, or another panel came on top
};
