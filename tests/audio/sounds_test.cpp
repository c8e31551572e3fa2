// Checks the sounds and the music of the game: each name in use exists, loops have no gap, and mistakes in
// scores are reported.
#include "audio/chord.h"
#include "audio/music_score.h"
#include "audio/sound_catalogue.h"
#include "audio/sound_clips.h"
#include "project_folder.h"

#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

namespace {

struct : Links {
    Ref<GameObject> Find(const std::string&) override { return nullptr; }
} noObjects;

std::set<std::string> CatalogueNames() {
    Resources::SetFolder(PROJECT_FOLDER "/assets");
    std::set<std::string> names;
    for (const SoundCategory& category : SoundCatalogue::Load()) {
        for (const SoundItem& item : category.items) names.insert(item.name);
    }
    return names;
}

Score ReadScore(const std::string& text) {
    Score score;
    ReadValue<Score>(DataNode::ReadText(text, "test"))(&score, noObjects);
    return score;
}

TEST(SoundNames, EachNameThatTheGameUsesIsInTheCatalogue) {
    std::set<std::string> names = CatalogueNames();
    auto isKnown = [&](const std::string& name, bool isBeginning) {
        auto found = names.lower_bound(name);
        return found != names.end() && (isBeginning ? found->rfind(name, 0) == 0 : *found == name);
    };
    // All names in a call, or only their beginning when something is added: Play("hero-attack-" + number).
    const std::regex call(R"((AudioKit::Play\w*|OpenPopup)\([^;]*;)"),
        literal(R"x("([a-z][a-z0-9-]*)"( \+)?)x"), field(R"((?:sound|sounds|music): ([a-z][a-z0-9-]*))");
    const auto checkAll = [&](const std::string& text, const std::regex& names, const std::string& place) {
        for (std::sregex_iterator found(text.begin(), text.end(), names), end; found != end; ++found) {
            EXPECT_TRUE(isKnown(found->str(1), found->size() > 2 && found->length(2) > 0))
                << place << found->str(1);
        }
    };
    for (const std::string folder : {"/src", "/assets/scenes", "/assets/prefabs"}) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(PROJECT_FOLDER + folder)) {
            if (!file.is_regular_file()) continue;
            const std::string place = file.path().string() + ": ";
            std::ifstream stream(file.path());
            const std::string text((std::istreambuf_iterator<char>(stream)), {});
            if (folder != "/src") checkAll(text, field, place);
            for (std::sregex_iterator found(text.begin(), text.end(), call), end;
                 folder == "/src" && found != end; ++found) {
                checkAll(found->str(), literal, place);
            }
        }
    }
    // Names that the code makes from a beginning and a number.
    struct Family {
        const char* beginning;
        int first, last;
    };
    for (Family family : {Family{"hero-attack-", 0, 4},
                          {"monster-cry-", 0, 10},
                          {"music-world-", 1, 5},
                          {"hero-hurt-", 1, 2},
                          {"hero-startled-", 1, 2},
                          {"hero-fall-", 1, 2},
                          {"hero-cheer-", 1, 2}}) {
        for (int i = family.first; i <= family.last; ++i) {
            EXPECT_TRUE(isKnown(family.beginning + std::to_string(i), false)) << family.beginning << i;
        }
    }
}

TEST(SoundClipsTest, EverySoundIsLoudEnoughAndDoesNotClick) {
    for (const std::string& name : CatalogueNames()) {
        if (name.rfind("music", 0) == 0) continue;
        AudioClip::Samples samples = Resources::Load<AudioClip>(name)->Make();
        int loudest = 0;
        for (int value : samples.values) loudest = std::max(loudest, std::abs(value));
        EXPECT_GT(loudest, 3000) << name;
        EXPECT_LT(loudest, 32000) << name;
        EXPECT_LT(std::abs(samples.values.front()), 1500) << name << " begins with a click";
        EXPECT_LT(std::abs(samples.values.back()), 100) << name << " ends with a click";
    }
}

TEST(MusicTest, ALoopContinuesWithoutAJumpInTheSound) {
    Score score = ReadScore("{tempo: 120, parts: [{name: a, instrument: i, room: 0.3}], form: [x], "
                            "sections: {x: {chords: C | G, a: c4 - e4 g4 | d4 . b3 -}}}");
    Layer layer;
    layer.length = 0.8f;
    StereoSound sound = Music::Perform(score, {{"i", {{layer}}}});
    auto length = static_cast<std::size_t>(4 * Waves::Rate);
    std::size_t jump = sound.Size() - 1;
    float loudest = 0, difference = 0;
    for (std::size_t i = 0; i < 1000; ++i) {
        loudest = std::max(loudest, std::fabs(sound.left[jump - i]));
        difference = std::max(difference, std::fabs(sound.left[jump - i] - sound.left[jump - i - length]));
    }
    EXPECT_LT(difference, loudest / 500);
}

// The last bar leads to the next track.
TEST(MusicTest, NoPieceEndsWithSilence) {
    for (const auto& file : std::filesystem::directory_iterator(PROJECT_FOLDER "/assets/sounds/music")) {
        for (const auto& [name, node] : DataNode::ReadFile(file.path()).entries) {
            Score score;
            ReadValue<Score>(node)(&score, noObjects);
            float lastBeat = 0;
            for (const ScoreNote& note : Music::NotesOf(score))
                lastBeat = std::max(lastBeat, note.beat + note.beats);
            EXPECT_LT((Music::BeatsOf(score) - lastBeat) * 60 / score.tempo, 1) << name;
        }
    }
}

TEST(MusicTest, WordsOfAScoreBecomeNotes) {
    Score score = ReadScore("{parts: [{name: a, from: c3}], form: [x, x], "
                            "sections: {x: {chords: Am/C | F G, a: \"1 5' - . | + 0,!\"}}}");
    std::vector<std::string> notes;
    for (const ScoreNote& note : Music::NotesOf(score)) {
        notes.push_back(std::to_string(static_cast<int>(note.key)) + " at " +
                        std::to_string(note.beat).substr(0, 3) + " for " +
                        std::to_string(note.beats).substr(0, 3));
    }
    notes.resize(6);
    EXPECT_EQ(notes,
              (std::vector<std::string>{"57 at 0.0 for 1.0", "76 at 1.0 for 2.0", "53 at 4.0 for 2.0",
                                        "57 at 4.0 for 2.0", "48 at 4.0 for 2.0", "43 at 6.0 for 2.0"}));
}

TEST(MusicTest, MistakesInAScoreAreReported) {
    for (std::string line : {"chords: H, a: c4", "chords: C, a: x4", "chords: Cmaj8, a: c4",
                             "chords: C | , a: c4", "chords: C, b: c4"}) {
        Score score =
            ReadScore("{parts: [{name: a, instrument: i}], form: [x], sections: {x: {" + line + "}}}");
        EXPECT_THROW(Music::Check(score, {{"i", {}}}), AssetError) << line;
    }
}

} // namespace
