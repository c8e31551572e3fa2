// A simple menu with the kinds of boards.
#pragma once

#include "engine/objects/component.h"

class SceneNavigator : public Component {
public:
    void Start() override;

    void StartPuzzles();
    void StartJourney();
    void ChooseQuest(); // only selects the quest; another screen starts it
    void GoBack();
};
