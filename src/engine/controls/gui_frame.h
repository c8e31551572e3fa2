// Connects dialogs with the library that lays them out. It works in the window's real pixels, so that letters
// are sharp, and begins a frame only if there is a dialog.
#pragma once

#include "engine/controls/gui.h"

#include <imgui.h>

#include <string>

namespace GuiFrame {

void Begin();  // does nothing if the frame has already begun
float Scale(); // window pixels per game pixel
inline ImVec2 Pixels(float x, float y) {
    return {x * Scale(), y * Scale()};
}
ImU32 ToImGui(Color color);
// Fades letters on a disabled control less than their background, so that the text can still be read.
ImU32 InkOf(Color color);

enum class Weight { Normal, Bold };
struct SizedFont {
    ImFont* font = nullptr;
    float size = 0; // the height of its lines in window pixels
    ImVec2 Measure(const char* from, const char* to, float wrap = 0) const {
        return font->CalcTextSizeA(size, FLT_MAX, wrap, from, to);
    }
    ImVec2 Measure(const std::string& text, float wrap = 0) const {
        return Measure(text.data(), text.data() + text.size(), wrap);
    }
};
// Has all letters of the text, if any installed font has them. New letters are available in the next frame.
SizedFont Font(float size, const std::string& text, Weight weight = Weight::Normal);

// `width` is in window pixels. 0: nothing is being drawn.
ImTextureID Picture(const Ref<Texture2D>& texture, float width);

// A sprite as StretchedSprite draws it, into the window that is being drawn. Corners in window pixels.
void Stretch(const char* sprite, ImVec2 from, ImVec2 to, float border = 14);

// Call it after all handlers of a frame. A text field that was not drawn loses the keyboard.
void EndTyping();
ImGuiID FieldWithKeyboard();      // 0: none
void GiveKeyboard(ImGuiID field); // 0: no field
bool FieldLeavesArrows();         // true if the cursor could not move up or down in this frame

// A rectangle in window pixels that receives no taps.
void Cover(ImVec2 corner, ImVec2 size);
// The same for a whole dialog. Presses end when it opens or closes, or when another one takes its place.
void CoverWithDialog(const std::string& title, ImVec2 corner, ImVec2 size);

// The colours of the game.
namespace Colors {
inline constexpr Color Ink = {0.18f, 0.145f, 0.263f, 1}, Panel = {0.231f, 0.2f, 0.345f, 1},
                       PanelLight = {0.416f, 0.38f, 0.596f, 1}, Paper = {1, 0.953f, 0.839f, 1},
                       Gold = {0.976f, 0.769f, 0.251f, 1};
}

} // namespace GuiFrame
