// Plays clips of assets/clips.yaml on the sprite of its object:
//
//   sprites:
//     alert: {pictures: [marks/alert-1, marks/alert-2], perSecond: 4, then: repeat}
//
// Without "then" the last picture stays visible.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"

#include <string>

struct SpriteClip;

class KitSpriteAnimator : public Component {
public:
    std::string clip; // plays whenever the object is shown; empty: none

    // Starts from the beginning and replaces the running clip. If the name is unknown, the log says so.
    void PlayClip(const std::string& name);
    bool IsPlaying() const { return playing != nullptr; }

    void OnEnable() override;
    void Update() override;

private:
    const SpriteClip* playing = nullptr;
    float startedAt = 0;
    int shownPicture = -1;
};

namespace SpriteClips {
bool Exists(const std::string& name);
// Reads all clips and adds a line for each mistake. Returns the number of clips.
int Check(List<std::string>& mistakes);
} // namespace SpriteClips
