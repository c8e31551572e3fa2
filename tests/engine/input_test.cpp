/*
 * Checks how queued events of mouse, keys, wheel and fingers turn into the state that the game
 * asks for by the names of buttons and axes. A test queues events, begins frames and reads the
 * state in each, mostly as a short text such as "pr-". Beginning a frame does not move the clock,
 * so waiting has to be done with Time::Advance. Several tests cover presses that are ignored after
 * something has opened or closed, where the outcome depends on the time, the place and what the
 * player did before.
 */
#include "engine/input/input.h"

#include "engine/base/clock.h"
#include "engine/input/input_events.h"
#include "engine/input/window_input.h"

#include <SDL_events.h>
#include <gtest/gtest.h>

namespace {

class InputTest : public testing::Test {
protected:
    InputTest() {
        InputEvents::Reset();
        // The names test special cases: "Left" is a key and differs from the left mouse button,
        // and zoom-in has two keys. The quotes keep signs and digits as texts.
        InputEvents::ReadBindings(
            DataNode::ReadText("buttons: {tap: [Left mouse button], zoom-in: [\"+\", Keypad +], "
                               "left: [Left], break: [\"1\"], back: [Escape], zoom-out: [\"-\"],\n"
                               "pan-up: [W], ability: [Q], bag: [B], act: [Return]}\n"
                               "axes: {zoom: Wheel, pan-x: Mouse to the right}\n",
                               "test"));
    }
    ~InputTest() override { InputEvents::Reset(); }

    // The state of a button in each of the next frames: p pressed, h held, r released, - none.
    static std::string Frames(const std::string& button, int count) {
        std::string seen;
        for (int i = 0; i < count; ++i) {
            InputEvents::BeginFrame();
            bool pressed = Input::Pressed(button), released = Input::Released(button),
                 held = Input::Held(button);
            EXPECT_FALSE(released && held);
            EXPECT_TRUE(held || !pressed);
            // The order matters: in the frame of a press the button counts as held too, and it
            // must show as p. The two checks above keep the states consistent: a released button
            // is not held, and a pressed one is.
            seen += pressed ? 'p' : released ? 'r' : held ? 'h' : '-';
        }
        return seen;
    }
    static void Click() {
        InputEvents::MouseButtonChanged(MouseButton::Left, true);
        InputEvents::MouseButtonChanged(MouseButton::Left, false);
    }
};

TEST_F(InputTest, TwoClicksWithinAFrameAreReportedOneAfterTheOther) {
    // Both clicks are queued before any frame begins. Their four changes are spread over four
    // frames, so no press is lost.
    Click();
    Click();
    EXPECT_EQ(Frames("tap", 6), "prpr--");
}

TEST_F(InputTest, AWindowThatLosesTheFocusForgetsWhatIsHeld) {
    InputEvents::MouseButtonChanged(MouseButton::Left, true);
    InputEvents::KeyChanged("Left", true);
    EXPECT_EQ(Frames("tap", 1), "p");
    EXPECT_TRUE(Input::Held("left"));
    InputEvents::KeyChanged("Left", false); // sent by some desktops
    InputEvents::FocusLost();
    EXPECT_EQ(Frames("tap", 2), "--") << "no button may act";
    EXPECT_FALSE(Input::Held("left") || Input::Released("left"));
    // The player releases the button later, outside the window.
    InputEvents::MouseButtonChanged(MouseButton::Left, false);
    EXPECT_EQ(Frames("tap", 2), "--");
}

TEST_F(InputTest, APressThatHasOpenedOrClosedSomethingIsUsedUp) {
    // Waits twice the given time, with frames in between that use up what is still queued:
    // wait(0.2) lets 0.4 seconds pass.
    const auto wait = [](double seconds) {
        Time::Advance(seconds);
        Frames("tap", 3);
        Time::Advance(seconds);
    };
    for (const bool opens : {false, true}) {
        SCOPED_TRACE(opens ? "opened" : "closed");
        wait(1);
        InputEvents::KeyChanged("Left", true);
        EXPECT_EQ(Frames("left", 2), "ph");
        opens ? Input::SomethingOpened() : Input::SomethingClosed();
        EXPECT_FALSE(Input::Held("left")) << "in the same frame";
        // The repeat arrives while the key is still down. It must not count as a new press, or
        // holding the key would act on what has just appeared.
        InputEvents::KeyChanged("Left", true); // a held key repeats
        EXPECT_EQ(Frames("left", 2), "--");
        InputEvents::KeyChanged("Left", false);
        InputEvents::KeyChanged("Left", true);
        InputEvents::KeyChanged("Left", false);
        // No time has passed since the change. After closing, a new press of the key counts at
        // once; after opening, it is ignored until the wait below.
        EXPECT_EQ(Frames("left", 3), opens ? "---" : "pr-") << "nobody can have seen what has opened";
        wait(0.2);
        InputEvents::KeyChanged("Left", true);
        InputEvents::KeyChanged("Left", false);
        EXPECT_EQ(Frames("left", 2), "pr");
    }
}

TEST_F(InputTest, APressJustAfterSomethingHasClosedByItselfWasMeantForThat) {
    const auto press = [] {
        InputEvents::KeyChanged("Left", true);
        InputEvents::KeyChanged("Left", false);
        return Frames("left", 3);
    };
    Time::Advance(10);
    EXPECT_EQ(press(), "pr-");
    Time::Advance(1);
    // The last press was a second ago, so it cannot have caused the closing. That is why the next
    // press is swallowed here, while in the test above a new press counted at once after closing.
    Input::SomethingClosed();
    EXPECT_EQ(press(), "---");
    Time::Advance(0.2);
    EXPECT_EQ(press(), "pr-");
}

// Such as the menu after a defeat, while the player still strikes.
TEST_F(InputTest, ForSomethingThatOpensByItselfABusyPlayerHasToPause) {
    const struct {
        double idle, every; // seconds without a press before it opens, and between the presses after that
        int ignored;
    } cases[] = {{0.2, 0.26, 11}, {1.2, 0.7, 4}, {1.2, 0.9, 0}, {5, 0.2, 1}, {5, 0.4, 0}};
    for (const auto& each : cases) {
        SCOPED_TRACE(std::to_string(each.idle) + " " + std::to_string(each.every));
        const auto presses = [] {
            InputEvents::KeyChanged("Left", true);
            InputEvents::KeyChanged("Left", false);
            return Frames("left", 2) == "pr";
        };
        Time::Advance(10);
        ASSERT_TRUE(presses());
        Time::Advance(each.idle);
        // Only this test passes true, for something that opens without a press of the player.
        Input::SomethingOpened(true);
        Frames("left", 3); // it is drawn
        int ignored = 0;
        // Time passes before each press, the first included. The limit of 99 ends the loop if
        // presses are never accepted again.
        for (Time::Advance(each.every); !presses() && ignored < 99; ++ignored) Time::Advance(each.every);
        EXPECT_EQ(ignored, each.ignored);
    }
}

TEST_F(InputTest, ReturnCountsAtOnceAfterTypingIntoANewDialog) {
    for (const bool types : {false, true}) {
        InputEvents::KeyChanged("Q", true); // the key that opens the dialog
        InputEvents::KeyChanged("Q", false);
        Frames("ability", 2);
        Input::SomethingOpened();
        Input::TakeKeyboard(this);
        // A typed letter shows that the player has seen the dialog, so Return counts although no
        // time has passed. Without it, Return is ignored like any other early press.
        if (types) InputEvents::TextTyped("a");
        InputEvents::KeyChanged("Return", true);
        InputEvents::KeyChanged("Return", false);
        EXPECT_EQ(Frames("act", 2), types ? "pr" : "--");
        Input::LeaveKeyboard(this);
        // Keeps the second round clear of the opening in the first.
        Time::Advance(1);
    }
}

TEST_F(InputTest, TheSecondHalfOfADoubleClickBelongsToTheFirst) {
    for (const bool finger : {false, true}) {
        const auto click = [&](Vector2 place) {
            if (finger) {
                InputEvents::FingerMoved(1, place, TouchPhase::Began);
                InputEvents::FingerMoved(1, place, TouchPhase::Ended);
            } else {
                InputEvents::PointerMoved(place);
                Click();
            }
            return Frames("tap", 3);
        };
        Time::Advance(10);
        EXPECT_EQ(click({100, 100}), "pr-");
        // Here the click itself came just before the closing. A second one 3 units away is taken
        // for the other half of a double click, while one 200 units away counts, although the
        // clock stands still for both.
        Input::SomethingClosed();
        EXPECT_EQ(click({103, 100}), "---");
        EXPECT_EQ(click({300, 100}), "pr-") << "another place";
        Time::Advance(1);
        EXPECT_EQ(click({103, 100}), "pr-");
    }
}

TEST_F(InputTest, AButtonWithTwoKeysIsHeldUntilBothAreReleased) {
    InputEvents::KeyChanged("+", true);
    EXPECT_EQ(Frames("zoom-in", 1), "p");
    // The second key neither presses the button anew nor lets it go when the first is lifted. Only
    // the last key to come up releases it.
    InputEvents::KeyChanged("Keypad +", true);
    InputEvents::KeyChanged("+", false);
    EXPECT_EQ(Frames("zoom-in", 2), "hh");
    InputEvents::KeyChanged("Keypad +", false);
    EXPECT_EQ(Frames("zoom-in", 2), "r-");
}

TEST_F(InputTest, APressIsReportedAtThePlaceWhereItWasMade) {
    InputEvents::PointerMoved({10, 20});
    InputEvents::MouseButtonChanged(MouseButton::Left, true);
    // This movement comes after the press in the queue, so it has to wait for the next frame.
    // Otherwise the press would be reported at 300 instead of 10.
    InputEvents::PointerMoved({300, 20});
    InputEvents::MouseButtonChanged(MouseButton::Left, false);
    EXPECT_EQ(Frames("tap", 1), "p");
    EXPECT_EQ(Input::PointerPosition().x, 10);
    EXPECT_EQ(Frames("tap", 1), "r");
    EXPECT_EQ(Input::PointerPosition().x, 300);
    // The axis gives the way since the last frame, 300 - 10, and falls back to 0 while the
    // position stays.
    EXPECT_EQ(Input::Axis("pan-x"), 290);
    InputEvents::BeginFrame();
    EXPECT_EQ(Input::PointerPosition().x, 300);
    EXPECT_EQ(Input::Axis("pan-x"), 0);
}

TEST_F(InputTest, TheWheelCountsWholeStepsForOneFrame) {
    auto zoom = [](float notches) {
        if (notches != 0) InputEvents::WheelTurned(notches);
        InputEvents::BeginFrame();
        return Input::Axis("zoom");
    };
    EXPECT_EQ(zoom(-1), -1);
    EXPECT_EQ(zoom(0), 0);
    float turned = 0;
    // Ten quarters make 2.5 notches. Parts are collected until a whole step is full, so 2 steps
    // are reported and the last half is not. A quarter is exact in a float, so no rounding
    // disturbs the sum.
    for (int i = 0; i < 10; ++i) turned += zoom(0.25f); // as touchpads send it
    EXPECT_EQ(turned, 2);
}

TEST_F(InputTest, TypingPressesNoButtonsOfTheGame) {
    int field = 0;
    // The address only says who owns the keyboard; any object of the caller will do.
    Input::TakeKeyboard(&field);
    InputEvents::KeyChanged("1", true);
    InputEvents::TextTyped("1");
    InputEvents::KeyChanged("1", false);
    InputEvents::KeyChanged("Left", true);
    EXPECT_EQ(Frames("break", 1), "-");
    EXPECT_FALSE(Input::Held("left"));
    // Both keys arrive in the same frame. The events of "1" leave one entry, which carries the
    // text, and the arrow key leaves the second.
    ASSERT_EQ(Input::TypedKeys().Count(), 2);
    EXPECT_EQ(Input::TypedKeys()[0].text, "1");
    EXPECT_EQ(Input::TypedKeys()[1].key, "Left");
    // Escape still reaches its button while a field has the keyboard, so the player can always
    // leave.
    InputEvents::KeyChanged("Escape", true);
    EXPECT_EQ(Frames("back", 1), "p");
}

TEST_F(InputTest, OnOtherKeyboardsKeysAreFoundByTheirPlace) {
    struct Stroke {
        const char* what;
        SDL_Scancode place;
        SDL_Keycode printed;
        int held;
        const char* button; // pressed by this key; empty: none
    };
    const auto take = [](const Stroke& stroke, Uint32 type) {
        SDL_Event event = {};
        event.type = type;
        // Braces allow no narrowing from int, hence the cast of the modifier keys.
        event.key.keysym = {stroke.place, stroke.printed, static_cast<Uint16>(stroke.held), 0};
        WindowInput::Take(event);
    };
    // A letter is found by its place: the French Z lies where W is expected. For signs the print
    // comes first: the German minus lies on the place of the slash and still zooms out. A sign
    // without a button, such as the French ")", falls back to its place.
    for (const Stroke& stroke : {
             Stroke{"Russian И", SDL_SCANCODE_B, 0x438, 0, "bag"},
             Stroke{"French Z", SDL_SCANCODE_W, 'z', 0, "pan-up"},
             Stroke{"French A", SDL_SCANCODE_Q, 'a', 0, "ability"},
             Stroke{"French &", SDL_SCANCODE_1, '&', 0, "break"},
             Stroke{"French )", SDL_SCANCODE_MINUS, ')', 0, "zoom-out"},
             Stroke{"German -", SDL_SCANCODE_SLASH, '-', 0, "zoom-out"},
             Stroke{"German +", SDL_SCANCODE_RIGHTBRACKET, '+', 0, "zoom-in"},
             Stroke{"Return", SDL_SCANCODE_RETURN, SDLK_RETURN, 0, "act"},
             Stroke{"Alt+Return", SDL_SCANCODE_RETURN, SDLK_RETURN, KMOD_LALT, nullptr},
         }) {
        take(stroke, SDL_KEYDOWN);
        InputEvents::BeginFrame();
        // Asks for all seven buttons, so a key that presses a wrong one as well is noticed. The
        // pointer is tested first because a std::string must not be made from null.
        for (const char* button : {"bag", "pan-up", "ability", "break", "zoom-out", "zoom-in", "act"})
            EXPECT_EQ(Input::Pressed(button), stroke.button && std::string(button) == stroke.button)
                << stroke.what << ": " << button;
        take(stroke, SDL_KEYUP);
        InputEvents::BeginFrame();
    }

    int field = 0;
    Input::TakeKeyboard(&field);
    // With Control held, the printed letter decides, so the French A is "A" although it lies on
    // the place of Q. A Cyrillic letter has no such name and is taken by its place. Here the last
    // member holds the expected key, not a button.
    for (const Stroke& stroke : {Stroke{"French A", SDL_SCANCODE_Q, 'a', KMOD_LCTRL, "A"},
                                 Stroke{"Russian С", SDL_SCANCODE_C, 0x441, KMOD_RCTRL, "C"}}) {
        take(stroke, SDL_KEYDOWN);
        InputEvents::BeginFrame();
        ASSERT_EQ(Input::TypedKeys().Count(), 1) << stroke.what;
        EXPECT_EQ(Input::TypedKeys()[0].key, stroke.button);
        EXPECT_TRUE(Input::TypedKeys()[0].control);
        take(stroke, SDL_KEYUP);
    }
}

TEST_F(InputTest, TextsShowTheLettersPrintedOnTheKeys) {
    // Brackets vanish only around the name of a key. "[my]" names none and "[B" is never closed,
    // so both stay.
    EXPECT_EQ(Input::WithPrintedKeys("[W], [S]: [my] way [B"), "W, S: [my] way [B");
}

TEST_F(InputTest, TheFirstFingerIsThePointer) {
    InputEvents::FingerMoved(4, {100, 100}, TouchPhase::Began);
    InputEvents::FingerMoved(5, {200, 100}, TouchPhase::Began);
    EXPECT_EQ(Frames("tap", 1), "p");
    EXPECT_EQ(Input::Touches().Count(), 2);
    // Lifting the first finger does not make the second one the pointer.
    InputEvents::FingerMoved(4, {110, 100}, TouchPhase::Ended);
    InputEvents::FingerMoved(5, {210, 100}, TouchPhase::Moved);
    EXPECT_EQ(Frames("tap", 1), "r");
    // A lifted finger stays in the list for one more frame, so that its end can be seen.
    EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Ended);
    EXPECT_EQ(Frames("tap", 1), "-");
    EXPECT_EQ(Input::Touches().Count(), 1);
    // A tap that begins and ends within one frame.
    InputEvents::FingerMoved(5, {210, 100}, TouchPhase::Ended);
    // The same finger number ends and begins again within one frame. The new touch waits for the
    // next frame, and as no other finger is down, it becomes the pointer.
    InputEvents::FingerMoved(5, {50, 60}, TouchPhase::Began);
    InputEvents::FingerMoved(5, {50, 60}, TouchPhase::Ended);
    EXPECT_EQ(Frames("tap", 4), "-pr-");
    EXPECT_EQ(Input::PointerPosition().x, 50);
    EXPECT_EQ(Input::Touches().Count(), 0);
}

TEST_F(InputTest, UnknownNamesCauseAFailure) {
    EXPECT_THROW(Input::Held("tapp"), Failure);
    EXPECT_THROW(Input::Axis("tap"), Failure);
    EXPECT_THROW(Input::KeyHeld("Lefft"), Failure);
    // F9 is a real key without a button, so asking for it is no failure.
    EXPECT_FALSE(Input::KeyHeld("F9"));
    EXPECT_THROW(InputEvents::ReadBindings(DataNode::ReadText("buttons: {tap: [Rigt]}\naxes: {}", "test")),
                 AssetError);
}

} // namespace
