// Plays clips of assets/clips.yaml on an object: the spin of a teleport, a popup that rises and fades.
//
//   objects:
//     rise:
//       seconds: 1
//       then: remove            # or repeat; left out, the object is as before
//       keys:                   # between two keys everything changes evenly
//         - {at: 0, move: [0, 0, 0], alpha: 1}
//         - {at: 1, move: [0, 24, 0], alpha: 0}
//
// move is added to the place, turn (degrees) to the rotation, scale and alpha multiply. A clip leaves alone
// what it does not name, and code may move the object meanwhile.
#pragma once

#include "engine/component.h"
#include "engine/displacement.h"

#include <memory>
#include <string>

struct ClipPlan;

class Animation : public Component {
public:
    std::string clip; // plays by itself whenever the object is shown; empty: none

    // From its beginning; a clip that is still playing ends. An unknown name is an error in the log.
    void Play(const std::string& name);
    void Stop(); // the object is as before
    bool IsPlaying() const { return plan != nullptr; }

    void OnEnable() override;
    void Update() override;
    void OnDisable() override;

private:
    void Show();
    const ClipPlan* plan = nullptr;
    float seconds = 0;
    std::unique_ptr<Displacement> displacement;
};
