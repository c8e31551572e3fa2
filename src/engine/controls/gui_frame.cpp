/*
 * Lays dialogs out with Dear ImGui and hands each of its draw lists to Drawing::Over, together
 * with the rectangle it fills and a number for its looks. Begin does its work once per frame: it
 * makes the context if there is none, rebuilds style and fonts when the scale, the sizes or the
 * letters have changed, and passes the pointer on. Controls then ask for fonts and pictures and
 * report what they cover. Draw closes the frame, makes the reported rectangles the ones that
 * Covers answers from, and drops pictures that were not shown. Textures belong to one graphics
 * device, so both caches remember its number.
 */
#include "engine/controls/gui_frame.h"

#include "engine/base/clock.h"
#include "engine/base/fingerprint.h"
#include "engine/base/log.h"
#include "engine/controls/gui_keys.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/screen_image.h"
#include "engine/drawing/texture.h"
#include "engine/input/input.h"
#include "engine/pictures/font_files.h"
#include "engine/pictures/pictures.h"

#include <SDL.h>
#include <imgui_internal.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <utility>

namespace {

// Pairs of first and last letter, ended by 0; 0x20ac stands twice because it is a range of one
// letter. The atlas keeps the pointer until it is built, and MeetLetters walks the same pairs.
constexpr ImWchar ownLetters[] = {0x20, 0x24f, 0x2010, 0x2044, 0x20ac, 0x20ac, 0};
using FontKey = std::pair<GuiFrame::Weight, float>; // size in game pixels

// Window pixels per game pixel. CreateContext sets it to 0, so that the comparison in Begin fails
// and the first style and fonts are made.
float scale = 1;
// Only grows while a context exists. BuildFonts makes one entry in `fonts` for each key here, so
// different counts tell Begin that a size is missing.
std::set<FontKey> wantedFonts;
std::map<FontKey, GuiFrame::SizedFont> fonts;
std::set<ImWchar> foreignLetters; // used so far, in addition to those in every font
bool lettersAreNew = false;
SDL_Texture* letters = nullptr;
int lettersOf = 0; // the device that has the letters
// Pictures as the dialogs need them, by the version of their pixels. Made when a dialog first shows them.
struct HeldPicture {
    SDL_Texture* texture;
    bool isSeen;
};
std::map<int, HeldPicture> heldPictures;
int heldBy = 0;                                  // the device that has the pictures
// Part of every fingerprint: a new texture can get the address of a destroyed one, and the letters
// keep one id for good, so new pixels would otherwise go unnoticed.
std::uint64_t made = 0;                          // number of pictures and letters made so far
// Cover fills the first while dialogs are drawn, and Draw moves it to the second, which is
// complete and can be asked during the next frame.
std::vector<Rect> covers, coversBefore;          // game pixels from the upper left
std::vector<std::string> dialogs, dialogsBefore; // titles
bool begun = false;

void SetStyle() {
    using namespace GuiFrame;
    // Starts from the library's defaults, not from the current style, because scaling sizes that
    // are already scaled would multiply them again at each change of the window.
    ImGuiStyle style;
    style.WindowPadding = {16, 12};
    style.WindowRounding = 14;
    style.WindowBorderSize = style.PopupBorderSize = 3;
    style.ChildRounding = 8;
    style.ChildBorderSize = 0;
    style.FramePadding = {10, 5};
    style.FrameRounding = 9;
    style.FrameBorderSize = 2.5f;
    style.ItemSpacing = {8, 8};
    style.ScrollbarSize = 14;
    style.ScrollbarRounding = 7;
    style.GrabRounding = 7;
    style.DisabledAlpha = 0.5f;
    style.AntiAliasedLinesUseTex = false;
    auto set = [&](ImGuiCol_ which, Color color) {
        style.Colors[which] = ImGui::ColorConvertU32ToFloat4(ToImGui(color));
    };
    set(ImGuiCol_Text, Color::White);
    set(ImGuiCol_WindowBg, Colors::Panel);
    set(ImGuiCol_ChildBg, Color::Clear);
    set(ImGuiCol_Border, Colors::PanelLight);
    set(ImGuiCol_FrameBg, Colors::Paper);
    set(ImGuiCol_FrameBgHovered, Colors::Paper);
    set(ImGuiCol_FrameBgActive, Color::White);
    // Rows of lists draw their own background.
    for (ImGuiCol_ row : {ImGuiCol_Header, ImGuiCol_HeaderHovered, ImGuiCol_HeaderActive})
        set(row, Color::Clear);
    set(ImGuiCol_PopupBg, Colors::Ink);
    set(ImGuiCol_ScrollbarBg, Colors::Ink);
    set(ImGuiCol_ScrollbarGrab, Colors::Gold);
    set(ImGuiCol_ScrollbarGrabHovered, Colors::Gold);
    set(ImGuiCol_ScrollbarGrabActive, Colors::Gold);
    set(ImGuiCol_TextSelectedBg, {0.36f, 0.76f, 0.95f, 0.6f});
    constexpr float Least = 0.25f; // sizes that a tiny window rounds down to 0 end the program
    style.ScaleAllSizes(std::max(scale, Least));
    // ScaleAllSizes leaves borders alone, so they are scaled here: 3 becomes 4.5 at a scale of
    // 1.5.
    style.WindowBorderSize *= scale;
    style.PopupBorderSize *= scale;
    style.FrameBorderSize *= scale;
    ImGui::GetStyle() = style;
}

// The library asks for the texture of the letters before there is one.
ImTextureID LettersId() {
    // The address of the variable serves as a name that stays the same when the texture is
    // replaced. PaintList exchanges it for the real texture.
    return reinterpret_cast<ImTextureID>(&letters);
}

// A texture is gone with its device, so one from an earlier device is only forgotten, not
// destroyed again.
void DropLetters() {
    if (letters && lettersOf == Drawing::DeviceNumber()) SDL_DestroyTexture(letters);
    letters = nullptr;
}

// All letters are drawn again if a size is missing or the window has changed its size.
void BuildFonts() {
    ImFontAtlas& atlas = *ImGui::GetIO().Fonts;
    // This frees all fonts of the library, so the pointers in `fonts` must go too. It may only
    // happen between frames, which is why Begin calls it before NewFrame.
    atlas.Clear();
    fonts.clear();
    ImFontConfig sharp;
    sharp.OversampleH = 1;
    sharp.PixelSnapH = true;
    lettersAreNew = false;
    ImFontConfig borrowed = sharp;
    // Merged letters go into the font that was added last, so the other files must follow directly
    // after the font they complete. A letter that is already there is kept: the first file that
    // has it provides it.
    borrowed.MergeMode = true;
    // The atlas keeps a pointer to these ranges as well, so they must live and stay unchanged
    // until atlas.Build().
    std::vector<ImWchar> foreign;
    for (const ImWchar letter : foreignLetters) foreign.insert(foreign.end(), {letter, letter});
    foreign.push_back(0);
    for (const FontKey& key : wantedFonts) {
        // Whole pixels, and at least 6: size 20 gives 27 at a scale of 1.33, but 6 instead of 5 at
        // 0.25.
        float pixels = std::max(std::round(key.second * scale), 6.0f);
        const bool bold = key.first == GuiFrame::Weight::Bold;
        const std::string& file = bold ? FontFiles::Bold() : FontFiles::Medium();
        ImFont* font =
            nullptr; // the library knows only one kind of font, and ends the program without a file
        if (file.ends_with(".ttf")) font = atlas.AddFontFromFileTTF(file.c_str(), pixels, &sharp, ownLetters);
        if (!font) {
            ImFontConfig plain;
            plain.SizePixels = pixels;
            font = atlas.AddFontDefault(&plain);
        }
        // The key keeps the size in game pixels that controls ask for, while the value holds the
        // rounded size in window pixels.
        fonts[key] = {font, pixels};
        for (const std::string& other : FontFiles::Others()) {
            if (foreignLetters.empty() || !other.ends_with(".ttf")) continue;
            atlas.AddFontFromFileTTF(other.c_str(), pixels, &borrowed, foreign.data());
        }
    }
    atlas.Build();
    atlas.SetTexID(LettersId());
    // The old texture shows the old atlas. Letters makes a new one when lists are drawn next.
    DropLetters();
}

void CreateContext() {
    ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    io.IniFilename = io.LogFilename = nullptr;
    // Lets a list have more vertices than 16-bit indices can count. PaintList has to add VtxOffset
    // in return.
    io.BackendFlags |= ImGuiBackendFlags_RendererHasVtxOffset;
    // Font falls back on the first font there is, so there must be at least one from the start.
    wantedFonts = {{GuiFrame::Weight::Normal, Gui::Style().size},
                   {GuiFrame::Weight::Bold, Gui::Style().size}};
    scale = 0;
}

void PaintList(SDL_Renderer* device, const ImDrawList& list, SDL_Texture* letterTexture) {
    for (const ImDrawCmd& command : list.CmdBuffer) {
        // The library gives left, top, right and bottom, SDL wants a size: 10, 20, 110, 70 becomes
        // a width of 100 and a height of 50.
        SDL_Rect clip = {static_cast<int>(command.ClipRect.x), static_cast<int>(command.ClipRect.y),
                         static_cast<int>(command.ClipRect.z - command.ClipRect.x),
                         static_cast<int>(command.ClipRect.w - command.ClipRect.y)};
        if (clip.w <= 0 || clip.h <= 0) continue;
        SDL_RenderSetClipRect(device, &clip);
        const ImDrawVert* vertices = list.VtxBuffer.Data + command.VtxOffset;
        const ImTextureID texture = command.GetTexID();
        // Position, colour and texture place lie interleaved in one array, hence the same stride
        // three times. Indices count from VtxOffset, so only the vertices after it are passed.
        SDL_RenderGeometryRaw(
            device, texture == LettersId() ? letterTexture : reinterpret_cast<SDL_Texture*>(texture),
            &vertices->pos.x, sizeof(ImDrawVert), reinterpret_cast<const SDL_Color*>(&vertices->col),
            sizeof(ImDrawVert), &vertices->uv.x, sizeof(ImDrawVert),
            list.VtxBuffer.Size - static_cast<int>(command.VtxOffset),
            list.IdxBuffer.Data + command.IdxOffset, static_cast<int>(command.ElemCount), sizeof(ImDrawIdx));
    }
}

// Made when first needed and again after DropLetters or on another device. After a failure
// `letters` is null, so the next frame tries again.
SDL_Texture* Letters(SDL_Renderer* device) {
    if (letters && lettersOf == Drawing::DeviceNumber()) return letters;
    unsigned char* pixels = nullptr;
    int width = 0, height = 0;
    ImGui::GetIO().Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    letters = SDL_CreateTexture(device, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    if (!letters) {
        Log::Error(std::string("the letters of dialogs: ") + SDL_GetError());
        return nullptr;
    }
    SDL_UpdateTexture(letters, nullptr, pixels, 4 * width);
    SDL_SetTextureBlendMode(letters, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(letters, SDL_ScaleModeLinear);
    lettersOf = Drawing::DeviceNumber();
    ++made;
    return letters;
}

// Keeps only pictures that were shown in this frame.
void DropPictures() {
    if (heldBy != Drawing::DeviceNumber()) heldPictures.clear(); // lost with their device
    for (auto held = heldPictures.begin(); held != heldPictures.end();) {
        // Takes the mark back for the next frame, so a picture stays only if Picture is asked for
        // it again in each frame.
        if (std::exchange(held->second.isSeen, false)) {
            ++held;
            continue;
        }
        SDL_DestroyTexture(held->second.texture);
        held = heldPictures.erase(held);
    }
}

// The part of the window that a dialog covers, and a number that changes when the dialog looks different.
std::pair<SDL_Rect, std::uint64_t> Measure(const ImDrawList& list, const SDL_Rect& viewport) {
    // Reversed limits, so that the first corner replaces both. A list without vertices keeps them,
    // which makes the width negative and the intersection below empty.
    ImVec2 least = {1e6f, 1e6f}, most = {-1e6f, -1e6f};
    for (const ImDrawVert& corner : list.VtxBuffer) {
        least = {std::min(least.x, corner.pos.x), std::min(least.y, corner.pos.y)};
        most = {std::max(most.x, corner.pos.x), std::max(most.y, corner.pos.y)};
    }
    std::uint64_t looks = Fingerprint(made, list.VtxBuffer.Data, list.VtxBuffer.size_in_bytes());
    looks = Fingerprint(looks, list.IdxBuffer.Data, list.IdxBuffer.size_in_bytes());
    for (const ImDrawCmd& command : list.CmdBuffer) {
        looks = Fingerprint(looks, &command.ClipRect, sizeof command.ClipRect);
        looks = Fingerprint(looks, (std::uintptr_t)command.GetTexID()); // a pointer in older libraries
    }
    // Leaves a margin for rounding. From 10.4 to 50.2 it starts at 9 and is 40 + 3 wide, so it
    // ends at 52.
    const SDL_Rect filled = {
        static_cast<int>(std::floor(least.x)) - 1, static_cast<int>(std::floor(least.y)) - 1,
        static_cast<int>(std::ceil(most.x - least.x)) + 3, static_cast<int>(std::ceil(most.y - least.y)) + 3};
    const SDL_Rect all = {0, 0, viewport.w, viewport.h};
    SDL_Rect place = {};
    SDL_IntersectRect(&all, &filled, &place);
    // The library counts from the corner of the picture, the caller needs places in the whole
    // window.
    return {{place.x + viewport.x, place.y + viewport.y, place.w, place.h}, looks};
}

void DrawLists(const ImDrawData& data) {
    SDL_Renderer* device = Drawing::Device();
    SDL_Texture* letterTexture = Letters(device);
    Rect picture = Screen::Picture();
    SDL_Rect viewport = {static_cast<int>(picture.x), static_cast<int>(picture.y),
                         static_cast<int>(picture.width), static_cast<int>(picture.height)};
    for (int i = 0; i < data.CmdListsCount; ++i) {
        const ImDrawList& list = *data.CmdLists[i];
        const auto [place, looks] = Measure(list, viewport);
        // The list is captured by reference and belongs to the library, so this must run before
        // the next NewFrame.
        Drawing::Over(place, looks, [=, &list] {
            // Moves the library's origin to the corner of the picture. It comes before the
            // clipping, because SDL takes clip rectangles relative to the viewport.
            SDL_RenderSetViewport(device, &viewport);
            PaintList(device, list, letterTexture);
            SDL_RenderSetClipRect(device, nullptr);
            SDL_RenderSetViewport(device, nullptr);
        });
    }
}

} // namespace

namespace GuiFrame {

float Scale() {
    return scale;
}

ImU32 ToImGui(Color color) {
    return ImGui::ColorConvertFloat4ToU32({color.r, color.g, color.b, std::max(color.a, 0.0f)});
}

ImU32 InkOf(Color color) {
    // With the disabled alpha of 0.5 letters keep about 0.71, and at 1 nothing changes.
    color.a *= std::sqrt(ImGui::GetStyle().Alpha);
    return ToImGui(color);
}

static void MeetLetters(const std::string& text) {
    const char* const end = text.data() + text.size();
    for (const char* at = text.data(); at < end;) {
        if (static_cast<unsigned char>(*at) < 0x80) {
            ++at;
            continue;
        }
        unsigned letter = 0;
        // Goes on by at least one byte, so that broken text cannot hold the loop.
        at += std::max(ImTextCharFromUtf8(&letter, at, end), 1);
        // Numbers beyond the library's range count as known, because the cast to ImWchar below
        // could turn them into other letters.
        bool isOwn = letter > IM_UNICODE_CODEPOINT_MAX;
        for (const ImWchar* range = ownLetters; *range; range += 2)
            isOwn = isOwn || (letter >= range[0] && letter <= range[1]);
        // Only the first meeting asks for new fonts. A letter that no font has therefore does not
        // cause a rebuild in each frame.
        if (!isOwn && foreignLetters.insert(static_cast<ImWchar>(letter)).second) lettersAreNew = true;
    }
}

// Needs Begin first, as `fonts` is empty before. A new size is shown for one frame in the first
// font of the map, the smallest of normal weight.
SizedFont Font(float size, const std::string& text, Weight weight) {
    MeetLetters(text);
    auto found = fonts.find({weight, size});
    if (found != fonts.end()) return found->second;
    wantedFonts.insert({weight, size}); // available in the next frame
    return fonts.begin()->second;
}

ImTextureID Picture(const Ref<Texture2D>& texture, float width) {
    if (!texture || !Drawing::IsDrawn()) return {};
    // Texture pixels per window pixel: 256 shown 64 wide gives 4.
    float density = static_cast<float>(texture->Width()) / std::max(width, 1.0f);
    const ScreenImage::Level& level = texture->OnScreen().For(density);
    if (level.texture) return reinterpret_cast<ImTextureID>(level.texture);
    // No graphics device has this picture yet.
    if (std::exchange(heldBy, Drawing::DeviceNumber()) != Drawing::DeviceNumber()) heldPictures.clear();
    // The first request makes an entry without a texture. If creating one fails, the entry stays
    // empty and the next request tries again. Textures of a former device were cleared just above,
    // so one found here can be used.
    HeldPicture& held = heldPictures[level.version];
    held.isSeen = true;
    if (held.texture) return reinterpret_cast<ImTextureID>(held.texture);
    const PixelImage& image = level.pixels;
    held.texture = SDL_CreateTexture(Drawing::Device(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                     image.width, image.height);
    if (!held.texture) return {};
    SDL_UpdateTexture(held.texture, nullptr, image.pixels.data(), image.width * 4);
    SDL_SetTextureBlendMode(held.texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(held.texture, SDL_ScaleModeLinear);
    ++made;
    return reinterpret_cast<ImTextureID>(held.texture);
}

// Cuts the sprite into three by three parts. The corners keep the border's size, while the edges
// and the middle are stretched between them.
void Stretch(const char* sprite, ImVec2 from, ImVec2 to, float border) {
    const Ref<Texture2D> texture = Resources::Load<Texture2D>(sprite);
    const Vector2 picture = {static_cast<float>(texture->Width() / Pictures::PixelsPerUnit),
                             static_cast<float>(texture->Height() / Pictures::PixelsPerUnit)};
    const ImTextureID id = Picture(texture, picture.x * scale);
    if (!id) return;
    // At most half the box, so that opposite corners meet instead of overlapping: a box 20 wide
    // with a border of 14 at scale 1 gets 10.
    const float inner = std::min({border * scale, (to.x - from.x) / 2, (to.y - from.y) / 2});
    // Whole pixels, because two parts that meet inside a pixel leave a dark line there.
    const float x[] = {std::round(from.x), std::round(from.x + inner), std::round(to.x - inner),
                       std::round(to.x)},
                y[] = {std::round(from.y), std::round(from.y + inner), std::round(to.y - inner),
                       std::round(to.y)},
                u[] = {0, border / picture.x, 1 - border / picture.x, 1},
                v[] = {0, border / picture.y, 1 - border / picture.y, 1};
    // White keeps the sprite's colours, and the alpha of the style fades it with a disabled
    // control.
    const ImU32 tint = ToImGui({1, 1, 1, ImGui::GetStyle().Alpha});
    for (int column = 0; column < 3; ++column) {
        for (int row = 0; row < 3; ++row) {
            ImGui::GetWindowDrawList()->AddImage(id, {x[column], y[row]}, {x[column + 1], y[row + 1]},
                                                 {u[column], v[row]}, {u[column + 1], v[row + 1]}, tint);
        }
    }
}

void Cover(ImVec2 corner, ImVec2 size) {
    covers.push_back({corner.x / scale, corner.y / scale, size.x / scale, size.y / scale});
}

void CoverWithDialog(const std::string& title, ImVec2 corner, ImVec2 size) {
    Cover(corner, size);
    dialogs.push_back(title);
}

void Begin() {
    if (begun) return;
    begun = true;
    if (!ImGui::GetCurrentContext()) CreateContext();
    // All three changes need a new atlas, and it must be ready before NewFrame, because controls
    // hold its fonts during the frame.
    if (scale != Screen::Scale() || wantedFonts.size() != fonts.size() || lettersAreNew) {
        scale = Screen::Scale();
        SetStyle();
        BuildFonts();
    }
    ImGuiIO& io = ImGui::GetIO();
    io.DisplaySize = Pixels(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
    // The library demands a time above 0 for a new frame, also while the clock stands still.
    io.DeltaTime = std::max(Time::FrameSeconds(), 0.001f);
    Vector2 pointer = Input::PointerPosition();
    // Input counts y from below, the library from above: 100 in a height of 600 becomes 500.
    io.MousePos = Pixels(pointer.x, static_cast<float>(Screen::Height()) - pointer.y);
    // Keeps the state from the last frame with a dialog, to notice below that a press ended
    // without a release being reported.
    const bool wasDown = std::exchange(io.MouseDown[0], Input::MouseHeld());
    io.MouseWheel = Input::WheelNotches();
    ImGui::NewFrame();
    // The press was used up, so its release must not press a button.
    if (wasDown && !Input::MouseHeld() && !Input::MouseReleased()) ImGui::ClearActiveID();
}

} // namespace GuiFrame

namespace Gui {

bool Covers(Vector2 screenPoint) {
    float fromTop = static_cast<float>(Screen::Height()) - screenPoint.y;
    return std::any_of(coversBefore.begin(), coversBefore.end(),
                       [=](const Rect& rect) { return rect.Contains(screenPoint.x, fromTop); });
}

bool PointerIsOverDialog() {
    return Covers(Input::PointerPosition());
}

void Draw() {
    coversBefore.swap(covers);
    covers.clear();
    // Compares titles in drawing order. Fewer than before means closed; otherwise a difference
    // means opened, so "A" replaced by "B" counts as opened.
    if (dialogs.size() < dialogsBefore.size())
        Input::SomethingClosed();
    else if (dialogs != dialogsBefore)
        Input::SomethingOpened();
    dialogsBefore = std::exchange(dialogs, {});
    // Runs also without a dialog, so that a vanished field gives the keyboard back. It must
    // precede FollowArrows, which would otherwise start a step from that field.
    GuiFrame::EndTyping();
    GuiFrame::FollowArrows();
    if (std::exchange(begun, false)) {
        // The library's frame has to be finished even if nothing is drawn, or the next NewFrame
        // would fail.
        ImGui::Render();
        if (Drawing::IsDrawn()) DrawLists(*ImGui::GetDrawData());
    }
    // After DrawLists, because the commands in the lists hold plain pointers to these textures.
    if (Drawing::IsDrawn()) DropPictures();
}

void Reset() {
    if (!ImGui::GetCurrentContext()) return;
    DropLetters();
    if (begun) ImGui::EndFrame();
    begun = false;
    // Frees the atlas, so the font pointers are cleared next. The foreign letters are kept and go
    // into the fonts of the next context.
    ImGui::DestroyContext();
    fonts.clear();
    covers.clear();
    coversBefore.clear();
    dialogs.clear();
    dialogsBefore.clear();
}

} // namespace Gui
