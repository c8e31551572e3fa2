// The levels of the first course as a plain grid of numbers.
#pragma once

#include "engine/component.h"
#include "engine/prefab.h"
#include "engine/texture.h"

class SetZeroLevelGrid : public Component {
public:
    // Set by scenes, besides an object "SlotN" where the button of level N is to stand.
    Ref<Prefab> unlockedButtonPrefab, lockedButtonPrefab;
    Ref<Texture2D> cursorTexture;

    void Start() override;

    void LaunchLevel(int level);
    void ReplayLastLevel();
    void GoBack();

private:
    void BuildLevelButtons();
};
