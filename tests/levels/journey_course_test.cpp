// The levels of the journey and the tale between them.
#include "engine/base/files.h"
#include "engine/pictures/pictures.h"
#include "levels/level_filler.h"
#include "levels/level_walk.h"
#include "levels/story_packs.h"

namespace {

constexpr int levelCount = 10;
const std::string assets = PROJECT_FOLDER "/assets/", drawings = PROJECT_FOLDER "/tools/levels/journey/";

TEST(JourneyCourse, NothingIsLockedAway) {
    for (int level = 1; level <= levelCount; ++level) {
        SCOPED_TRACE(level);
        GameState = {};
        GameState.Mode = 2;
        const std::string text = Files::Read(assets + "levels/journey/level-" + ToText(level) + ".txt");
        const LevelDrawing drawing = LevelDrawing::Read(Files::Read(drawings + ToText(level) + ".txt"));
        EXPECT_TRUE(Filled(drawing).LevelText() == text) << "run build/play/levels write journey/" << level;
        LevelData.OpenFromText(text);
        LevelData.ResetCellFlags();
        ExpectNothingLockedAway(Walk(false).FindsBook());
    }
}

TEST(JourneyCourse, StoriesAreWhatTheTaleSays) {
    const std::map<int, std::string> packs = StoryPacks(Files::Read(drawings + "stories.txt"));
    for (const auto& [level, pack] : packs) {
        EXPECT_TRUE(Files::Read(assets + "packs/" + ToText(level) + ".txt") == pack)
            << "run build/play/levels stories";
    }
}

} // namespace
