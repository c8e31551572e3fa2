// The levels of a course as a plain grid of numbers.
#pragma once

#include "engine/drawing/texture.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"

class PuzzleLevelGrid : public Component {
public:
    int course = 0; // one of Courses; scenes set 1 for both courses of the journey

    // Set by scenes, besides an object "SlotN" where the button of level N is to stand.
    Ref<Prefab> unlockedButtonPrefab, lockedButtonPrefab;
    Ref<Texture2D> cursorTexture;
    Ref<GameObject> night; // over the ground, for the hard course
    Ref<GameObject> title; // shakes at the beginning; may be empty

    void Start() override;

    void PickLevel(int level);
    void LaunchLevel(int level); // starts it again, even if there is a saved board
    void ResumeLastLevel();
    void ReplayLastLevel();
    void GoBack();

private:
    void BuildLevelButtons();
};
