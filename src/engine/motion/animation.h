// Plays clips of assets/clips.yaml on an object: the spin of a teleport, a popup that rises and fades.
//
//   objects:
//     rise:
//       then: remove            # or repeat; left out, the object is as before
//       keys:                   # seconds; between two keys everything changes evenly
//         - {at: 0, alpha: 1}
//         - {at: 1, alpha: 0, move: [0, 24]}
//
// move is added to the place and turn (degrees about z, or [x, y, z]) to the rotation; scale (one number or
// three) and alpha multiply, alpha that of everything below the object too. What a clip does not name stays
// as it is, and code may move the object meanwhile.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/displacement.h"

#include <memory>
#include <string>

struct ObjectClip;

class Animation : public Component {
public:
    std::string clip; // plays by itself whenever the object is shown; empty: none
    float speed = 1;  // of whatever clip runs; below 0 it runs backwards, from its end

    // From its beginning, in place of the running clip. An unknown name is an error in the log.
    void Play(const std::string& name);
    void Stop(); // the object is as before
    bool IsPlaying() const { return playing != nullptr; }

    void OnEnable() override;
    void OnDisable() override { Stop(); }

    static void AdvanceAll(); // called by the engine

private:
    void Advance();
    void Show();
    void Fade(float alpha);

    const ObjectClip* playing = nullptr;
    float age = 0;
    std::unique_ptr<Displacement> displacement;
};

namespace ObjectClips {
bool Exists(const std::string& name);
// Reads them all and adds a line for each mistake; returns their number.
int Check(List<std::string>& mistakes);
} // namespace ObjectClips
