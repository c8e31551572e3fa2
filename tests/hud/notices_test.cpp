/*
 * Checks in what order notices come into sight on the status panel and how long they stay. News
 * given by TellNews waits its turn, while ShowNotice puts an answer in sight at once. The tests
 * then run the game frame by frame and count until a notice is gone.
 */
#include "board/board_play.h"
#include "hud/panel/status_panel.h"
#include "ui/panels.h"

namespace {

class NoticesTest : public BoardPlay {
protected:
    void SetUp() override { Open({"@.."}); }
    StatusPanel& Panel() const { return *StatusPanel::Instance; }
    bool Sees(const char* notice) const { return Panel().IsInSight(notice); }
    // Until it goes; at most a minute.
    int FramesInSight(const char* notice) {
        // Counting also moves the game on, so the notice is gone on return unless the limit was
        // reached. One that is not in sight gives 0.
        int frames = 0;
        for (; Sees(notice) && frames < 3600; ++frames) play.Frames(1);
        return frames;
    }
};
constexpr const char *awake = "hud/alarm-notice", *world = "hud/new-world-notice",
                     *noWay = "hud/no-way-notice", *told = "hud/action-told-notice";

TEST_F(NoticesTest, EachNewsIsReadInTurnAndAnAnswerAtOnce) {
    Panel().TellNews(awake);
    Panel().TellNews(world);
    EXPECT_TRUE(Sees(awake));
    play.Frames(30);
    Panel().ShowNotice(noWay);
    EXPECT_TRUE(Sees(noWay));
    EXPECT_FALSE(Sees(awake));
    // The answer pushed awake aside after 30 frames, yet awake returns and must again stay for
    // more than 90.
    for (const char* each : {noWay, awake, world}) {
        EXPECT_GT(FramesInSight(each), 90) << each;
        play.Frames(30); // it fades out
    }
    EXPECT_FALSE(Panel().notices.IsAnyInSight());
}

TEST_F(NoticesTest, LongTextsStayLongerAndNoTimePassesBehindAPanel) {
    Panel().ShowNotice(told, "Jump");
    const int brief = FramesInSight(told);
    const std::string words = "Jump: to any open cell that you can see, over walls, water and monsters";
    Panel().ShowNotice(told, words);
    const int full = FramesInSight(told);
    EXPECT_GT(full, brief + 120);

    Panel().ShowNotice(told, words);
    play.Frames(60);
    play.Do("key Escape\nwait 900");
    ASSERT_TRUE(Panels::AnyOpen());
    EXPECT_FALSE(Sees(told));
    Panel().ShowNotice(noWay); // an answer in the panel
    EXPECT_TRUE(Sees(noWay));
    Panel().ShowNotice(told, words);
    play.Frames(60);
    play.Do("key Escape\nwait 2");
    // The notice had 60 frames in sight, so about full - 60 are left; the wait of 900 with the
    // panel open must not count.
    EXPECT_NEAR(FramesInSight(told), full - 60, 5);
}

TEST_F(NoticesTest, GoesAsSoonAsItIsNoLongerTrue) {
    bool isTrue = true;
    Panel().ShowNotice(noWay, "", [&] { return isTrue; });
    Panel().TellNews(awake, "", [&] { return isTrue; });
    Panel().TellNews(world);
    play.Frames(10);
    EXPECT_TRUE(Sees(noWay));
    // Both noWay, in sight, and awake, still waiting, depend on isTrue. Both are dropped, so world
    // comes next although it was told last.
    isTrue = false;
    play.Frames(2);
    EXPECT_TRUE(Sees(world));
}

} // namespace
