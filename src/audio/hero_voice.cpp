#include "audio/hero_voice.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"

void PlayHeroVoice(const std::string& feeling) {
    if (Ref<AudioObject> voice = AudioKit::Play(feeling + InPlay.hero.figure)) {
        voice->source->pitch = AudioKit::SemitonesToPitch(static_cast<float>(Progress.voicePitch));
    }
}
