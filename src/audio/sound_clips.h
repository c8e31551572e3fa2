// The clips of the game by name, each made from its recipe or score.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/resources.h"
#include "engine/sound/audio_clip.h"

template<> Ref<AudioClip> Resources::Load<AudioClip>(const std::string& name);

namespace SoundClips {
// Starts to make all short sounds in the background. Music is made when it is first played.
void Prepare();
List<std::string> Names();
} // namespace SoundClips
