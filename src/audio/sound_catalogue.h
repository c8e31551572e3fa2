// The sounds of the game by name: categories with a volume, and in them the items that the game plays, each
// with one or more variants. Read from assets/sounds/catalogue.yaml.
#pragma once

#include "engine/base/random.h"
#include "engine/objects/prefab.h"
#include "engine/sound/audio_clip.h"

struct SoundVariant {
    Ref<AudioClip> clip;
    std::string referencedItem; // plays this item instead of a clip
    float weight = 1;           // its chance among the variants
    float volume = 1, pitchSemitones = 0, pan = 0, delay = 0;
    // Random differences at each play: up to this much more or less. The delay only gets longer.
    float randomVolume = 0, randomPitchSemitones = 0, randomDelay = 0;
    bool randomStartPosition = false;
    float clipStartTime = 0, clipEndTime = 0; // plays this part of the clip only; an end of 0 means all
    float fadeIn = 0, fadeOut = 0;

    bool IsValid() const { return clip || !referencedItem.empty(); }
};

// How a play chooses from several variants. RandomNoRepeat never takes the same one twice in a row.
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
    List<SoundVariant> variants; // none in the file: the clip with the same name as the item
    VariantPickMode pickMode = VariantPickMode::RandomNoRepeat;
    float volume = 1, delay = 0;
    bool loop = false;
    bool sceneBound = true;   // false: it plays on when the scene changes
    float minInterval = 0.1f; // seconds between two plays; earlier ones are left out
    int maxInstances = 0;     // played at the same time; with more, the oldest fades. 0: no limit

    int lastPickIndex = -1;
    double lastPlayedAt = -1;
    bool starting = false; // while its variants start, to notice items that refer to one another in a circle

    // Indices of the variants to play next.
    List<int> ChooseVariants(RandomSource& random);

private:
    int ChooseByWeight(RandomSource& random, bool repeatAllowed) const;
};

struct SoundCategory {
    std::string name;
    float volume = 1;
    Ref<Prefab> soundObjectPrefab; // null: that of the controller
    List<SoundItem> items;
};

namespace SoundCatalogue {
// A new copy of the file's content. Throws AssetError.
List<SoundCategory> Load();
bool Has(const std::string& item);
} // namespace SoundCatalogue
