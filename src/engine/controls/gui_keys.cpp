/*
 * Moves through the controls of dialogs by arrow keys and Tab. While a frame is drawn, VisitByKeys
 * lists the enabled controls with their places and tells each what the keys do to it. FollowArrows
 * runs once afterwards, keeps the dialog in front, changes `reached` and empties the list. A step
 * therefore shows in the next frame, when the control with that id is drawn again, so ids must
 * stay the same from frame to frame.
 */
#include "engine/controls/gui_keys.h"

#include "engine/controls/arrow_way.h"
#include "engine/controls/gui_frame.h"
#include "engine/input/input.h"

#include <imgui_internal.h>

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

using GuiFrame::ControlKind;

namespace {

struct Control {
    ImGuiID id;
    ControlKind kind;
    ImRect place;
    ImGuiWindow* window; // the part that scrolls the control
    // False if it is scrolled out of view. Next then accepts it only from within the same
    // scrolling part.
    bool isSeen;

    bool IsRow() const { return kind == ControlKind::Row || kind == ControlKind::ChosenRow; }
};
std::vector<Control> controls; // of this frame
// The id of the control that the arrows have come to, or 0 if the keys are not in use.
ImGuiID reached = 0;
bool isGreyed = false; // the control reached is still there, but greyed for now
// Set by Step and taken by the control when it is next drawn, so that it scrolls into view just
// once.
bool hasCome = false;
ImVec2 pointer; // its position when the keys took over

bool IsTyped(std::string_view name) {
    return std::ranges::any_of(Input::TypedKeys(), [&](const TypedKey& key) { return key.key == name; });
}

Rect RectOf(const ImRect& place) {
    return {place.Min.x, place.Min.y, place.GetWidth(), place.GetHeight()};
}

// Only the dialog in front receives keys.
void KeepThoseOnTop() {
    const ImVector<ImGuiWindow*>& windows = ImGui::GetCurrentContext()->Windows;
    // The library sorts windows from back to front, so the first match from the end is in front.
    // Comparing root windows keeps the controls in its scrolling parts.
    for (int i = windows.Size; i-- > 0;) {
        const auto lies = [&](const Control& each) { return each.window->RootWindow == windows[i]; };
        if (std::ranges::none_of(controls, lies)) continue;
        std::erase_if(controls, [&](const Control& each) { return !lies(each); });
        return;
    }
}

// The pointer holds only until the list changes.
const Control* Find(ImGuiID id) {
    const auto found = std::ranges::find(controls, id, &Control::id);
    return found == controls.end() ? nullptr : &*found;
}

// Starts at a list, if there is one, because the player has already chosen there.
const Control* First() {
    for (const ControlKind kind : {ControlKind::ChosenRow, ControlKind::Row}) {
        const auto found = std::ranges::find(controls, kind, &Control::kind);
        if (found != controls.end()) return &*found;
    }
    return &controls.front();
}

const Control* Next(const Control& from, Vector2 direction) {
    const Control* nearest = nullptr;
    float least = INFINITY;
    for (const Control& each : controls) {
        if (!each.isSeen && each.window != from.window) continue;
        const float distance = ArrowWay(RectOf(from.place), RectOf(each.place), direction);
        // Of equally near controls the one drawn first wins. A distance of INFINITY is never
        // taken, so the result can be null.
        if (distance >= least) continue;
        least = distance;
        nearest = &each;
    }
    return nearest;
}

void Step(Vector2 direction) {
    const ImGuiID field = GuiFrame::FieldWithKeyboard();
    // A field needs left and right for its cursor, and up and down as long as the cursor can still
    // move.
    if (field != 0 && (direction.y == 0 || !GuiFrame::FieldLeavesArrows())) return;
    const Control* from = Find(field != 0 ? field : reached);
    // VisitByKeys gives these arrows to the slider as `sideways`.
    if (from && from->kind == ControlKind::Slider && direction.y == 0) return;
    const Control* to = from ? Next(*from, direction) : First();
    if (!to) return;
    GuiFrame::GiveKeyboard(to->kind == ControlKind::Field ? to->id : 0);
    reached = to->id;
    hasCome = true;
    pointer = ImGui::GetIO().MousePos;
}

// To the next text field, in the order in which they are drawn.
void StepToField(bool back) {
    const ImGuiID field = GuiFrame::FieldWithKeyboard();
    const Control* from = Find(field != 0 ? field : reached);
    const auto count = static_cast<long>(controls.size());
    // Without a start, the first step lands on an end: of 5 controls, 4 + 1 wraps to 0, and
    // backwards 0 + 4 gives 4.
    long at = from ? from - controls.data() : back ? 0 : count - 1;
    for (long steps = 0; steps < count; ++steps) {
        // Adding count - 1 goes one back without becoming negative.
        at = (at + (back ? count - 1 : 1)) % count;
        const Control& next = controls[static_cast<std::size_t>(at)];
        if (next.kind == ControlKind::Field) return GuiFrame::GiveKeyboard(next.id);
    }
}

} // namespace

namespace GuiFrame {

bool IsEnabled() {
    return !(ImGui::GetItemFlags() & ImGuiItemFlags_Disabled);
}

KeyVisit VisitByKeys(ControlKind kind) {
    if (!IsEnabled()) {
        // A greyed control is not listed, so this mark keeps FollowArrows from forgetting it.
        isGreyed = isGreyed || KeysAreHere();
        return {};
    }
    const ImRect place = {ImGui::GetItemRectMin(), ImGui::GetItemRectMax()};
    controls.push_back({ImGui::GetItemID(), kind, place, ImGui::GetCurrentWindow(), ImGui::IsItemVisible()});
    if (reached == 0 || controls.back().id != reached) return {};
    const bool came = std::exchange(hasCome, false);
    if (came) ImGui::ScrollToItem(ImGuiScrollFlags_KeepVisibleEdgeY);
    return {true, came, std::ranges::any_of(Input::TypedKeys(), &TypedKey::IsReturn),
            kind != ControlKind::Slider
                ? 0
                : static_cast<int>(IsTyped("Right")) - static_cast<int>(IsTyped("Left"))};
}

bool KeysAreInUse() {
    return reached != 0;
}

bool KeysAreHere() {
    return reached != 0 && reached == ImGui::GetItemID();
}

void FollowArrows() {
    if (controls.empty()) {
        reached = 0;
        return;
    }
    // Before the search for `reached`, so that a control behind a new dialog is given up.
    KeepThoseOnTop();
    const ImVec2 moved = ImGui::GetIO().MousePos - pointer;
    const bool isThere = std::exchange(isGreyed, false) || Find(reached);
    // Two game pixels of movement are ignored, so a trembling mouse does not end the use of the
    // keys.
    if (!isThere || std::abs(moved.x) + std::abs(moved.y) > 2 * Scale() || Input::MousePressed())
        reached = 0;
    constexpr std::pair<const char*, Vector2> arrows[] = {
        {"Left", {-1, 0}}, {"Right", {1, 0}}, {"Up", {0, -1}}, {"Down", {0, 1}}};
    for (const auto& [key, direction] : arrows) {
        if (IsTyped(key)) Step(direction);
    }
    for (const TypedKey& key : Input::TypedKeys()) {
        if (key.key == "Tab") StepToField(key.shift);
    }
    // A field that has the keyboard shows it itself, and Return is not for the control reached before.
    if (FieldWithKeyboard() != 0) reached = 0;
    controls.clear();
}

} // namespace GuiFrame
