// What there is to hear, by name: categories with a volume, in them the items that the game asks for, each
// with one or more variants. assets/sounds/catalogue.yaml holds it.
#pragma once

#include "engine/base/random.h"
#include "engine/objects/prefab.h"
#include "engine/sound/audio_clip.h"

struct SoundVariant {
    Ref<AudioClip> clip;
    std::string referencedItem; // plays this item instead of a clip
    float weight = 1;           // its chance among the variants
    float volume = 1, pitchSemitones = 0, pan = 0, delay = 0;
    // Drawn anew each time: up to so much more or less, the delay only more.
    float randomVolume = 0, randomPitchSemitones = 0, randomDelay = 0;
    bool randomStartPosition = false;
    float clipStartTime = 0, clipEndTime = 0; // plays this part of the clip only; an end of 0 means all
    float fadeIn = 0, fadeOut = 0;

    bool IsValid() const { return clip || !referencedItem.empty(); }
};

// Which of several variants one play sounds. RandomNoRepeat never takes the same twice in a row.
enum class VariantPickMode {
    None,
    WeightedRandom,
    RandomNoRepeat,
    Cycle,
    CycleFromRandomStart,
    AllTogether,
    TwoTogether
};

struct SoundItem {
    std::string name;
    List<SoundVariant> variants; // none in the file: the clip that is named like the item
    VariantPickMode pickMode = VariantPickMode::RandomNoRepeat;
    float volume = 1, delay = 0;
    bool loop = false;
    bool sceneBound = true;   // false: it plays on when the scene changes
    float minInterval = 0.1f; // seconds between two plays; what comes sooner is left out
    int maxInstances = 0;     // so many at once, then the oldest fades; 0 means any number

    int lastPickIndex = -1;
    double lastPlayedAt = -1;
    bool starting = false; // while its variants start, to notice items that refer to one another in a circle

    // The places of the variants that the next play sounds.
    List<int> ChooseVariants(RandomSource& random);

private:
    int ChooseByWeight(RandomSource& random, bool repeatAllowed) const;
};

struct SoundCategory {
    std::string name;
    float volume = 1;
    Ref<Prefab> soundObjectPrefab; // the controller's own when missing
    List<SoundItem> items;
};

namespace SoundCatalogue {
// A fresh copy of what the file says. Throws AssetError.
List<SoundCategory> Load();
bool Has(const std::string& item);
} // namespace SoundCatalogue
