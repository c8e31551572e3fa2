// A plain choice of the kind of board.
#pragma once

#include "engine/objects/component.h"

class SceneNavigator : public Component {
public:
    void Start() override;

    void StartModeOne();
    void StartModeTwo();
    void SelectModeThree(); // only chosen: its board is started elsewhere
    void GoBack();
};
