#include "ui/kit_button.h"

#include "ui/input_locks.h"
#include "ui/pointing.h"

namespace {

class Listener : public Component {
public:
    List<std::string> heard;
    bool boardWasLocked = false;
    std::function<void()> then;

    void Hear(std::string what) {
        heard.Add(what);
        boardWasLocked = boardWasLocked || InputLocks::TapLocked;
        if (then) then();
    }
};
COMPONENT(Listener).message("Hear", &Listener::Hear);

class KitButtonTest : public PointingTest {
protected:
    Ref<Listener> listener = CreateObject("Listener")->AddComponent<Listener>();
    Ref<GameObject> object = MakeBox("Play", {300, 200, 0});
    Ref<KitButton> button = MakeButton(object, "play");

    Ref<KitButton> MakeButton(const Ref<GameObject>& on, const std::string& says) {
        auto made = on->AddComponent<KitButton>();
        made->press = {listener->gameObject, "Hear", says};
        return made;
    }
    int Clicks() const { return listener->heard.Count(); }
    float Size() const { return object->transform.LocalScale().x; }
};

TEST_F(KitButtonTest, CallsOnReleaseUnlessThePointerHasLeft) {
    Move(300, 200);
    RunFrames(10);
    float pointedAt = Size();
    EXPECT_GT(pointedAt, 1);
    Press();
    RunFrames(60);
    EXPECT_GT(Size(), pointedAt);
    EXPECT_EQ(Clicks(), 0);
    EXPECT_TRUE(InputLocks::TapLocked);
    Move(300, 300);
    RunFrames(10);
    EXPECT_EQ(Size(), 1);
    Release();
    EXPECT_EQ(Clicks(), 0);

    Move(300, 200);
    Press();
    Move(300, 300);
    Move(300, 200);
    Release();
    EXPECT_EQ(Clicks(), 1);
    EXPECT_EQ(listener->heard[0], "play");
    EXPECT_FALSE(listener->boardWasLocked); // the called function may need the lock itself
    Move(0, 0);
    RunFrames(10);
    EXPECT_EQ(object->transform.LocalScale(), (Vector3{1, 1, 1}));
}

TEST_F(KitButtonTest, AFingerPressesHoweverLongItStays) {
    button->point = {listener->gameObject, "Hear", "about"};
    InputEvents::FingerMoved(1, {300, 200}, TouchPhase::Began);
    RunFrames(60);
    InputEvents::FingerMoved(1, {300, 200}, TouchPhase::Ended);
    RunFrames(2);
    EXPECT_EQ(std::ranges::count(listener->heard, "play"), 1);
    RunFrames(30);
    EXPECT_EQ(object->transform.LocalScale(), (Vector3{1, 1, 1}))
        << "after the press the button goes back to its usual size";
}

TEST_F(KitButtonTest, AShortKeyPressClicksAndALongOneOnlyShowsTheCard) {
    button->key = "ability-1";
    button->point = {listener->gameObject, "Hear", "about"};
    for (const int frames : {60, 5}) {
        InputEvents::KeyChanged("Q", true);
        RunFrames(frames);
        InputEvents::KeyChanged("Q", false);
        RunFrames(2);
        EXPECT_EQ(listener->heard[0], "about");
        EXPECT_EQ(std::ranges::count(listener->heard, "play"), frames == 5);
    }
}

TEST_F(KitButtonTest, ASecondTapCountsOnlyAfterAPause) {
    Move(300, 200);
    Tap();
    Tap();
    RunFrames(10);
    Tap();
    EXPECT_EQ(Clicks(), 1);
    RunFrames(10);
    Tap();
    EXPECT_EQ(Clicks(), 2);
}

TEST_F(KitButtonTest, AQuickButtonTakesEachTap) {
    object->GetComponent<KitButton>()->quick = true;
    Move(300, 200);
    for (int tap = 0; tap < 5; ++tap) Tap();
    EXPECT_EQ(Clicks(), 5);
}

TEST_F(KitButtonTest, ADoubleClickDoesNotPressAButtonThatHasJustAppeared) {
    auto panel = MakeBox("Close", {310, 200, -5});
    panel->SetActive(false);
    MakeButton(panel, "close");
    listener->then = [&] { panel->SetActive(true); };
    Move(300, 200);
    Tap();
    Tap();
    RunFrames(30);
    EXPECT_EQ(Clicks(), 1);
    Tap();
    EXPECT_EQ(Clicks(), 2);
    EXPECT_EQ(listener->heard[1], "close");
}

TEST_F(KitButtonTest, TheObjectInFrontTakesThePress) {
    MakeBox("Cover", {300, 200, -5});
    Move(300, 200);
    Press();
    EXPECT_TRUE(InputLocks::TapLocked);
    Release();
    EXPECT_EQ(Clicks(), 0);
    EXPECT_FALSE(InputLocks::TapLocked);
}

TEST_F(KitButtonTest, HidingItWhileHeldCancelsThePressAndUnlocksTheBoard) {
    for (bool hide : {true, false}) {
        const auto switchOn = [&](bool on) {
            if (hide)
                object->SetActive(on);
            else
                button->SetEnabled(on);
        };
        Move(300, 200);
        Press();
        switchOn(false);
        RunFrames(3);
        Release();
        EXPECT_FALSE(InputLocks::TapLocked);
        switchOn(true);
        RunFrames(30);
        EXPECT_EQ(Clicks(), 0);
    }
    Tap();
    EXPECT_EQ(Clicks(), 1);
}

TEST_F(KitButtonTest, APressThatEndsForAnotherReasonDoesNotClick) {
    button->key = "submit";
    Move(300, 200);
    for (void (*end)() : {InputEvents::FocusLost, Input::SomethingClosed}) {
        for (const char* device : {"mouse", "finger", "key"}) {
            SCOPED_TRACE(device);
            const auto press = [&](bool down) {
                if (*device == 'm') InputEvents::MouseButtonChanged(MouseButton::Left, down);
                if (*device == 'f')
                    InputEvents::FingerMoved(1, {300, 200}, down ? TouchPhase::Began : TouchPhase::Ended);
                if (*device == 'k') InputEvents::KeyChanged("Return", down);
                RunFrames(5);
            };
            press(true);
            EXPECT_TRUE(button->IsHeld());
            end();
            RunFrames(5);
            EXPECT_FALSE(button->IsHeld());
            press(false);
            EXPECT_EQ(Clicks(), 0);
            RunFrames(30);
            press(true);
            press(false);
            EXPECT_EQ(Clicks(), 1) << "the next press counts";
            listener->heard.clear();
            RunFrames(30);
        }
    }
}

TEST_F(KitButtonTest, ItsClickMayHideOrDestroyIt) {
    Move(300, 200);
    Press();
    RunFrames(5);
    listener->then = [&] { object->SetActive(false); };
    Release();
    EXPECT_EQ(Size(), 1);
    object->SetActive(true);
    RunFrames(30);
    listener->then = [&] { DestroyNow(object); };
    Tap();
    RunFrames(3);
    EXPECT_EQ(Clicks(), 2);
}

TEST_F(KitButtonTest, AKeyPressesItOnceHoweverLongItIsHeld) {
    button->key = "submit";
    InputEvents::KeyChanged("Return", true);
    RunFrames(100);
    EXPECT_EQ(Clicks(), 0);
    EXPECT_GT(Size(), 1);
    InputEvents::KeyChanged("Return", false);
    RunFrames(100);
    EXPECT_EQ(Clicks(), 1);
}

TEST_F(KitButtonTest, AFingerPressesWhileAnotherIsOnTheBoard) {
    InputEvents::FingerMoved(1, {600, 500}, TouchPhase::Began);
    RunFrames(2);
    InputEvents::FingerMoved(2, {300, 200}, TouchPhase::Began);
    RunFrames(2);
    EXPECT_TRUE(button->IsHeld());
    InputEvents::FingerMoved(2, {300, 200}, TouchPhase::Ended);
    RunFrames(2);
    EXPECT_EQ(Clicks(), 1);
}

TEST_F(KitButtonTest, AToggleSwitchesOnAndOff) {
    button->style = ButtonStyle::Toggle;
    expectedFailures = 1; // there is no sound to play in this test
    Log::SetQuiet(true);
    Move(300, 200);
    Tap();
    EXPECT_TRUE(button->IsToggled());
    Tap();
    EXPECT_FALSE(button->IsToggled());
    EXPECT_EQ(Clicks(), 2);
    Log::SetQuiet(false);
}

TEST_F(PointingTest, ALockOpensWhenAllHoldersHaveReleasedIt) {
    InputLock lock;
    lock.Hold(LockHolder::Walk);
    lock.Hold(LockHolder::View);
    lock.Release(LockHolder::Walk);
    EXPECT_TRUE(lock);
    lock.Release(LockHolder::View);
    EXPECT_FALSE(lock);
    Press();
    lock.HoldUntilRelease("tap");
    lock.Hold(LockHolder::Walk);
    RunFrames(5);
    lock.Release(LockHolder::Walk);
    EXPECT_TRUE(lock);
    Release();
    EXPECT_FALSE(lock);
    Press(); // does not hold the lock
    EXPECT_FALSE(lock);
}

} // namespace
