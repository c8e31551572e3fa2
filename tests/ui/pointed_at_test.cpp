#include "engine/drawing/screen.h"
#include "ui/hover_bounce.h"
#include "ui/hover_panel.h"
#include "ui/input_locks.h"
#include "ui/kit_button.h"
#include "ui/pointing.h"
#include "ui/self_destroy.h"
#include "ui/tooltip_window.h"

#include "engine/drawing/label.h"

namespace {

TEST_F(PointingTest, AnItemHopsOnceAndStopsWhenTheNextOneIsPointedAt) {
    auto first = MakeBox("First", {200, 200, 0}), second = MakeBox("Second", {200, 260, 0});
    auto one = CreateObject("One"), other = CreateObject("Other");
    one->transform.SetParent(first);
    other->transform.SetParent(second);
    for (const auto& item : {one, other}) item->transform.SetLocalPosition({});
    auto label = one->AddComponent<KitTextLabel>();
    label->SetColor(Color::Yellow);
    first->AddComponent<HoverBounce>()->tint = Color::Blue;
    second->AddComponent<HoverBounce>();
    Move(200, 181); // near the edge of the box, which must not hop away
    RunFrames(10);
    EXPECT_GT(one->transform.Position().y, 201);
    EXPECT_EQ(label->GetColor(), Color::Blue);
    RunFrames(60);
    EXPECT_EQ(one->transform.Position().y, 200);
    Move(200, 260);
    RunFrames(10);
    EXPECT_EQ(label->GetColor(), Color::Yellow);
    EXPECT_GT(other->transform.Position().y, 261);
    Move(200, 200);
    EXPECT_EQ(other->transform.Position().y, 260);
}

TEST_F(PointingTest, ADetailsPanelShowsWhileThePointerStaysAndLocksTheBoard) {
    auto object = MakeBox("Ailment", {200, 200, 0}), panel = CreateObject("Details");
    auto hover = object->AddComponent<HoverPanel>();
    hover->panel = panel;
    RunFrames(1);
    EXPECT_FALSE(panel->IsActive());
    Move(200, 200);
    EXPECT_TRUE(panel->IsActive());
    Press();
    EXPECT_TRUE(InputLocks::TapLocked);
    Release();
    EXPECT_FALSE(InputLocks::TapLocked);
    object->SetActive(false);
    EXPECT_FALSE(panel->IsActive());
}

TEST_F(PointingTest, ATooltipAppearsAtOnceAndNeverUnderThePointer) {
    auto object = MakeBox("Potion", {200, 200, 0});
    object->AddComponent<KitButton>();
    auto tooltip = object->AddComponent<TooltipWindow>();
    tooltip->lines = {{"Health potion", "4", {}}, {"Restores 30 % of your health", "", {}}};
    Move(200, 200);
    EXPECT_TRUE(tooltip->IsVisible());
    Tap();
    EXPECT_TRUE(tooltip->IsVisible());
    for (Vector2 place : {Vector2{0, 0}, {959, 0}, {0, 639}, {959, 639}, {480, 320}}) {
        object->transform.SetPosition({place.x, place.y, 0});
        Move(place.x, place.y);
        for (bool follows : {true, false}) {
            tooltip->followCursor = follows;
            Rect window = tooltip->Place();
            EXPECT_GE(window.x, 0);
            EXPECT_GE(window.y, 0);
            EXPECT_LE(window.x + window.width, Screen::Width());
            EXPECT_LE(window.y + window.height, Screen::Height());
            EXPECT_FALSE(window.Contains(place.x, static_cast<float>(Screen::Height()) - place.y)) << place.x;
        }
    }
}

TEST_F(PointingTest, ATooltipDisappearsWithTheFingerAndWhileTheMouseRestsAndKeysArePressed) {
    auto tooltip = MakeBox("Potion", {200, 200, 0})->AddComponent<TooltipWindow>();
    tooltip->lines = {{"Health potion", "4", {}}};
    InputEvents::FingerMoved(1, {200, 200}, TouchPhase::Began);
    RunFrames(2);
    EXPECT_TRUE(tooltip->IsVisible());
    InputEvents::FingerMoved(1, {200, 200}, TouchPhase::Ended);
    RunFrames(2);
    EXPECT_FALSE(tooltip->IsVisible());
    Move(201, 200);
    EXPECT_TRUE(tooltip->IsVisible());
    InputEvents::KeyChanged("Right", true);
    RunFrames(1);
    EXPECT_FALSE(tooltip->IsVisible());
    InputEvents::KeyChanged("Right", false);
    Move(200, 200);
    EXPECT_TRUE(tooltip->IsVisible());
}

TEST_F(PointingTest, APopupDisappearsAfterAWhileOrAtAPress) {
    for (bool press : {false, true}) {
        auto popup = CreateObject("Popup"), link = CreateObject("Link");
        popup->AddComponent<TapDismissPopup>()->links = {link, nullptr};
        RunFrames(170);
        EXPECT_TRUE(popup);
        if (press) {
            Tap();
        } else {
            RunFrames(12);
        }
        EXPECT_FALSE(popup);
        EXPECT_FALSE(link);
    }
    auto effect = CreateObject("Effect");
    effect->AddComponent<SelfDestroy>()->seconds = 0.5f;
    RunFrames(25);
    EXPECT_TRUE(effect);
    RunFrames(8);
    EXPECT_FALSE(effect);
}

} // namespace
