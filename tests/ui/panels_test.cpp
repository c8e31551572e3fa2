#include "ui/panels.h"

#include "engine/drawing/label.h"
#include "engine/input/input_events.h"
#include "play.h"
#include "screens/taps.h"

namespace {

TEST(PanelStack, EscapeClosesPanelsFromTheTopAndTheScreenReturnsLast) {
    Play play("MainMenu");
    const Ref<GameObject> menu = play.Object("Menu");
    const Ref<GameObject> list = CreateObject("List"), filter = CreateObject("Filter"),
                          question = CreateObject("Question"), whole = CreateObject("Whole");
    filter->transform.SetParent(list);
    int closed = 0;
    for (const Ref<GameObject>& each : {whole, list, filter}) {
        Panels::Open({.object = each, .closes = [&] { ++closed; }});
    }
    Panels::Open({.owner = list}); // drawn by the list's own object
    EXPECT_FALSE(menu->IsActive() || whole->IsActive());
    EXPECT_TRUE(filter->IsActive()) << "a panel drawn by the list's own object leaves its filter in sight";
    Panels::Open({.object = question});
    EXPECT_FALSE(list->IsActive());

    play.Do("key Escape\nwait 5\nkey Escape\nwait 5");
    EXPECT_TRUE(filter->IsActive());
    EXPECT_EQ(closed, 0);
    play.Do("keydown Escape\nwait 30\nkeyup Escape");
    EXPECT_EQ(closed, 1) << "one press closes only one panel";
    EXPECT_TRUE(list->IsActive());
    DestroyNow(list);
    EXPECT_TRUE(Panels::AnyOpen());
    play.Frames(1);
    EXPECT_TRUE(whole->IsActive());
    EXPECT_FALSE(menu->IsActive());
    play.Do("key Escape\nwait 5");
    EXPECT_TRUE(menu->IsActive());
    EXPECT_FALSE(Panels::AnyOpen());
}

TEST(PanelStack, TheFirstPageFollowsTheLast) {
    Play play("MainMenu");
    const auto page = [&] { return play.Object("PageNumber")->GetComponent<KitTextLabel>()->GetText(); };
    Tap(play, "HelpButton");
    EXPECT_EQ(page(), "1 of 5");
    play.Do("key Left\nwait 25");
    EXPECT_EQ(page(), "5 of 5");
    Tap(play, "HelpNext");
    EXPECT_EQ(page(), "1 of 5");
    Tap(play, "HelpClose");
    EXPECT_FALSE(Panels::AnyOpen());
}

// The menu after a defeat opens when its announcement has been shown for a while.
TEST(PanelStack, APanelAfterALongWaitAcceptsPressesAtOnce) {
    Play play("MainMenu");
    Panels::Open({.owner = CreateObject("Announcement"), .stays = true});
    play.Frames(200);
    for (const bool stillTaps : {false, true}) {
        if (stillTaps) play.Do("tap 5 5");
        Panels::Open({.object = CreateObject("EndMenu"), .stays = true});
        play.Frames(25);
        EXPECT_EQ(InputEvents::IsTooSoon(), stillTaps);
        Panels::Close();
    }
}

TEST(PanelStack, OnlyTheUppermostPanelReceivesKeys) {
    Play play("PuzzleMap"); // a screen that Escape would leave
    const Ref<GameObject> end = CreateObject("End");
    Panels::Open({.object = end, .stays = true});
    play.Do("key Escape\nwait 40");
    EXPECT_TRUE(Panels::AnyOpen());
    EXPECT_EQ(CurrentScene(), "PuzzleMap");
    Panels::Close();
    play.Do("key Escape\nwait 40");
    EXPECT_EQ(CurrentScene(), "MainMenu");
}

} // namespace
