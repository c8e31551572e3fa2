// Damages save files at random. Reading them must give values or a clear error.
#include "play.h"
#include "save/kit/save_kit_entries.h"

#include <gtest/gtest.h>
#include <random>

namespace {

// Reads an entry with the type that it had before it was damaged.
using ReadAs = void (*)(const SaveKitEntry&);

struct Sample {
    std::string entry;
    ReadAs read;
};

template<class Shape> Sample Of(const typename Shape::Type& value) {
    return {BuildEntry<Shape>("tag", value), [](const SaveKitEntry& entry) { ReadEntry<Shape>(entry); }};
}

List<Sample> Samples() {
    return {
        Of<SavedValue<int>>(5),
        Of<SavedValue<bool>>(true),
        Of<SavedValue<std::string>>("a text"),
        Of<SavedValue<SavedPicture>>({"png", 1, 1, 1, 0}),
        Of<SavedArray<int>>({1, 2, 3}),
        Of<SavedArray<std::string>>({"a", "", "b"}),
        Of<SavedGrid<bool>>({{true, false}, {false, true}}),
        Of<SavedGrid<std::string>>({{"a"}, {"b"}}),
        Of<SavedList<int>>({1, 2}),
        Of<SavedList<std::string>>({"a", "b"}),
        Of<SavedList<SavedPicture>>({{"a", 1, 1, 1, 0}, {"b", 0, 0, 0, 0}}),
        Of<SavedDictionary<std::string, int>>({{"a", 1}}),
    };
}

// Bytes that often cause faults in lengths and keys.
constexpr unsigned char Nasty[] = {0x00, 0x01, 0x7B, 0x7E, 0x7F, 0x80, 0xFE, 0xFF};

void Damage(std::string& bytes, std::minstd_rand& random) {
    auto place = [&] { return random() % (bytes.size() + 1); };
    auto byte = [&] { return static_cast<char>(random() % 2 ? Nasty[random() % sizeof Nasty] : random()); };
    for (int i = random() % 4; i >= 0; --i) {
        switch (random() % 5) {
        case 0: bytes.resize(place()); break;
        case 1: bytes.insert(place(), random() % 9, byte()); break;
        case 2: bytes.erase(place(), random() % 9); break;
        default:
            if (!bytes.empty()) bytes[random() % bytes.size()] = byte();
        }
    }
    if (random() % 100 == 0) std::generate(bytes.begin(), bytes.end(), byte);
}

TEST(Damaged, SaveFilesGiveValuesOrErrors) {
    List<Sample> samples = Samples();
    std::minstd_rand random(11);
    int readable = 0, errors = 0;
    for (int round = Amount(100'000, 10'000'000); round > 0; --round) {
        const Sample& sample = samples[random() % samples.size()];
        std::string bytes = samples[random() % samples.size()].entry + sample.entry;
        Damage(bytes, random);
        try {
            SaveKitEntries entries(bytes);
            if (const SaveKitEntry* entry = entries.Find("tag")) sample.read(*entry);
            ++readable;
            entries.Put(sample.entry);
            ASSERT_EQ(SaveKitEntries(entries.Content()).Content(), entries.Content());
        } catch (const Failure&) {
            ++errors;
        }
    }
    EXPECT_GT(readable, errors / 20);
    EXPECT_GT(errors, readable / 20);
}

} // namespace
