// The text fields of dialogs.
#include "engine/base/clock.h"
#include "engine/controls/gui_frame.h"
#include "engine/controls/gui_keys.h"
#include "engine/controls/text_editor.h"
#include "engine/input/input.h"

#include <imgui_internal.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

// The field that has the keyboard. Its editor goes on from frame to frame, while the text belongs to the
// dialog.
struct Typing {
    // 0: none. The editor below belongs to this field alone.
    ImGuiID field = 0;
    TextEditor editor;
    // Each frame has to set it again, because EndTyping clears it and takes the keyboard from a
    // field without it.
    bool wasDrawn = false;
    bool byKeyboard = false; // reached by a key, not by the mouse
    bool stands = false;     // the cursor has not moved in this frame
    bool pauses = false;     // the field is disabled for a while, and gets the keyboard back afterwards
} typing;
// What FieldHasKeyboard and EnterPressedInField refer to. EndTyping sets it to 0, so an id does
// not last into the next frame.
ImGuiID drawnLast = 0;
bool focusNext = false;

void Focus(ImGuiID field, bool byKeyboard) {
    // A fresh editor, so that cursor and selection of the former field do not carry over.
    typing = {};
    typing.byKeyboard = byKeyboard;
    typing.field = field;
    // FollowArrows gives the keyboard after the fields were drawn, so the field counts as drawn
    // until it has its turn in the next frame.
    typing.wasDrawn = true;
    Input::TakeKeyboard(&typing);
}

bool IsTypingIn(ImGuiID field) {
    // Both are needed: all fields share `typing` as the owner of the keyboard, and the field stays
    // noted after the keyboard has gone elsewhere.
    return typing.field == field && Input::HasKeyboard(&typing);
}

// An invisible control that receives the mouse.
ImGuiID AddControl(Rect place, ImVec2 size) {
    // The id comes from the corner in whole game pixels, so two fields in one window need
    // different corners: 24.2 and 24.9 count as the same. A field that moves gets a new id and
    // loses the keyboard.
    ImGui::PushID(static_cast<int>(place.x));
    ImGui::PushID(static_cast<int>(place.y));
    const ImGuiID id = ImGui::GetID("text");
    ImGui::InvisibleButton("text", size);
    ImGui::PopID();
    ImGui::PopID();
    // Refers to the last item, so it has to follow the invisible button before anything else is
    // drawn.
    GuiFrame::VisitByKeys(GuiFrame::ControlKind::Field);
    return id;
}

// A press on a field gives it the keyboard, a press elsewhere takes it away. If a dialog disables its fields
// while it waits for a reply, the player can go on typing afterwards.
void UpdateFocus(ImGuiID field) {
    const bool enabled = GuiFrame::IsEnabled();
    drawnLast = field;
    if (typing.field == field && !enabled && (typing.pauses || IsTypingIn(field))) {
        // Counts as drawn, or EndTyping would end the pause in the same frame.
        typing.pauses = typing.wasDrawn = true;
        Input::LeaveKeyboard(&typing);
    } else if (typing.field == field && std::exchange(typing.pauses, false)) {
        // Focus is not used here, because it would replace the editor with its cursor and
        // selection.
        Input::TakeKeyboard(&typing);
    }
    // A press gives byKeyboard = false, FocusNext gives true, which makes Type select the text or
    // go to its end.
    if ((ImGui::IsItemActivated() && !IsTypingIn(field)) || (focusNext && enabled)) Focus(field, focusNext);
    // A disabled field leaves the wish for the next enabled one.
    if (enabled) focusNext = false;
    if (IsTypingIn(field) && Input::MousePressed() && !ImGui::IsItemHovered()) Input::LeaveKeyboard(&typing);
}

// True: the text has changed.
bool Type(TextEditor& editor) {
    typing.wasDrawn = true;
    // Typing replaces the text of a single line, but continues a longer text.
    if (std::exchange(typing.byKeyboard, false)) {
        editor.SelectAll();
        // Placing the cursor without extending drops the selection just made, so typing goes on at
        // the end.
        if (editor.severalLines) editor.PlaceCursor(static_cast<int>(editor.Text().size()), false);
    }
    const int cursor = editor.Cursor();
    const bool changed = editor.Type(Input::TypedKeys());
    // Tells Step that the keys of this frame did not move the cursor, so that up or down may leave
    // the field.
    typing.stands = editor.Cursor() == cursor;
    return changed;
}

void UseMouse(TextEditor& editor, int place) {
    // Asked first, because the second press of a double click also activates the control and would
    // merely place the cursor.
    if (ImGui::IsMouseDoubleClicked(ImGuiMouseButton_Left))
        editor.SelectWord(place);
    else if (ImGui::IsItemActivated())
        editor.PlaceCursor(place, false);
    else if (ImGui::IsMouseDragging(ImGuiMouseButton_Left))
        editor.PlaceCursor(place, true);
}

void DrawContent(const TextEditor::Layout& layout, const GuiFrame::SizedFont& font, ImVec2 corner,
                 bool active) {
    ImDrawList& list = *ImGui::GetWindowDrawList();
    const ImU32 ink = GuiFrame::ToImGui(GuiFrame::Colors::Ink);
    const auto fill = [&](const Rect& rect, ImU32 color) {
        const ImVec2 from = corner + ImVec2(rect.x, rect.y);
        list.AddRectFilled(from, from + ImVec2(rect.width, rect.height), color);
    };
    // Selection first, then letters, then the cursor, so that the letters stay readable on the
    // selection.
    for (const Rect& rect : layout.selection) fill(rect, ImGui::GetColorU32(ImGuiCol_TextSelectedBg));
    for (const TextEditor::Line& line : layout.lines) {
        list.AddText(font.font, font.size, corner + ImVec2(line.x, line.y), ink, line.shown.data(),
                     line.shown.data() + line.shown.size());
    }
    // Visible for the first 0.6 of each second: at 12.3 it shows, at 12.8 it does not.
    const bool blinksOn = std::fmod(Time::RealSeconds(), 1.0) < 0.6;
    if (active && blinksOn) fill(layout.cursor, ink);
}

constexpr float frameBorder = 12;

enum class Kind { Line, Password, Area };

bool Edit(Kind kind, Rect place, std::string& text, int maximumLength, std::string_view refused = {}) {
    GuiFrame::Begin();
    ImGui::SetCursorPos(GuiFrame::Pixels(place.x, place.y));
    const ImVec2 corner = ImGui::GetCursorScreenPos(), size = GuiFrame::Pixels(place.width, place.height);
    const ImGuiID field = AddControl(place, size);
    UpdateFocus(field);
    const bool active = IsTypingIn(field);

    // A field without the keyboard needs an editor only to arrange its text, so this one lasts for
    // the call.
    TextEditor other;
    TextEditor& editor = active ? typing.editor : other;
    // Set in each frame, since the editor may be new, and before the text, so that the rules are
    // in place when SetText gets it.
    editor.maximumLength = maximumLength;
    editor.password = kind == Kind::Password;
    editor.severalLines = kind == Kind::Area;
    editor.refused = refused;
    // Only when the dialog has changed the text itself. Otherwise the editor goes on with what it
    // has.
    if (editor.Text() != text) editor.SetText(text);
    // Only the active field reads the keys. The others return false even if the text is cut.
    const bool changed = active && Type(editor);

    const GuiFrame::SizedFont font = GuiFrame::Font(Gui::Style().size, text);
    const float lineHeight = font.size;
    ImVec2 padding = ImGui::GetStyle().FramePadding;
    // Centres a single line: a height of 30 with lines of 20 leaves 5 above. Several lines start
    // at the style's padding instead.
    if (!editor.severalLines) padding.y = std::round((size.y - lineHeight) / 2);
    const auto measure = [&](const std::string& part) { return font.Measure(part).x; };
    const Vector2 room = {size.x - 2 * padding.x, size.y - 2 * padding.y};
    TextEditor::Layout layout = editor.Arrange(room, lineHeight, measure);
    // The mouse needs a layout to find its place in the text, and moving the cursor makes that
    // layout out of date, so it is arranged again.
    if (active && ImGui::IsItemActive()) {
        const ImVec2 mouse = ImGui::GetIO().MousePos - corner - padding;
        UseMouse(editor, editor.PlaceAt({mouse.x, mouse.y}, layout, lineHeight, measure));
        layout = editor.Arrange(room, lineHeight, measure);
    }

    GuiFrame::Stretch(active ? "widgets/field-chosen" : "widgets/field", corner, corner + size, frameBorder);
    const ImVec2 from = corner + padding;
    // Slightly wider than the text, so that the cursor is not cut off at either end.
    ImGui::GetWindowDrawList()->PushClipRect({from.x - 1, corner.y}, {from.x + room.x + 2, corner.y + size.y},
                                             true);
    DrawContent(layout, font, from, active);
    ImGui::GetWindowDrawList()->PopClipRect();

    // Written back without the keyboard too, so the dialog gets what the editor made of its text.
    text = editor.Text();
    return changed;
}

} // namespace

// Keeps `field` and the editor, but ends a pause, so a field that vanished while disabled does not
// get the keyboard back by itself.
void GuiFrame::EndTyping() {
    drawnLast = 0;
    if (std::exchange(typing.wasDrawn, false)) return;
    typing.pauses = false;
    Input::LeaveKeyboard(&typing);
}

ImGuiID GuiFrame::FieldWithKeyboard() {
    // Also 0 while the field pauses, because UpdateFocus has released the keyboard then.
    return Input::HasKeyboard(&typing) ? typing.field : 0;
}

void GuiFrame::GiveKeyboard(ImGuiID field) {
    if (field != 0)
        Focus(field, true);
    else
        Input::LeaveKeyboard(&typing);
}

bool GuiFrame::FieldLeavesArrows() {
    return typing.stands;
}

namespace Gui {

bool TextField(Rect place, std::string& text, int maximumLength, std::string_view refused) {
    return Edit(Kind::Line, place, text, maximumLength, refused);
}
bool PasswordField(Rect place, std::string& text, int maximumLength) {
    return Edit(Kind::Password, place, text, maximumLength);
}
bool TextArea(Rect place, std::string& text, int maximumLength, std::string_view refused) {
    return Edit(Kind::Area, place, text, maximumLength, refused);
}

void FocusNext() {
    focusNext = true;
}

bool EnterPressed() {
    // Return then belongs to the control that the arrows have reached, and must not also confirm
    // the dialog.
    if (GuiFrame::KeysAreInUse()) return false;
    if (Input::HasKeyboard(&typing) && typing.editor.TakesLineBreaks()) return false;
    return std::ranges::any_of(Input::TypedKeys(), &TypedKey::IsReturn);
}

bool FieldHasKeyboard() {
    return drawnLast != 0 && IsTypingIn(drawnLast);
}

bool EnterPressedInField() {
    return FieldHasKeyboard() && EnterPressed();
}

} // namespace Gui
