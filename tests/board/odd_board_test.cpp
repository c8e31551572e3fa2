// A saved board may contain any numbers. The game corrects those that make no sense.
#include "board/board_play.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "save/game_data.h"
#include "save/kept.h"
#include "save/kit/save_kit.h"
#include "save/progress_store.h"
#include "save/saved_tables.h"

namespace {

constexpr const char* boardFile = "puzzle.board";

class OddBoard : public BoardPlay {
protected:
    OddBoard() {
        ToOpen.recordName = "level-3";
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-3");
        play.Open("PuzzleBoard");
        play.Frames(65);
        EXPECT_TRUE(KeepBoard(Modes::Puzzle));
        sound = SaveKitApi::LoadBytes(boardFile);
    }

    // The tags of all entries that hold a whole number.
    List<std::string> Numbers() const {
        List<std::string> tags;
        SaveKitEntries entries(sound);
        KeptBoard present = KeptBoard::Present();
        for (const BoardField& row : BoardFields(present)) {
            const SaveKitEntry* entry = entries.Find(row.field.tag);
            try {
                if (entry && (ReadEntry<SavedValue<int>>(*entry), true)) tags.Add(row.field.tag);
            } catch (const Failure&) {
                continue; // an entry of another type
            }
        }
        return tags;
    }

    void GoOnWith(const std::map<std::string, int>& odd, const std::string& figure = FigureSuffixB) {
        SaveKitEntries entries(sound);
        for (const auto& [tag, number] : odd) entries.Put(BuildEntry<SavedValue<int>>(tag, number));
        entries.Put(BuildEntry<SavedValue<std::string>>("HeroVoiceSuffix", figure));
        SaveKitApi::SaveBytes(entries.Content(), boardFile);
        ToOpen.start = BoardStart::AsLeft;
        play.Open("PuzzleBoard");
        play.Frames(65);
        ASSERT_TRUE(Board().mover.heroFigure);
        ASSERT_TRUE(FindObject("OptionsButton"));
        for (const char* key : {"Left", "Right", "Up", "Down", "1", "2", "3", "4", "5", "A"}) {
            play.Do(std::string("key ") + key + "\nwait 10");
        }
        EXPECT_EQ(Log::FailureCount(), 0);
    }

    std::string sound;
};

TEST_F(OddBoard, ABoardWithImpossibleNumbersGoesOn) {
    for (const auto& odd : std::vector<std::map<std::string, int>>{
             {{"HeroClass", 5}}, {{"SkillTier", 9}}, {{"HeroColumn", -1}, {"HeroRow", 500}}}) {
        GoOnWith(odd);
    }
    GoOnWith({}, "-3");
    const List<std::string> tags = Numbers();
    ASSERT_GT(tags.Count(), 40);
    RandomSource random(5);
    for (int round = Amount(5, 400); round > 0 && !HasFailure(); --round) {
        std::map<std::string, int> odd;
        while (odd.size() < 4) {
            constexpr int numbers[] = {-1, 5, 100, 1000, -1000};
            odd[tags[random.Below(tags.Count())]] = numbers[random.Below(5)];
        }
        GoOnWith(odd);
        if (!HasFailure()) continue;
        for (const auto& [tag, number] : odd) ADD_FAILURE() << tag << " = " << number;
    }
}

} // namespace
