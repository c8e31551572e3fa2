#include "audio/hero_voice.h"

#include "audio/audio_kit.h"
#include "data/state/hero_looks.h"
#include "data/state/in_play.h"

void PlayHeroVoice(const std::string& feeling) {
    if (Ref<AudioObject> voice = AudioKit::Play(feeling + InPlay.hero.figure)) {
        voice->source->pitch =
            AudioKit::SemitonesToPitch(static_cast<float>(VoicePitch(InPlay.hero.heroClass)));
    }
}
