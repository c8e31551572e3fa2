/*
 * Draws the game's controls with Dear ImGui, anew in each frame. Places come in units of the game
 * and become pixels through Pixels and Scale. A button, slider or row first puts down an ImGui
 * item that takes the input, then asks VisitByKeys about the arrow keys, and then paints pictures
 * and text over it. Windows, rows, areas and lists open in the constructor and close in the
 * destructor, so they must end in the reverse order of their making. The open rows, the number of
 * open windows and the list pressed last are shared by all calls.
 */
#include "engine/controls/gui.h"

#include "engine/base/containers.h"
#include "engine/controls/gui_frame.h"
#include "engine/controls/gui_keys.h"
#include "engine/controls/list_drag.h"
#include "engine/drawing/texture.h"
#include "engine/input/input.h"

#include <imgui_internal.h>

#include <cmath>
#include <map>
#include <vector>

using GuiFrame::ControlKind, GuiFrame::KeyVisit, GuiFrame::VisitByKeys;
using GuiFrame::Pixels, GuiFrame::SizedFont;
using GuiFrame::Weight;

namespace {

// For windows whose place is set in each frame. ScrollView does without these flags, since they
// would stop its scrolling.
constexpr ImGuiWindowFlags stillWindow = ImGuiWindowFlags_NoTitleBar | ImGuiWindowFlags_NoResize |
                                         ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoCollapse |
                                         ImGuiWindowFlags_NoSavedSettings | ImGuiWindowFlags_NoScrollbar |
                                         ImGuiWindowFlags_NoScrollWithMouse;
constexpr float titleHeight = 46, sliderSteps = 20;

std::vector<int> rows; // number of controls in each open row, the innermost row last
// Counts only Window objects, not areas or tooltips. It decides whether a region becomes a child
// and whether single controls have to cover the screen.
int openWindows = 0;
std::map<std::string, int> windowsOfFrame; // by title; equal titles are distinguished by their order
int frameOfWindows = -1;

// The ID must be the same in each frame, or ImGui forgets what it keeps for the window, such as
// how far it is scrolled. Counting starts again with a new frame, so two windows called "Shop" are
// always "Shop##0" and "Shop##1", as long as their order stays the same.
std::string WindowId(const std::string& title) {
    if (frameOfWindows != ImGui::GetFrameCount()) windowsOfFrame.clear();
    frameOfWindows = ImGui::GetFrameCount();
    return title + "##" + std::to_string(windowsOfFrame[title]++);
}

// The place of the next control without a rectangle.
void Follow() {
    GuiFrame::Begin();
    // The first control of a row finds 0 and stays where the row begins; later ones move up beside
    // the one before. Outside of rows each control gets a line of its own.
    if (!rows.empty() && rows.back()++ > 0) ImGui::SameLine();
}

void PlaceAt(Rect place) {
    GuiFrame::Begin();
    ImGui::SetCursorPos(Pixels(place.x, place.y));
}

// Controls outside of windows also keep taps from the screen below them.
void CoverItem() {
    if (!openWindows) GuiFrame::Cover(ImGui::GetItemRectMin(), ImGui::GetItemRectSize());
}

void DrawLine(ImVec2 corner, float width, const char* from, const char* to, const Gui::Style& style,
              const SizedFont& font) {
    // With a width of 100 and a text of 60, 40 are free: the middle moves the text by 20, the
    // right by 40. A text wider than its place gives a negative number and sticks out to the left.
    float free = width - font.Measure(from, to).x;
    if (style.align == Gui::Align::Middle) corner.x += std::round(free / 2);
    if (style.align == Gui::Align::Right) corner.x += free;
    ImGui::GetWindowDrawList()->AddText(font.font, font.size, corner,
                                        GuiFrame::InkOf(style.color.value_or(Color::White)), from, to);
}

// Where to break a line at the latest. The library would also break between a word and its comma.
const char* FindBreak(const char* line, const char* lineBreak, float wrap, const SizedFont& font) {
    // At least one byte further than the line's start, or DrawText would never come to an end in a
    // place narrower than a letter.
    const char* stop = std::max(line + 1, font.font->CalcWordWrapPositionA(1, line, lineBreak, wrap));
    // Goes back to the last space before the stop. Without one, the word itself is broken. If the
    // rest fits, stop is already the line break and nothing is searched.
    for (const char* space = stop; stop < lineBreak && space > line; --space) {
        if (*space == ' ') return space;
    }
    return stop;
}

// Returns the height. A width of 0 is that of the text.
ImVec2 DrawText(float width, const std::string& text, const Gui::Style& style,
                Weight weight = Weight::Normal) {
    // Only paints: the cursor stays and no ImGui item is made, so a caller that needs the room
    // must reserve it, as the Label without a rectangle does with Dummy.
    const SizedFont font = GuiFrame::Font(style.size, text, weight);
    float wrap = style.wrap && width > 0 ? width : 0;
    ImVec2 size = font.Measure(text, wrap);
    if (width == 0) width = size.x;
    ImVec2 corner = ImGui::GetCursorScreenPos();
    const char* const end = text.data() + text.size();
    for (const char* line = text.data(); line < end; ++line) {
        const char* const lineBreak = std::find(line, end, '\n');
        // Runs at least once, so that an empty line takes its height too: in "a\n\nb" the b stands
        // two lines below the a. The outer loop then steps over the line break itself.
        do {
            const char* stop =
                wrap > 0 && line < lineBreak ? FindBreak(line, lineBreak, wrap, font) : lineBreak;
            DrawLine(corner, width, line, stop, style, font);
            corner.y += font.size;
            line = stop;
            if (line < lineBreak && *line == ' ') ++line; // leaves out the space at the line break
        } while (line < lineBreak);
    }
    return {width, size.y};
}

// The mark of the arrow keys, around the control that has just been drawn. It may stick out of its list or
// window.
void DrawKeyMark(ImVec2 corner, ImVec2 end) {
    const float edge = 6 * GuiFrame::Scale();
    ImRect visible = ImGui::GetCurrentWindow()->ClipRect;
    visible.Expand(edge);
    // False replaces the current clipping instead of narrowing it; otherwise the list would cut
    // off the mark at its edge.
    ImGui::PushClipRect(visible.Min, visible.Max, false);
    GuiFrame::Stretch("widgets/key-mark", {corner.x - edge, corner.y - edge}, {end.x + edge, end.y + edge},
                      15);
    ImGui::PopClipRect();
}

struct Press {
    ImVec2 corner, end;
    bool held = false, pressed = false;
};

// A button with the game's pictures, without its text. It grows a little while the pointer is on it.
Press DrawButtonGround(const std::string& id, ImVec2 size, const char* picture, const char* heldPicture) {
    const ImVec2 place = ImGui::GetCursorPos();
    Press press;
    press.corner = ImGui::GetCursorScreenPos();
    press.end = {press.corner.x + size.x, press.corner.y + size.y};
    // The place is part of the ID, so that two buttons with the same text in one window don't
    // count as one.
    ImGui::PushID(static_cast<int>(place.x));
    ImGui::PushID(static_cast<int>(place.y));
    press.pressed = ImGui::InvisibleButton(id.c_str(), size);
    ImGui::PopID();
    ImGui::PopID();
    // This and VisitByKeys come right after the button, before anything else is drawn, because
    // CoverItem asks ImGui for the last item.
    CoverItem();
    const KeyVisit keys = VisitByKeys(ControlKind::Button);
    press.pressed = press.pressed || keys.isPressed;
    press.held = ImGui::IsItemActive();
    // Only the picture grows; the surface that can be pressed keeps its size.
    const float growth =
        (ImGui::IsItemHovered() && Input::HasPointer()) || keys.isHere ? 1.5f * GuiFrame::Scale() : 0;
    GuiFrame::Stretch(press.held ? heldPicture : picture, {press.corner.x - growth, press.corner.y - growth},
                      {press.end.x + growth, press.end.y + growth});
    if (keys.isHere) DrawKeyMark(press.corner, press.end);
    return press;
}

// The middle of the button's surface, which is above the middle of the whole picture.
ImVec2 FaceOf(const Press& press) {
    // At rest the middle is 3 units above that of the picture, while held 2.5 units below. So text
    // and signs sink by 5.5 units with the press.
    const float lift = (press.held ? -2.5f : 3) * GuiFrame::Scale();
    return {(press.corner.x + press.end.x) / 2, (press.corner.y + press.end.y) / 2 - lift};
}

bool DrawButton(const std::string& text, ImVec2 size, bool chosen = false) {
    const SizedFont font = GuiFrame::Font(Gui::Style().size, text, Weight::Bold);
    const ImVec2 letters = font.Measure(text);
    // A size of 0 or less fits the text, with one and a half paddings on either side: letters 80
    // wide and a padding of 8 give 104.
    if (size.x <= 0) size.x = letters.x + 3 * ImGui::GetStyle().FramePadding.x;
    if (size.y <= 0) size.y = letters.y + 3 * ImGui::GetStyle().FramePadding.y;
    const Press press = DrawButtonGround(text, size, chosen ? "buttons/button-chosen" : "buttons/button-rest",
                                         chosen ? "buttons/button-chosen" : "buttons/button-held");
    const ImVec2 face = FaceOf(press);
    // Rounded, so that the letters begin on whole pixels.
    ImGui::GetWindowDrawList()->AddText(
        font.font, font.size, {std::round(face.x - letters.x / 2), std::round(face.y - letters.y / 2)},
        GuiFrame::InkOf(chosen ? GuiFrame::Colors::Ink : Color::White), text.data(),
        text.data() + text.size());
    return press.pressed;
}

void DrawPicture(const Ref<Texture2D>& texture, ImVec2 size, Color tint) {
    ImTextureID picture = GuiFrame::Picture(texture, size.x);
    // Without a picture the room is still taken, so that what follows keeps its place.
    if (!picture) return ImGui::Dummy(size);
    // Must be read before Dummy, which moves the cursor on.
    const ImVec2 corner = ImGui::GetCursorScreenPos();
    ImGui::Dummy(size);
    // The draw list doesn't know the transparency of the style. Without this, a picture inside
    // Disabled would not fade.
    tint.a *= ImGui::GetStyle().Alpha;
    ImGui::GetWindowDrawList()->AddImage(picture, corner, {corner.x + size.x, corner.y + size.y}, {0, 0},
                                         {1, 1}, GuiFrame::ToImGui(tint));
}

// The list that the player pressed last.
struct {
    // One record is enough for all lists. It stays with a list after the release, until another
    // one is pressed.
    ImGuiID id = 0;
    ListDrag drag;
    float scrolled = 0; // exactly; the list itself keeps only whole pixels
} pressedList;

// Scrolls the list that has just begun while the player drags its content.
void DragList() {
    // The current window is the list only between its BeginChild and EndChild, so this runs right
    // after the beginning.
    const ImGuiWindow& list = *ImGui::GetCurrentWindow();
    const float place = Input::PointerPosition().y;
    // InnerRect leaves out the scrollbar, so a press there starts no drag. The flag lets the list
    // count as hovered even while a control is held.
    const bool isOver = ImGui::IsWindowHovered(ImGuiHoveredFlags_AllowWhenBlockedByActiveItem) &&
                        list.InnerRect.Contains(ImGui::GetIO().MousePos);
    if (Input::MousePressed() && isOver) {
        pressedList.id = list.ID;
        pressedList.drag.Press(place);
    }
    if (pressedList.id != list.ID) return;
    // The drag reckons in units of the pointer, the list in pixels.
    const float way = pressedList.drag.Follow(place, list.ScrollMax.y > 0) * GuiFrame::Scale();
    if (pressedList.drag.IsDragging()) ImGui::ClearActiveID(); // the release presses no row
    // Without a drag this takes over the list's own place, for example after the mouse wheel.
    // During one it adds up fractions: from 10, three moves of 0.4 lead to 11.2, while adding to
    // whole pixels would stay at 10. The limits keep a drag beyond the end from being saved up.
    pressedList.scrolled =
        way == 0 ? list.Scroll.y : Clamp(pressedList.scrolled + way, 0.0f, list.ScrollMax.y);
    if (way != 0) ImGui::SetScrollY(pressedList.scrolled);
}

void BeginRegion(Rect place, const char* kind) {
    GuiFrame::Begin();
    // Inside a window a region is a child placed relative to it; elsewhere it is a window of its
    // own. EndRegion asks the same question again, so a Window opened within a region must be
    // closed before the region ends.
    if (openWindows) {
        ImGui::SetCursorPos(Pixels(place.x, place.y));
        ImGui::BeginChild(WindowId(kind).c_str(), Pixels(place.width, place.height), false, stillWindow);
    } else {
        ImGui::SetNextWindowPos(Pixels(place.x, place.y));
        ImGui::SetNextWindowSize(Pixels(place.width, place.height));
        ImGui::Begin(WindowId(kind).c_str(), nullptr, stillWindow | ImGuiWindowFlags_NoBackground);
    }
}

// Newer libraries end the program if a window closes right after its cursor was moved, for example after a
// label.
void FillCursor() {
    ImGui::Dummy({0, 0});
}

void EndRegion() {
    FillCursor();
    if (openWindows)
        ImGui::EndChild();
    else
        ImGui::End();
}

} // namespace

namespace Gui {

Window::Window(Rect place, const std::string& title) {
    GuiFrame::Begin();
    ImVec2 corner = Pixels(place.x, place.y), size = Pixels(place.width, place.height);
    ImGui::SetNextWindowPos(corner);
    ImGui::SetNextWindowSize(size);
    ImGui::Begin(WindowId(title).c_str(), nullptr, stillWindow | ImGuiWindowFlags_NoBackground);
    // Windows drawn later are in front, whatever was pressed. So a dialog can't disappear behind its
    // background.
    ImGui::BringWindowToDisplayFront(ImGui::GetCurrentWindow());
    GuiFrame::CoverWithDialog(title, corner, size);
    ++openWindows;
    // The frame may reach beyond the part of the window where ImGui lets content show, so clipping
    // is lifted while it is drawn.
    ImGui::GetWindowDrawList()->PushClipRectFullScreen();
    GuiFrame::Stretch("frames/panel", corner, {corner.x + size.x, corner.y + size.y});
    ImGui::GetWindowDrawList()->PopClipRect();
    if (title.empty()) return;
    // The title begins at 16 and is 27 high, so it ends at 43, just above the content at 46.
    // Without a title the content begins at the window's usual padding.
    ImGui::SetCursorPos(Pixels(0, 16));
    Style style;
    style.size = 27;
    style.align = Align::Middle;
    style.color = GuiFrame::Colors::Gold;
    DrawText(size.x, title, style, Weight::Bold);
    ImGui::SetCursorPos({ImGui::GetStyle().WindowPadding.x, titleHeight * GuiFrame::Scale()});
}
Window::~Window() {
    --openWindows;
    FillCursor();
    ImGui::End();
}

Tooltip::Tooltip(Rect place) {
    // A tooltip takes no input, so it can't take the pointer away from the control that it
    // explains.
    GuiFrame::Begin();
    ImGui::SetNextWindowPos(Pixels(place.x, place.y));
    ImGui::SetNextWindowSize(Pixels(place.width, place.height));
    ImGui::Begin(WindowId("tooltip").c_str(), nullptr,
                 stillWindow | ImGuiWindowFlags_NoInputs | ImGuiWindowFlags_Tooltip);
}
Tooltip::~Tooltip() {
    FillCursor();
    ImGui::End();
}

Area::Area(Rect place) {
    BeginRegion(place, "area");
}
Area::~Area() {
    EndRegion();
}

Row::Row() {
    // Before the new row is added, so that the whole row counts as one control of the row around
    // it. The group then lets ImGui treat it as one item.
    Follow();
    ImGui::BeginGroup();
    rows.push_back(0);
}
Row::~Row() {
    rows.pop_back();
    ImGui::EndGroup();
}

ScrollView::ScrollView(Rect place) {
    PlaceAt(place);
    // Stays in force for the content and is taken back by the destructor. Both constructors must
    // therefore push exactly one style variable.
    ImGui::PushStyleVar(ImGuiStyleVar_ItemSpacing, Pixels(8, 2));
    ImGui::BeginChild(WindowId("scroll").c_str(), Pixels(place.width, place.height), false);
    DragList();
}
ScrollView::ScrollView(Rect place, Vector2& corner, Vector2 content) {
    PlaceAt(place);
    const std::string name = WindowId("scroll");
    // Belongs to the window around the list, because the list has not begun yet. It remembers the
    // corner that was handed out in the last frame.
    ImGuiStorage& lastCorner = *ImGui::GetStateStorage();
    const ImGuiID x = ImGui::GetID((name + "x").c_str()), y = ImGui::GetID((name + "y").c_str());
    // A difference means that the caller has moved the corner, so the list goes there; otherwise
    // the player's own scrolling stands. If the player scrolls to 120, 120 is handed out and
    // remembered, and nothing is forced in the next frame. Negative values become 0, since ImGui
    // would take them as "leave it".
    if (corner.x != lastCorner.GetFloat(x) || corner.y != lastCorner.GetFloat(y)) {
        ImGui::SetNextWindowScroll(Pixels(std::max(corner.x, 0.0f), std::max(corner.y, 0.0f)));
    }
    // Sets how far the list can scroll, even if only the visible part of the content is drawn.
    // Like the scroll position, it must be set before BeginChild.
    ImGui::SetNextWindowContentSize(Pixels(content.x, content.y));
    ImGui::PushStyleVar(ImGuiStyleVar_ItemSpacing, Pixels(8, 2));
    ImGui::BeginChild(name.c_str(), Pixels(place.width, place.height), false,
                      ImGuiWindowFlags_HorizontalScrollbar);
    // Read back from the list, so that the caller learns the place really reached, in units.
    corner = {ImGui::GetScrollX() / GuiFrame::Scale(), ImGui::GetScrollY() / GuiFrame::Scale()};
    lastCorner.SetFloat(x, corner.x);
    lastCorner.SetFloat(y, corner.y);
}
ScrollView::~ScrollView() {
    FillCursor();
    ImGui::EndChild();
    ImGui::PopStyleVar();
}

Disabled::Disabled(bool disabled) : disabled(disabled) {
    GuiFrame::Begin();
    if (disabled) ImGui::BeginDisabled();
}
Disabled::~Disabled() {
    // Only what the constructor has begun may be ended, so the choice is kept in the object.
    if (disabled) ImGui::EndDisabled();
}

// Only the width of the place matters: it aligns and wraps the text, which may run out below. As
// no item is made, IsPointedAt after it would still ask about the control before.
void Label(Rect place, const std::string& text, const Style& style) {
    PlaceAt(place);
    DrawText(place.width * GuiFrame::Scale(), text, style);
}
void Label(const std::string& text, const Style& style, float width) {
    Follow();
    // In a row the text is as high as that of a button.
    float top = rows.empty() ? 0 : ImGui::GetStyle().FramePadding.y;
    ImVec2 corner = ImGui::GetCursorPos();
    ImGui::SetCursorPosY(corner.y + top);
    ImVec2 size = DrawText(width * GuiFrame::Scale(), text, style);
    // Back to the start, so that Dummy reserves the text with its padding as one item: a text 20
    // high in a row with a padding of 6 takes 32. The next control follows from there.
    ImGui::SetCursorPos(corner);
    ImGui::Dummy({size.x, size.y + 2 * top});
}

float TextWidth(const std::string& text, const Style& style) {
    GuiFrame::Begin();
    // Divided by the scale, so the result can be used as the width of a Rect.
    return GuiFrame::Font(style.size, text).Measure(text).x / GuiFrame::Scale();
}

bool Button(Rect place, const std::string& text) {
    PlaceAt(place);
    return DrawButton(text, Pixels(place.width, place.height));
}
bool Button(const std::string& text, float width) {
    Follow();
    // The height of 0, like a width of 0, lets DrawButton fit the text.
    return DrawButton(text, Pixels(width, 0));
}
bool Tab(Rect place, const std::string& text, bool chosen) {
    PlaceAt(place);
    return DrawButton(text, Pixels(place.width, place.height), chosen);
}
bool CloseButton() {
    // The middle of the button is 26 units from the right edge of the current window and 30 from
    // the top. In a window 400 wide its corner is at 353.5 and 9.5. So it must be called while
    // that window is open.
    constexpr float size = 41, sign = 25, fromEdge = 26, fromTop = 30;
    PlaceAt(
        {ImGui::GetWindowWidth() / GuiFrame::Scale() - fromEdge - size / 2, fromTop - size / 2, size, size});
    const Press press =
        DrawButtonGround("close", Pixels(size, size), "buttons/key-close-rest", "buttons/key-close-held");
    const ImVec2 face = FaceOf(press), half = Pixels(sign / 2, sign / 2);
    const ImTextureID cross = GuiFrame::Picture(Resources::Load<Texture2D>("icons/close"), 2 * half.x);
    // Without the picture the button still works, only without its cross.
    if (cross) {
        ImGui::GetWindowDrawList()->AddImage(cross, {face.x - half.x, face.y - half.y},
                                             {face.x + half.x, face.y + half.y}, {0, 0}, {1, 1},
                                             GuiFrame::ToImGui({1, 1, 1, ImGui::GetStyle().Alpha}));
    }
    return press.pressed;
}

bool Slider(Rect place, float& value, float from, float to) {
    PlaceAt(place);
    const float scale = GuiFrame::Scale(), knob = 28 * scale, bar = 16 * scale;
    const ImVec2 size = Pixels(place.width, place.height), corner = ImGui::GetCursorScreenPos(),
                 end = {corner.x + size.x, corner.y + size.y};
    ImGui::PushID(static_cast<int>(place.x));
    ImGui::PushID(static_cast<int>(place.y));
    ImGui::InvisibleButton("slider", size);
    ImGui::PopID();
    ImGui::PopID();
    CoverItem();
    const KeyVisit keys = VisitByKeys(ControlKind::Slider);
    // The middle of the knob travels from half a knob after the left end to half a knob before the
    // right one. At least 1, because it is a divisor.
    const float before = value, room = std::max(size.x - knob, 1.0f);
    // Goes on while the slider is held, even if the pointer leaves it. With a width of 228 and a
    // knob of 28 the room is 200; a pointer 114 from the left gives (114 - 14) / 200, the middle
    // of the range.
    if (ImGui::IsItemActive())
        value = from + (to - from) * Clamp01((ImGui::GetIO().MousePos.x - corner.x - knob / 2) / room);
    // One step is a twentieth of the range, so 5 from 0 to 100. It needs from to be less than to.
    if (keys.sideways != 0)
        value = Clamp(value + static_cast<float>(keys.sideways) * (to - from) / sliderSteps, from, to);

    constexpr float barBorder = 15.9f; // the ends of a bar are half circles
    const float middle = (corner.y + end.y) / 2,
                at = corner.x + knob / 2 + room * (value - from) / (to - from);
    const float top = middle - bar / 2, bottom = middle + bar / 2;
    GuiFrame::Stretch(keys.isHere ? "widgets/track-chosen" : "widgets/track", {corner.x, top},
                      {end.x, bottom}, barBorder);
    GuiFrame::Stretch(keys.isHere ? "widgets/filled-chosen" : "widgets/filled", {corner.x, top}, {at, bottom},
                      barBorder);
    // Drawn last, so that it lies over the end of the filled part.
    GuiFrame::Stretch("widgets/knob", {at - knob / 2, middle - knob / 2}, {at + knob / 2, middle + knob / 2});
    // True only if the value changed in this call; holding the knob still gives false.
    return value != before;
}

bool IsPointedAt() {
    // While the arrow keys are in use, a pointer that merely rests on a control doesn't count. Ask
    // right after the control, since ImGui answers for its last item.
    return GuiFrame::KeysAreInUse() ? GuiFrame::KeysAreHere() : ImGui::IsItemHovered();
}

void Picture(Rect place, const Ref<Texture2D>& texture, Color tint) {
    PlaceAt(place);
    DrawPicture(texture, Pixels(place.width, place.height), tint);
}

RowClick ListRow(const std::string& text, bool chosen, const Ref<Texture2D>& icon) {
    Follow();
    const SizedFont font = GuiFrame::Font(Style().size, text);
    // Letters of 20 give a row of 30 and a gap of 6. The text then begins 12 from the left, or 48
    // with an icon: 12 + 30 + 6.
    float height = std::round(font.size * 1.5f), gap = std::round(height * 0.2f);
    const ImVec2 corner = ImGui::GetCursorScreenPos();
    const ImVec2 end = {corner.x + ImGui::GetContentRegionAvail().x, corner.y + height};
    // All rows share the name "##row", so their height in the list tells them apart. It is counted
    // from the top of the content and doesn't change when the list scrolls.
    ImGui::PushID(static_cast<int>(ImGui::GetCursorPosY()));
    const bool clicked = ImGui::Selectable("##row", chosen, 0, {0, height});
    ImGui::PopID();
    CoverItem();
    const KeyVisit keys = VisitByKeys(chosen ? ControlKind::ChosenRow : ControlKind::Row);
    // At the release, because the second press may begin to drag the list.
    const bool doubled = clicked && ImGui::GetIO().MouseClickedLastCount[ImGuiMouseButton_Left] == 2;

    ImDrawList& list = *ImGui::GetWindowDrawList();
    if (chosen)
        GuiFrame::Stretch("frames/chosen", corner, {end.x, end.y + 3 * GuiFrame::Scale()}); // its edge
    else if (keys.isHere || (IsPointedAt() && Input::HasPointer()))
        list.AddRectFilled(corner, end, GuiFrame::ToImGui(GuiFrame::Colors::PanelLight), 2 * gap);
    float x = corner.x + 2 * gap;
    // The room for an icon is taken even if its picture is missing, so that the texts of a list
    // stay in line.
    if (icon) {
        ImTextureID picture = GuiFrame::Picture(icon, height);
        if (picture) list.AddImage(picture, {x, corner.y}, {x + height, corner.y + height});
        x += height + gap;
    }
    list.AddText(font.font, font.size, {x, corner.y + std::round((height - font.size) / 2)},
                 GuiFrame::InkOf(chosen ? GuiFrame::Colors::Ink : Color::White), text.data(),
                 text.data() + text.size());
    // The chosen row also opens with the return key when the arrow keys aren't on it, but not
    // while the player is typing or the list is disabled.
    const bool hearsReturn = chosen && !clicked && !Input::IsTyping() && GuiFrame::IsEnabled();
    // Opened goes before Chosen: the first click of a double click reports Chosen, the second
    // Opened. Arrow keys that have just come to a row choose it like a click.
    if (doubled || keys.isPressed || (hearsReturn && EnterPressed())) return RowClick::Opened;
    return clicked || keys.hasCome ? RowClick::Chosen : RowClick::None;
}

bool EscapePressed() {
    // Searches all keys typed, so Escape is found even if others came with it.
    return std::ranges::any_of(Input::TypedKeys(), [](const TypedKey& key) { return key.key == "Escape"; });
}

} // namespace Gui
