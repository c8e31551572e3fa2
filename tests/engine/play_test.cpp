// Plays the engine's example scene.
#include "play.h"

#include "engine/base/clock.h"
#include "engine/base/folder_lock.h"
#include "engine/base/log.h"
#include "engine/controls/gui.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/label.h"
#include "engine/input/input_events.h"
#include "engine/objects/class_table.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <unistd.h>

namespace {

// A folder for the data of a game. It is deleted at the end.
struct DataFolder {
    std::string path = testing::TempDir() + "coverfell-data";
    DataFolder() { std::filesystem::remove_all(path); }
    ~DataFolder() { std::filesystem::remove_all(path); }
};

TEST(PlayExample, ASecondGameWithTheSameDataDoesNotStart) {
    DataFolder data;
    AppOptions options;
    options.data = data.path;
    Play play("Example", options);
    FolderLock second;
    EXPECT_FALSE(second.Take(data.path));
    App::Stop();
    EXPECT_TRUE(second.Take(data.path));
    Log::SetQuiet(true);
    options.headless = true;
    EXPECT_FALSE(App::Start(options));
    Log::SetQuiet(false);
}

std::string TextOf(const Play& play, const std::string& label) {
    return play.Object(label)->GetComponent<KitTextLabel>()->GetText();
}

TEST(PlayExample, SlidersSwitchesAndTextFieldsWork) {
    Play play("Example");
    auto slider = play.Object("AmountSlider")->GetComponent<KitSlider>();
    play.Do("press 200 235\nmove 263 235\nrelease");
    EXPECT_EQ(TextOf(play, "Amount"), "Speed 75 %");
    play.Do("tap 62 235"); // a tap beside the knob moves it there
    EXPECT_EQ(TextOf(play, "Amount"), "Speed 0 %");
    slider->SetValue(7); // limited to its range
    EXPECT_EQ(TextOf(play, "Amount"), "Speed 100 %");

    auto dances = play.Object("DanceSwitch")->GetComponent<KitUiItem>();
    play.Do("tap 310 285");
    EXPECT_FALSE(dances->on);
    Vector3 place = play.Object("Dancer1")->transform.Position();
    play.Frames(5);
    EXPECT_EQ(play.Object("Dancer1")->transform.Position(), place);

    play.Do("tap 200 340\ntype Ada\nkey Left\ntype m");
    EXPECT_EQ(TextOf(play, "Greeting"), "Hello, Adma!");
    auto input = play.Object("NameInput")->GetComponent<KitTextInput>();
    input->SetText("a name that is much too long");
    EXPECT_EQ(TextOf(play, "Greeting"), "Hello, a name that is m!");
    // Typing ends when the player presses elsewhere or the field is hidden.
    play.Do("tap 480 40\ntype x");
    EXPECT_FALSE(input->HasFocus());
    play.Do("tap 200 340\ntype Bo");
    EXPECT_EQ(TextOf(play, "Greeting"), "Hello, Bo!");
    input->gameObject->SetActive(false);
    EXPECT_FALSE(Input::IsTyping());
}

TEST(PlayExample, WidgetsCanBeUsedByKeysAlone) {
    Play play("Example");
    play.Do("key Tab\nkey Right\nkey Right"); // Tab goes to the slider first
    EXPECT_EQ(TextOf(play, "Amount"), "Speed 60 %");
    const auto dances = play.Object("DanceSwitch")->GetComponent<KitUiItem>();
    for (const std::string key : {"Space", "Return"}) {
        const bool before = dances->on;
        if (!dances->HasFocus()) play.Do("key Tab");
        for (int time = 0; time < 4; ++time) { // a held key is reported again and again
            InputEvents::KeyChanged(key, true);
            if (key == "Space") InputEvents::TextTyped(" ");
            play.Frames(2);
        }
        InputEvents::KeyChanged(key, false);
        EXPECT_NE(dances->on, before) << key;
    }
    play.Do("key Tab\ntype Eve\nkey Tab\nkey End");
    EXPECT_EQ(TextOf(play, "Greeting"), "Hello, Eve!");
    EXPECT_EQ(play.Object("List")->GetComponent<KitScrollableArea>()->Value(), 1);
}

class PanelOpener : public Component {
public:
    void Open(bool) { Input::SomethingOpened(); }
};
COMPONENT(PanelOpener).message("Open", &PanelOpener::Open);

TEST(PlayExample, KeysAfterOneThatOpensAPanelAreUsedUp) {
    Play play("Example");
    const Ref<GameObject> dances = play.Object("DanceSwitch");
    auto widget = dances->GetComponent<KitUiItem>();
    dances->AddComponent<PanelOpener>();
    widget->changed = {dances, "Open", {}};
    widget->Focus();
    for (const bool down : {true, false, true}) InputEvents::KeyChanged("Space", down);
    play.Frames(1);
    EXPECT_FALSE(widget->on) << "the second key of the frame has switched it back";
}

TEST(PlayExample, AListScrollsAndHiddenRowsCannotBePressed) {
    Play play("Example");
    auto list = play.Object("List")->GetComponent<KitScrollableArea>();
    EXPECT_EQ(list->ContentLength(), 1200);
    play.Do("tap 760 120");
    EXPECT_EQ(TextOf(play, "Result"), "Item 0");
    play.Do("move 760 300\nwheel -3"); // to 240 of 720
    EXPECT_NEAR(list->Value(), 1 / 3.0, 0.001);
    play.Do("tap 760 120");
    EXPECT_EQ(TextOf(play, "Result"), "Item 4");
    play.Do("tap 760 600"); // the place of the next row, outside the list
    EXPECT_EQ(TextOf(play, "Result"), "Item 4");

    // When the list grows, the visible rows stay in their place.
    list->SetContentLength(2400);
    EXPECT_NEAR(list->Value(), 240.0 / 1920, 0.001);
    list->SetContentLength(100);
    EXPECT_EQ(list->Value(), 0);

    // Moving the bar scrolls the list, and scrolling moves the bar.
    list->SetContentLength(1200);
    play.Do("press 910 100\nmove 910 600\nrelease");
    EXPECT_EQ(list->Value(), 1);
    play.Do("press 760 200\nmove 760 260\nmove 760 320\nwait 5\nrelease\nwait 60");
    EXPECT_NEAR(list->Value(), 1 - 120.0 / 720, 0.05);
    auto bar = play.Object("ListBar")->GetComponent<KitSlider>();
    EXPECT_EQ(bar->Value(), list->Value());
}

// Runs the game while the mouse moves upwards and reports its place 120 times a second.
void MoveMouse(int framesPerSecond, int reports, float from, float to) {
    double waited = 0;
    for (int report = 1; report <= reports; ++report) {
        const float part = static_cast<float>(report) / static_cast<float>(reports);
        InputEvents::PointerMoved({760, from + (to - from) * part});
        for (waited += 1.0 / 120; waited > 0; waited -= 1.0 / framesPerSecond) {
            Time::Advance(1.0 / framesPerSecond);
            InputEvents::BeginFrame();
            World::RunFrame();
        }
    }
}

TEST(PlayExample, AThrownListRollsEquallyFarAtEachFrameRate) {
    Play play("Example");
    auto list = play.Object("List")->GetComponent<KitScrollableArea>();
    list->SetContentLength(20000);
    const auto roll = [&](int framesPerSecond) {
        list->SetValue(0);
        MoveMouse(framesPerSecond, 10, 200, 200);
        InputEvents::MouseButtonChanged(MouseButton::Left, true);
        MoveMouse(framesPerSecond, 24, 200, 400);
        const float thrownAt = list->Value();
        InputEvents::MouseButtonChanged(MouseButton::Left, false);
        MoveMouse(framesPerSecond, 240, 400, 400);
        return (list->Value() - thrownAt) * list->ContentLength();
    };
    const float usual = roll(60);
    EXPECT_GT(usual, 100);
    for (const int framesPerSecond : {30, 144, 240})
        EXPECT_NEAR(roll(framesPerSecond), usual, usual / 5) << framesPerSecond;
}

TEST(PlayExample, DialogsReceiveTapsAndKeysFirst) {
    Play play("Example");
    play.Do("tap 270 440\nwait 2");
    EXPECT_TRUE(Gui::Covers({480, 320}));
    EXPECT_FALSE(Gui::Covers({100, 100}));
    play.Do("tap 330 355"); // on the dialog, with a text field of the scene below
    EXPECT_FALSE(play.Object("NameInput")->GetComponent<KitTextInput>()->HasFocus());
    play.Do("tap 480 258\ntype 1");
    EXPECT_TRUE(Input::IsTyping());
    play.Do("tap 394 423\nwait 2");
    EXPECT_FALSE(Gui::Covers({480, 320}));
    EXPECT_FALSE(Input::IsTyping());
}

TEST(PlayExample, TheSameSeedAndInputGiveTheSameGame) {
    auto played = [](std::uint64_t seed) {
        AppOptions options;
        options.seed = seed;
        Play play("Example", options);
        play.Do("wait 10\ntap 120 440\nwait 120");
        const Transform& die = play.Object("Die1")->transform;
        return std::pair(die.Position(), TextOf(play, "Result"));
    };
    auto first = played(5);
    EXPECT_EQ(played(5), first);
    EXPECT_NE(played(6), first);
}

// A dialog that a test can fill with any control.
class TestDialog : public Component {
public:
    std::function<void()> draw;
    void OnGui() override { draw(); }
};
COMPONENT(TestDialog);

TEST(Dialogs, TextsHaveAMaximumLengthAndTabAndReturnWork) {
    Play play("Example");
    std::string name = "Bo", password, note;
    int entered = 0;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({100, 100, 400, 300}, "Test");
        Gui::TextField({20, 50, 200, 30}, name, 5);
        Gui::PasswordField({20, 90, 200, 30}, password, 10);
        Gui::TextArea({20, 130, 200, 80}, note, 100);
        if (Gui::EnterPressed()) ++entered;
        for (char& letter : name) letter = static_cast<char>(std::tolower(letter));
    };
    play.Do("wait 3\ntap 300 165\ntype Peepers\nkey Tab\ntype secret\nkey Return\nkey Tab\ntype a\nkey "
            "Return\ntype b");
    EXPECT_EQ(name, "bopee");
    EXPECT_EQ(password, "secret");
    EXPECT_EQ(note, "a\nb");
    EXPECT_EQ(entered, 1);
}

TEST(Dialogs, TypingContinuesAfterAFieldWasDisabled) {
    Play play("Example");
    std::string name;
    bool waits = false;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({100, 100, 400, 300}, "Test");
        Gui::Disabled whileWaiting(waits);
        Gui::TextField({20, 50, 200, 30}, name, 9);
    };
    play.Do("wait 3\ntap 300 165\ntype Tom\nwait 2");
    waits = true;
    play.Do("wait 5\ntype x\nwait 2");
    waits = false;
    play.Do("wait 2\ntype bola\nwait 2");
    EXPECT_EQ(name, "Tombola");
}

TEST(Dialogs, TheMarkOfTheArrowsStaysWhileItsButtonIsGreyed) {
    Play play("Example");
    int sent = 0;
    bool waits = false;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({100, 100, 400, 300}, "Test");
        if (Gui::Button({20, 200, 80, 30}, "Close")) sent = -1;
        Gui::Disabled whileWaiting(waits);
        if (Gui::Button({20, 240, 80, 30}, "Send")) waits = ++sent == 1;
    };
    play.Do("wait 3\nkey Down\nkey Down\nkey Return\nwait 5\nkey Return\nwait 2");
    EXPECT_EQ(sent, 1);
    waits = false;
    play.Do("wait 2\nkey Return\nwait 2");
    EXPECT_EQ(sent, 2);
}

TEST(Dialogs, AFingerDragsAListAndPressesNoRow) {
    Play play("Example");
    int chosen = -1;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({100, 100, 400, 300}, "Test");
        Gui::ScrollView list({20, 50, 300, 200});
        for (int i = 0; i < 40; ++i) {
            if (Gui::ListRow("Row " + std::to_string(i), i == chosen) == Gui::RowClick::Chosen) chosen = i;
        }
    };
    play.Do("wait 3\nfinger 1 press 200 330");
    for (int y = 320; y >= 170; y -= 10) play.Do("finger 1 move 200 " + std::to_string(y));
    play.Do("wait 20\nfinger 1 release\nwait 60");
    EXPECT_EQ(chosen, -1);
    play.Do("finger 1 press 200 165\nwait 3\nfinger 1 release\nwait 3");
    EXPECT_GE(chosen, 4);
    EXPECT_LE(chosen, 6);
    chosen = -1;
    play.Do(
        "wait 60\nfinger 1 press 200 330\nfinger 1 move 200 290\nfinger 1 move 200 250\nfinger 1 release");
    play.Do("wait 3\nfinger 1 press 200 250\nwait 3\nfinger 1 release\nwait 60");
    EXPECT_EQ(chosen, -1) << "the press has stopped the list";
}

TEST(Dialogs, TabTakesTheMarkOfTheArrowsWithIt) {
    Play play("Example");
    std::string name, done;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({100, 100, 400, 300}, "Test");
        if (Gui::Button({20, 200, 80, 30}, "Leave")) done += "leave ";
        Gui::TextField({20, 50, 200, 30}, name, 9);
        if (Gui::EnterPressed()) done += "enter ";
    };
    play.Do("wait 3\nkey Down\nkey Return\nkey Tab\ntype Ann\nkey Return\nwait 2");
    EXPECT_EQ(name, "Ann");
    EXPECT_EQ(done, "leave enter ");
}

TEST(Dialogs, ArrowKeysMoveFromControlToControl) {
    Play play("Example");
    std::string name, note, pressed;
    int row = -1;
    bool isPointedAt = false;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({100, 50, 400, 400}, "Test");
        {
            Gui::ScrollView list({20, 50, 300, 90});
            for (int i = 0; i < 8; ++i) {
                const Gui::RowClick click = Gui::ListRow("Row", i == row);
                if (click == Gui::RowClick::Chosen) row = i;
                if (click == Gui::RowClick::Opened) pressed += "row " + std::to_string(row) + " ";
            }
        }
        Gui::TextField({20, 160, 300, 30}, name, 9);
        Gui::TextArea({20, 200, 300, 60}, note, 99);
        if (Gui::Button({20, 300, 80, 30}, "No")) pressed += "no ";
        isPointedAt = Gui::IsPointedAt();
        Gui::Disabled off;
        Gui::Button({110, 300, 80, 30}, "Off");
    };
    play.Do("wait 2\nkey Down\nkey Down\nkey Down\nkey Down\nkey Down\nkey Down\nwait 2\nkey Return");
    EXPECT_EQ(pressed, "row 5 ") << "the list scrolls to the chosen row";
    play.Do("key Down\nkey Down\nkey Down\ntype Ann\nkey Down\ntype a\nkey Return\ntype b\nkey Up\nkey Down\n"
            "key Down\nkey Return");
    EXPECT_EQ(name, "Ann");
    EXPECT_EQ(note, "a\nb") << "in a text the arrows move the cursor, and leave it only after its end";
    EXPECT_EQ(pressed, "row 5 no ");
    EXPECT_TRUE(isPointedAt) << "the chosen button looks pointed at";
    play.Do("key Up\ntype c");
    EXPECT_EQ(note, "a\nbc");
}

TEST(Dialogs, ADialogOverAnotherStaysInFront) {
    Play play("Example");
    std::string pressed;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        {
            Gui::Window below({100, 50, 600, 500}, "Below");
            if (Gui::Button({200, 200, 80, 30}, "Below")) pressed += "below ";
        }
        Gui::Window above({250, 200, 200, 200}, "Above");
        if (Gui::Button({50, 50, 80, 30}, "Above")) pressed += "above ";
    };
    play.Do("wait 3\ntap 600 500\nwait 3\ntap 340 265");
    EXPECT_EQ(pressed, "above ");
}

TEST(Dialogs, ForeignLettersAreShown) {
    Play play("Example");
    std::string name = "Жук";
    float letter = 0, unknown = 0;
    CreateObject("Dialog")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({100, 100, 400, 300}, "Test");
        Gui::TextField({20, 50, 200, 30}, name, 5);
        letter = Gui::TextWidth("Ж");
        unknown = Gui::TextWidth("?");
    };
    play.Frames(3);
    EXPECT_GT(letter, 1.3f * unknown);
}

TEST(Dialogs, AFailingDialogDoesNotStopOthers) {
    Play play("Example");
    play.ExpectFailures();
    Log::SetQuiet(true);
    int clicks = 0;
    CreateObject("Broken")->AddComponent<TestDialog>()->draw = [] {
        Gui::Window window({0, 0, 200, 200}, "Broken");
        Gui::Row row;
        Gui::Disabled off;
        Gui::ScrollView scroll({10, 10, 100, 100});
        throw Failure("on purpose");
    };
    CreateObject("Sound")->AddComponent<TestDialog>()->draw = [&] {
        Gui::Window window({300, 100, 300, 200}, "");
        Gui::Row row;
        Gui::Label("left");
        if (Gui::Button("OK", 80)) ++clicks;
    };
    play.Do("wait 3\ntap 400 130");
    EXPECT_EQ(clicks, 1);
    EXPECT_GT(Log::FailureCount(), 0);
    Log::SetQuiet(false);
}

TEST(Program, OptionsAndExitStatus) {
    std::string folder = testing::TempDir() + "program" + std::to_string(getpid());
    std::filesystem::create_directories(folder);
    std::ofstream(folder + "/good") << "tap 120 440\nscreenshot " << folder << "/picture.png\n";
    std::ofstream(folder + "/bad") << "wait 3\ntapp 3 4\n";
    std::ofstream(folder + "/flat") << "film " << folder << "/film.png 0 0 100 -1\n";
    struct Case {
        std::vector<std::string> arguments;
        int status;
    } cases[] = {
        {{"--headless", "--input", folder + "/good"}, 0},
        {{"--headless", "--input", folder + "/bad"}, 1},
        {{"--headless", "--input", folder + "/flat"}, 1},
        {{"--headless", "--input", folder + "/missing"}, 1},
        {{"--headless", "--frames", "2", "--scene", "Nowhere"}, 1},
        {{"--headless", "--frames", "two"}, 2},
        {{"--headles"}, 2},
        {{"--scene"}, 2},
    };
    Log::SetQuiet(true);
    for (Case& each : cases) {
        std::vector<char*> arguments = {const_cast<char*>("coverfell")};
        for (std::string& argument : each.arguments) arguments.push_back(argument.data());
        EXPECT_EQ(App::Run(static_cast<int>(arguments.size()), arguments.data()), each.status)
            << testing::PrintToString(each.arguments);
    }
    Log::SetQuiet(false);
    EXPECT_TRUE(std::filesystem::exists(folder + "/picture.png"));
    std::filesystem::remove_all(folder);
}

} // namespace
