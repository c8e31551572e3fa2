/*
 * Drives one timeline by hand: Update moves it on by the frame time, and OnGui draws buttons that
 * act on the same timeline. A derived class has to set the timeline; until then both methods do
 * nothing. The ease buttons appear only for a single move.
 */
#include "scene/demos/tween_panel.h"

#include "engine/base/clock.h"
#include "engine/controls/gui.h"
#include "engine/drawing/screen.h"

#include <cstdio>

namespace {

// Text beyond 47 characters is cut off, as snprintf keeps one of the 48 for the closing zero.
std::string Told(const char* what, float value) {
    char text[48];
    std::snprintf(text, sizeof text, "%s %.2f", what, value);
    return text;
}

} // namespace

void TweenControlPanel::Update() {
    if (current) current->Advance(Time::FrameSeconds());
}

void TweenControlPanel::OnGui() {
    if (!current) return;
    Timeline& timeline = *current;
    constexpr float Width = 150;
    const Gui::Area area({0, 0, 190, 440});
    Gui::Label(Told("Time", timeline.Elapsed()));
    if (Gui::Button("Play", Width)) timeline.Play();
    if (Gui::Button("Pause", Width)) timeline.Pause();
    if (Gui::Button("Turn round", Width)) timeline.Reverse();
    if (Gui::Button("Restart", Width)) timeline.Restart();
    if (Gui::Button("Backwards", Width)) timeline.Play(true);
    if (Gui::Button("Forwards", Width)) timeline.Play(false);
    if (Gui::Button("To the end", Width)) timeline.Complete();
    Gui::Label(Told("Pace", timeline.speed));
    Gui::Slider({16, 350, Width, 30}, timeline.speed, 0, 3);
    if (isSingle) DrawEaseButtons();
}

// Needs a timeline, which OnGui has checked before. The eases fill two columns from the top: with
// 30 of them half is 15, so index 17 lands in column 1, row 2, at x = 110, y = 82.
void TweenControlPanel::DrawEaseButtons() {
    constexpr float Width = 100, Height = 36, Top = 50, Edge = 10;
    const int half = Eases().Count() / 2;
    const float left = static_cast<float>(Screen::Width()) - 2 * Width - Edge;
    const Gui::Area area({left, Top, 2 * Width + Edge, static_cast<float>(half) * Height + 2 * Edge});
    for (int i = 0; i < Eases().Count(); ++i) {
        const auto column = static_cast<float>(i / half), row = static_cast<float>(i % half);
        const Rect place = {Edge + column * Width, Edge + row * Height, Width - 6, Height - 4};
        if (Gui::Button(place, Eases()[i].name)) current->SetEase(Eases()[i]);
    }
}
