#include "board/drawn_level.h"
#include "data/state/game_state.h"
#include "screens/campaign/campaign_draft.h"

#include <gtest/gtest.h>

namespace {

std::string BoardCalled(const std::string& name) {
    GameState = {};
    InPlay.level.title = name;
    OpenDrawnLevel({"@m"}, {{'m', "blob 1"}});
    return ToOpen.levelText;
}

TEST(CampaignDraft, AStoryMovesTogetherWithItsBoard) {
    CampaignDraft draft;
    for (const char* name : {"First", "Second", "Third"}) {
        draft.AddBoard(BoardCalled(name));
        draft.ChosenChapter().story.pages.Add({"", "", name});
    }
    const auto order = [&] {
        std::string text;
        for (const CampaignDraft::Chapter& chapter : draft.chapters) {
            EXPECT_EQ(chapter.story.pages[0].text, chapter.shown.title);
            text += chapter.shown.title + " ";
        }
        return text + "- " + draft.ChosenChapter().shown.title;
    };
    draft.MoveBoard(-1);
    EXPECT_EQ(order(), "First Third Second - Third");
    draft.RemoveBoard();
    EXPECT_EQ(order(), "First Second - Second");

    draft.ExchangeBoard(BoardCalled("Other"));
    EXPECT_EQ(draft.chapters[1].shown.title, "Other");
    EXPECT_EQ(draft.chapters[1].story.pages[0].text, "Second");
    EXPECT_THROW(draft.ExchangeBoard("no board"), BadLevelText);
    EXPECT_EQ(draft.chapters[1].shown.title, "Other");
}

} // namespace
