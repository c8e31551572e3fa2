// Draws dialogs. Call these functions in each frame, from OnGui:
//
//   Gui::Window window({180, 120, 330, 380}, "Find a board");
//   Gui::Label({22, 56, 200, 28}, "Name");
//   Gui::TextField({24, 86, 275, 30}, name, 30);
//   if (Gui::Button({214, 334, 96, 28}, "Close")) Close();
//
// Rectangles are x, y, width, height in game pixels from the upper left corner: of the screen for windows, of
// the window for what is in it. The same controls without a rectangle follow one another from top to bottom,
// inside a Row from left to right. The arrow keys move from control to control, and Return presses the one
// that they have reached. Window, Area, Row and so on last to the end of their block, also when it fails.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/ref.h"

#include <optional>
#include <string>
#include <string_view>

class Texture2D;

namespace Gui {

enum class Align { Left, Middle, Right };

// For messages: plain red and green can hardly be read on a panel.
inline constexpr Color Wrong = {1, 0.55f, 0.5f, 1}, Right = {0.6f, 0.9f, 0.5f, 1};

struct Style {
    std::optional<Color> color = {}; // of the text; the dialogs' own unless given
    float size = 20;                 // height of a line of text in game pixels
    Align align = Align::Left;
    bool wrap = false; // breaks lines at the right edge
};

class Scope {
public:
    Scope(const Scope&) = delete;
    Scope& operator=(const Scope&) = delete;

protected:
    Scope() = default;
};

// A framed panel with a title, which may be empty. Later ones are in front.
class Window : Scope {
public:
    [[nodiscard]] Window(Rect place, const std::string& title);
    ~Window();
};
// A region without a frame. The pointer reaches what is behind it, except at its controls.
class Area : Scope {
public:
    [[nodiscard]] explicit Area(Rect place);
    ~Area();
};
// A small frame for a note beside the pointer. It receives no taps.
class Tooltip : Scope {
public:
    [[nodiscard]] explicit Tooltip(Rect place);
    ~Tooltip();
};
class Row : Scope {
public:
    [[nodiscard]] Row();
    ~Row();
};
// Scrolls its content up and down if that is too long.
class ScrollView : Scope {
public:
    [[nodiscard]] explicit ScrollView(Rect place); // the player can also drag the content
    // `content` is the size of the whole content, which may also be wider than the place. `corner` is the
    // upper left corner of the visible part: scrolling changes it, and code may set it.
    ScrollView(Rect place, Vector2& corner, Vector2 content);
    ~ScrollView();
};
// Controls are greyed and do nothing while this exists with `true`.
class Disabled : Scope {
public:
    [[nodiscard]] explicit Disabled(bool disabled = true);
    ~Disabled();

private:
    bool disabled;
};

void Label(Rect place, const std::string& text, const Style& style = {});
void Label(const std::string& text, const Style& style = {}, float width = 0); // 0: as wide as the text
float TextWidth(const std::string& text, const Style& style = {});
// True in the frame of the click.
bool Button(Rect place, const std::string& text);
bool Button(const std::string& text, float width = 0);
bool Tab(Rect place, const std::string& text, bool chosen); // one of several beside each other
bool CloseButton();                                         // red, in the upper right corner of the window
bool IsPointedAt();                                         // the control that has just been drawn
// True while the player moves it.
bool Slider(Rect place, float& value, float from, float to);
void Picture(Rect place, const Ref<Texture2D>& texture, Color tint = {});

// True when the text changed. Longer texts are cut to the maximum number of characters; refused characters
// cannot be typed.
bool TextField(Rect place, std::string& text, int maximumLength, std::string_view refused = {});
bool PasswordField(Rect place, std::string& text, int maximumLength);
// A field with several lines, broken at the right edge. If it refuses line breaks, Return finishes it, as in
// a field of one line.
bool TextArea(Rect place, std::string& text, int maximumLength, std::string_view refused = {});

// A row of a list to choose from, as wide as its window.
enum class RowClick {
    None,
    Chosen,
    Opened
}; // a click or a double click; Return on the chosen row opens it, too
RowClick ListRow(const std::string& text, bool chosen, const Ref<Texture2D>& icon = nullptr);

// The next text field gets the keyboard.
void FocusNext();
bool FieldHasKeyboard();    // the text field that has just been drawn
bool EnterPressed();        // in this frame, unless it made a line break
bool EnterPressedInField(); // in the text field that has just been drawn
bool EscapePressed();

// True if a window covers this point of the screen (origin lower left), which then receives no taps.
bool Covers(Vector2 screenPoint);
bool PointerIsOverDialog();

// For the main loop: draws the dialogs of this frame / removes everything.
void Draw();
void Reset();

} // namespace Gui
