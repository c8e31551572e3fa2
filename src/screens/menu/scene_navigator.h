// A plain choice of the kind of board.
#pragma once

#include "engine/objects/component.h"

class SceneNavigator : public Component {
public:
    void Start() override;

    void StartPuzzles();
    void StartJourney();
    void ChooseQuest(); // only chosen: its board is started elsewhere
    void GoBack();
};
