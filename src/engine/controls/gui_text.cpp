// The text fields of dialogs.
#include "engine/base/clock.h"
#include "engine/controls/gui_frame.h"
#include "engine/controls/gui_keys.h"
#include "engine/controls/text_editor.h"
#include "engine/input/input.h"

#define IMGUI_DEFINE_MATH_OPERATORS
#include <imgui_internal.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

// The field that has the keyboard. Its editor goes on from frame to frame, while the text belongs to the
// dialog.
struct Typing {
    ImGuiID field = 0;
    TextEditor editor;
    bool wasDrawn = false;
    bool byKeyboard = false; // it has just come here without the mouse
    bool stands = false;     // what was typed in this frame has not moved its cursor
} typing;
std::vector<ImGuiID> fields; // of this frame, in their order: Tab goes through them
bool focusNext = false;

void Focus(ImGuiID field, bool byKeyboard) {
    typing = {};
    typing.byKeyboard = byKeyboard;
    typing.field = field;
    typing.wasDrawn = true;
    Input::TakeKeyboard(&typing);
}

bool IsTypingIn(ImGuiID field) {
    return typing.field == field && Input::HasKeyboard(&typing);
}

void UseMouse(TextEditor& editor, int place) {
    if (ImGui::IsMouseDoubleClicked(ImGuiMouseButton_Left))
        editor.SelectWord(place);
    else if (ImGui::IsItemActivated())
        editor.PlaceCursor(place, false);
    else if (ImGui::IsMouseDragging(ImGuiMouseButton_Left))
        editor.PlaceCursor(place, true);
}

void DrawField(ImVec2 corner, ImVec2 size, bool active) {
    using namespace GuiFrame;
    ImDrawList& list = *ImGui::GetWindowDrawList();
    const ImGuiStyle& style = ImGui::GetStyle();
    ImVec2 end = corner + size;
    list.AddRectFilled(corner, end, ImGui::GetColorU32(active ? ImGuiCol_FrameBgActive : ImGuiCol_FrameBg),
                       style.FrameRounding);
    list.AddRect(corner, end, ToImGui(active ? Colors::Gold : Colors::Ink), style.FrameRounding, 0,
                 style.FrameBorderSize);
}

bool Edit(Rect place, std::string& text, int maximumLength, bool password, bool severalLines,
          std::string_view refused = {}) {
    GuiFrame::Begin();
    ImGui::SetCursorPos(GuiFrame::Pixels(place.x, place.y));
    ImVec2 corner = ImGui::GetCursorScreenPos(), size = GuiFrame::Pixels(place.width, place.height);
    ImGui::PushID(static_cast<int>(place.x));
    ImGui::PushID(static_cast<int>(place.y));
    ImGuiID id = ImGui::GetID("text");
    ImGui::InvisibleButton("text", size);
    ImGui::PopID();
    ImGui::PopID();
    GuiFrame::VisitByKeys(GuiFrame::ControlKind::Field);
    bool enabled = !(ImGui::GetItemFlags() & ImGuiItemFlags_Disabled);
    if (enabled) fields.push_back(id);

    if ((ImGui::IsItemActivated() && !IsTypingIn(id)) || (focusNext && enabled)) Focus(id, focusNext);
    if (enabled) focusNext = false;
    if (IsTypingIn(id) && (!enabled || (Input::MousePressed() && !ImGui::IsItemHovered()))) {
        Input::LeaveKeyboard(&typing);
    }
    bool active = IsTypingIn(id);

    TextEditor other;
    TextEditor& editor = active ? typing.editor : other;
    editor.maximumLength = maximumLength;
    editor.password = password;
    editor.severalLines = severalLines;
    editor.refused = refused;
    if (editor.Text() != text) editor.SetText(text);
    if (active) typing.wasDrawn = true;
    // What is typed next takes the place of a line, but goes on with a longer text.
    if (active && std::exchange(typing.byKeyboard, false)) {
        editor.SelectAll();
        if (severalLines) editor.PlaceCursor(static_cast<int>(text.size()), false);
    }
    const int cursor = editor.Cursor();
    bool changed = active && editor.Type(Input::TypedKeys());
    if (active) typing.stands = editor.Cursor() == cursor;

    ImFont* font = GuiFrame::Font(Gui::Style().size, text);
    float lineHeight = font->FontSize;
    ImVec2 padding = ImGui::GetStyle().FramePadding;
    if (!severalLines) padding.y = std::round((size.y - lineHeight) / 2);
    auto measure = [&](const std::string& part) {
        return font->CalcTextSizeA(lineHeight, FLT_MAX, 0, part.data(), part.data() + part.size()).x;
    };
    Vector2 room = {size.x - 2 * padding.x, size.y - 2 * padding.y};
    TextEditor::Layout layout = editor.Arrange(room, lineHeight, measure);
    if (active && ImGui::IsItemActive()) {
        ImVec2 mouse = ImGui::GetIO().MousePos - corner - padding;
        UseMouse(editor, editor.PlaceAt({mouse.x, mouse.y}, layout, lineHeight, measure));
        layout = editor.Arrange(room, lineHeight, measure);
    }

    DrawField(corner, size, active);
    ImDrawList& list = *ImGui::GetWindowDrawList();
    ImVec2 from = corner + padding;
    list.PushClipRect({from.x - 1, corner.y}, {from.x + room.x + 2, corner.y + size.y}, true);
    auto fill = [&](const Rect& rect, ImU32 color) {
        list.AddRectFilled({from.x + rect.x, from.y + rect.y},
                           {from.x + rect.x + rect.width, from.y + rect.y + rect.height}, color);
    };
    for (const Rect& rect : layout.selection) fill(rect, ImGui::GetColorU32(ImGuiCol_TextSelectedBg));
    for (const TextEditor::Line& line : layout.lines) {
        list.AddText(font, lineHeight, {from.x + line.x, from.y + line.y},
                     GuiFrame::ToImGui(GuiFrame::Colors::Ink), line.shown.data(),
                     line.shown.data() + line.shown.size());
    }
    bool blinksOn = std::fmod(Time::RealSeconds(), 1.0) < 0.6;
    if (active && blinksOn) fill(layout.cursor, GuiFrame::ToImGui(GuiFrame::Colors::Ink));
    list.PopClipRect();

    text = editor.Text();
    return changed;
}

} // namespace

void GuiFrame::EndTyping() {
    std::vector<ImGuiID> drawn;
    drawn.swap(fields);
    if (!Input::HasKeyboard(&typing)) return;
    if (!std::exchange(typing.wasDrawn, false)) {
        Input::LeaveKeyboard(&typing);
        return;
    }
    for (const TypedKey& key : Input::TypedKeys()) {
        if (key.key != "Tab") continue;
        auto at = std::find(drawn.begin(), drawn.end(), typing.field) - drawn.begin();
        auto count = static_cast<long>(drawn.size());
        Focus(drawn[static_cast<std::size_t>((at + (key.shift ? count - 1 : 1)) % count)], true);
    }
}

ImGuiID GuiFrame::FieldWithKeyboard() {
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
    return Edit(place, text, maximumLength, false, false, refused);
}
bool PasswordField(Rect place, std::string& text, int maximumLength) {
    return Edit(place, text, maximumLength, true, false);
}
bool TextArea(Rect place, std::string& text, int maximumLength, std::string_view refused) {
    return Edit(place, text, maximumLength, false, true, refused);
}

void FocusNext() {
    focusNext = true;
}

bool EnterPressed() {
    if (GuiFrame::KeysAreInUse()) return false;
    if (Input::HasKeyboard(&typing) && typing.editor.TakesLineBreaks()) return false;
    const List<TypedKey>& keys = Input::TypedKeys();
    return std::any_of(keys.begin(), keys.end(),
                       [](const TypedKey& key) { return key.key == "Return" || key.key == "Keypad Enter"; });
}

bool FieldHasKeyboard() {
    return !fields.empty() && IsTypingIn(fields.back());
}

bool EnterPressedInField() {
    return FieldHasKeyboard() && EnterPressed();
}

} // namespace Gui
