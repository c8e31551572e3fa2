// Plays clips of assets/clips.yaml on an object: the spin of a teleport, a popup that rises and fades.
//
//   objects:
//     rise:
//       then: remove            # or repeat; without it the object is restored
//       keys:                   # seconds; between two keys everything changes evenly
//         - {at: 0, alpha: 1}
//         - {at: 1, alpha: 0, move: [0, 24]}
//
// move is added to the place and turn (degrees about z, or [x, y, z]) to the rotation; scale (one number or
// three) and alpha multiply the object's own, alpha also that of its children. A clip changes only what it
// names, and code can move the object at the same time.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/displacement.h"

#include <memory>
#include <string>

struct ObjectClip;

class Animation : public Component {
public:
    std::string clip; // plays whenever the object is shown; empty: none
    float speed = 1;  // for all clips; below 0: backwards, starting at the end

    // Starts from the beginning and replaces the running clip. If the name is unknown, the log says so.
    void Play(const std::string& name);
    void Stop(); // restores the object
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
// Reads all clips and adds a line for each mistake. Returns the number of clips.
int Check(List<std::string>& mistakes);
} // namespace ObjectClips
