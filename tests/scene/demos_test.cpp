// Opens each demonstration, uses it at random and leaves it.
#include "data/state/board_to_open.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "scene/demos/form_controls.h"
#include "scene/log/log_viewer_overlay.h"
#include "screens/taps.h"

namespace {

class Demonstration : public testing::TestWithParam<const char*> {};

INSTANTIATE_TEST_SUITE_P(All, Demonstration,
                         testing::Values("TweenDemo", "TweenField", "SkyDemo", "SmallThings", "DiceDemo",
                                         "WalkDemo", "FormDemo", "LogDemo"));

TEST_P(Demonstration, AnyInputIsHandled) {
    const std::string scene = GetParam();
    Play play("Demos");
    if (scene == "LogDemo") play.ExpectFailures(); // this one writes errors on purpose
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

class FieldHost : public Component {
public:
    FocusGui field;
    int commits = 0;
    void OnGui() override {
        const Gui::Window window({380, 280, 240, 80}, "");
        commits += field.Field({20, 20, 200, 34});
    }
};

TEST(FormDemo, ATextCountsAfterReturnAndEscapeRestoresTheOldOne) {
    Play play("Example");
    const Ref<FieldHost> host = CreateObject("Host")->AddComponent<FieldHost>();
    play.Frames(2);
    play.Do("tap 450 315\ntype Ada");
    EXPECT_EQ(host->commits, 0);
    play.Do("key Return\nwait 3");
    EXPECT_EQ(host->commits, 1);
    play.Do("tap 450 315\nwait 30\ntap 450 315\ntype  Byron\nwait 2");
    EXPECT_EQ(host->field.Value(), "Ada Byron");
    play.Do("key Escape\nwait 1");
    EXPECT_EQ(host->field.Value(), "Ada");
    EXPECT_EQ(host->commits, 1);
}

TEST(FormDemo, ChoosingAFileSetsTheNameOfTheBoard) {
    Play play("FormDemo");
    Files::Replace(play.DataFolder() + "/saved/puzzle-boards/The well.saved", "");
    Files::Replace(play.DataFolder() + "/saved/puzzle-boards/A note.txt", "");
    const std::string opens = "tap 660 530\nwait 3\n", buttonOpen = "wait 2\ntap 710 536\nwait 3";
    play.Do(opens + "tap 300 175\n" + buttonOpen); // the note is not in the list, so this chooses nothing
    EXPECT_NE(ToOpen.recordName, "A note");
    play.Do("tap 300 145\n" + buttonOpen);
    EXPECT_EQ(ToOpen.recordName, "The well");
    play.Do(opens + "key Escape\nwait 5"); // closes only the list
    EXPECT_EQ(CurrentScene(), "FormDemo");
}

} // namespace
