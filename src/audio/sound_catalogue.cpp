/*
 * Reads the catalogue of sounds once, answers questions about it, and chooses which variants of an
 * item play. Whole keeps the one list read from the file, with a clip filled in for items that
 * name no variants; Load gives out copies of it and Has searches it. The choice depends on
 * `lastPickIndex`, which ChooseVariants updates in the caller's copy, so the kept list stays as it
 * was read.
 */
#include "audio/sound_catalogue.h"

#include "audio/sound_clips.h"
#include "engine/objects/class_table.h"
#include "engine/program/app.h"

template<> struct EnumWords<VariantPickMode> {
    static constexpr std::pair<const char*, VariantPickMode> words[] = {
        {"None", VariantPickMode::None},
        {"WeightedRandom", VariantPickMode::WeightedRandom},
        {"RandomNoRepeat", VariantPickMode::RandomNoRepeat},
        {"Cycle", VariantPickMode::Cycle},
        {"CycleFromRandomStart", VariantPickMode::CycleFromRandomStart},
        {"AllTogether", VariantPickMode::AllTogether},
        {"TwoTogether", VariantPickMode::TwoTogether}};
};

RECORD(SoundVariant)
    .field("clip", &SoundVariant::clip)
    .field("item", &SoundVariant::referencedItem)
    .field("weight", &SoundVariant::weight)
    .field("volume", &SoundVariant::volume)
    .field("pitchSemitones", &SoundVariant::pitchSemitones)
    .field("pan", &SoundVariant::pan)
    .field("delay", &SoundVariant::delay)
    .field("randomVolume", &SoundVariant::randomVolume)
    .field("randomPitchSemitones", &SoundVariant::randomPitchSemitones)
    .field("randomDelay", &SoundVariant::randomDelay)
    .field("randomStartPosition", &SoundVariant::randomStartPosition)
    .field("clipStartTime", &SoundVariant::clipStartTime)
    .field("clipEndTime", &SoundVariant::clipEndTime)
    .field("fadeIn", &SoundVariant::fadeIn)
    .field("fadeOut", &SoundVariant::fadeOut);

RECORD(SoundItem)
    .field("name", &SoundItem::name)
    .field("variants", &SoundItem::variants)
    .field("pickMode", &SoundItem::pickMode)
    .field("volume", &SoundItem::volume)
    .field("delay", &SoundItem::delay)
    .field("loop", &SoundItem::loop)
    .field("sceneBound", &SoundItem::sceneBound)
    .field("minInterval", &SoundItem::minInterval)
    .field("maxInstances", &SoundItem::maxInstances);

RECORD(SoundCategory)
    .field("name", &SoundCategory::name)
    .field("volume", &SoundCategory::volume)
    .field("soundObjectPrefab", &SoundCategory::soundObjectPrefab)
    .field("items", &SoundCategory::items);

List<int> SoundItem::ChooseVariants(RandomSource& random) {
    int count = variants.Count();
    if (count == 0) return {};
    // A single variant is chosen in every mode, even in None, and whatever its weight.
    if (count == 1) {
        lastPickIndex = 0;
        return {0};
    }
    List<int> chosen;
    switch (pickMode) {
    case VariantPickMode::None: return {};
    case VariantPickMode::AllTogether:
        for (int i = 0; i < count; ++i) chosen.Add(i);
        return chosen;
    case VariantPickMode::WeightedRandom: lastPickIndex = ChooseByWeight(random, true); break;
    // The first draw becomes `lastPickIndex`, so the second, in the case below, leaves it out and
    // takes a different variant if another valid one has a weight above 0.
    case VariantPickMode::TwoTogether:
        lastPickIndex = ChooseByWeight(random, false);
        chosen.Add(lastPickIndex);
        [[fallthrough]];
    case VariantPickMode::RandomNoRepeat: lastPickIndex = ChooseByWeight(random, false); break;
    case VariantPickMode::CycleFromRandomStart:
        // One less than the start, as the case below adds 1: with 3 variants, a draw of 2 gives 1
        // here and 2 in the end. Later plays skip the draw and just go on.
        if (lastPickIndex < 0) lastPickIndex = random.Below(count) - 1;
        [[fallthrough]];
    case VariantPickMode::Cycle: lastPickIndex = (lastPickIndex + 1) % count; break;
    }
    chosen.Add(lastPickIndex);
    return chosen;
}

int SoundItem::ChooseByWeight(RandomSource& random, bool repeatAllowed) const {
    auto weightOf = [&](int i) {
        bool allowed = variants[i].IsValid() && (repeatAllowed || i != lastPickIndex);
        return allowed ? variants[i].weight : 0;
    };
    float all = 0;
    for (int i = 0; i < variants.Count(); ++i) all += weightOf(i);
    float drawn = random.Range(0.0f, all);
    // This stands if no allowed variant has a weight above 0.
    int chosen = variants.Count() - 1;
    for (int i = 0; i < variants.Count(); ++i) {
        if (weightOf(i) <= 0) continue;
        // Remembered in case the draw equals the sum or rounding leaves a remainder: then the last
        // variant with a weight is taken.
        chosen = i;
        if (drawn < weightOf(i)) break;
        drawn -= weightOf(i);
    }
    return chosen;
}

static const List<SoundCategory>& Whole() {
    // Filled at the first call. If reading throws, the list stays unset and the next call tries
    // again.
    static const List<SoundCategory> whole = [] {
        struct : Links {
            Ref<GameObject> Find(const std::string&) override { return nullptr; }
        } noObjects;
        List<SoundCategory> categories;
        DataNode file = DataNode::ReadFile(Resources::Folder() + "/sounds/catalogue.yaml");
        ReadValue<List<SoundCategory>>(file.Get("categories"))(&categories, noObjects);
        for (SoundCategory& category : categories) {
            for (SoundItem& item : category.items) {
                if (!item.variants.empty()) continue;
                item.variants.push_back({});
                item.variants[0].clip = Resources::Load<AudioClip>(item.name);
                if (!item.variants[0].clip) file.Fail("there is no clip for the item '" + item.name + "'");
            }
        }
        return categories;
    }();
    return whole;
}

List<SoundCategory> SoundCatalogue::Load() {
    return Whole();
}

bool SoundCatalogue::Has(const std::string& item) {
    return std::ranges::any_of(Whole(), [&](const SoundCategory& category) {
        return std::ranges::find(category.items, item, &SoundItem::name) != category.items.end();
    });
}

static const bool checksSounds = App::AddCheck([](List<std::string>& mistakes) {
    int items = 0;
    Attempt(mistakes, [&] {
        // The first use of Whole reads the file and may throw, so it happens inside Attempt.
        for (const SoundCategory& category : Whole()) items += category.items.Count();
    });
    return std::to_string(items) + " sounds and pieces of music";
});
