// The demonstrations: each can be reached, used by anybody in any way, and left.
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "scene/log/log_viewer_overlay.h"
#include "screens/taps.h"

namespace {

class Demonstration : public testing::TestWithParam<const char*> {};

INSTANTIATE_TEST_SUITE_P(All, Demonstration,
                         testing::Values("TweenDemo", "TweenField", "SkyDemo", "SmallThings", "DiceDemo",
                                         "WalkDemo", "FormDemo", "LogDemo"));

TEST_P(Demonstration, BearsWhateverIsDoneToIt) {
    const std::string scene = GetParam();
    Play play("Demos");
    if (scene == "LogDemo") play.ExpectFailures(); // it writes errors
    Log::SetQuiet(scene == "LogDemo");
    const Log::Listener listener([](const std::string& text, const std::string& where, LogKind kind) {
        EXPECT_NE(kind, LogKind::Exception) << where << ": " << text;
    });
    Tap(play, scene + "Button");
    ASSERT_EQ(CurrentScene(), scene);

    RandomSource random(std::hash<std::string>()(scene));
    const auto place = [&] { return ToText(random.Below(960)) + " " + ToText(random.Below(640)); };
    constexpr const char* Keys[] = {"Up", "Left", "Right", "Space", "Return", "Left Shift", "Tab", "Down"};
    const int last = Time::FrameNumber() + Amount(300, 10000);
    while (Time::FrameNumber() < last) {
        const int what = random.Below(10);
        if (what < 4)
            play.Do("tap " + place());
        else if (what < 6)
            play.Do("press " + place() + "\nmove " + place() + "\nmove " + place() + "\nrelease");
        else if (what < 8)
            play.Do(std::string("keydown ") + Keys[random.Below(8)]);
        else if (what < 9)
            play.Do(std::string("keyup ") + Keys[random.Below(8)]);
        else
            play.Do(random.Below(2) ? "wheel 1" : "wheel -1\ntype Ab");
        play.Frames(random.Below(12));
        if (CurrentScene() != scene || IsSceneLoading()) play.Open(scene);
        const Ref<LogViewerOverlay> viewer = FindComponent<LogViewerOverlay>();
        if (viewer && !viewer->IsVisible()) viewer->Show();
        ASSERT_FALSE(play.HasEnded());
    }
    for (const char* key : Keys) play.Do(std::string("keyup ") + key);

    if (const Ref<LogViewerOverlay> viewer = FindComponent<LogViewerOverlay>()) viewer->Hide();
    play.Open(scene);
    play.Do("key Escape\nwait 5");
    EXPECT_EQ(CurrentScene(), "Demos");
    Log::SetQuiet(false);
}

} // namespace
