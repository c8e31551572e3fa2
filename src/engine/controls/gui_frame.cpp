#include "engine/controls/gui_frame.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/screen_image.h"
#include "engine/drawing/texture.h"
#include "engine/input/input.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <utility>

namespace {

constexpr const char* fontFiles[] = {"/usr/share/fonts/truetype/quicksand/Quicksand-Medium.ttf",
                                     "/usr/share/fonts/truetype/quicksand/Quicksand-Bold.ttf"};
using FontKey = std::pair<GuiFrame::Weight, float>; // size in game pixels

float scale = 1;
std::set<FontKey> wantedFonts;
std::map<FontKey, ImFont*> fonts;
SDL_Texture* letters = nullptr;
SDL_Renderer* lettersOf = nullptr;
std::vector<Rect> covers, coversBefore; // game pixels from the upper left
std::vector<SDL_Texture*> picturesOfFrame;
bool begun = false;

void SetStyle() {
    using namespace GuiFrame;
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
    style.DisabledAlpha = 0.45f;
    style.AntiAliasedLinesUseTex = false;
    auto set = [&](ImGuiCol_ which, Color color) {
        style.Colors[which] = ImGui::ColorConvertU32ToFloat4(ToImGui(color));
    };
    set(ImGuiCol_Text, Color::White);
    set(ImGuiCol_WindowBg, Colors::Panel);
    set(ImGuiCol_ChildBg, Color::Clear);
    set(ImGuiCol_Border, Colors::Ink);
    set(ImGuiCol_FrameBg, Colors::Paper);
    set(ImGuiCol_FrameBgHovered, Colors::Paper);
    set(ImGuiCol_FrameBgActive, Color::White);
    set(ImGuiCol_Button, Colors::Gold);
    set(ImGuiCol_ButtonHovered, Colors::GoldLight);
    set(ImGuiCol_ButtonActive, Colors::GoldDark);
    // Rows of lists draw their own ground.
    for (ImGuiCol_ row : {ImGuiCol_Header, ImGuiCol_HeaderHovered, ImGuiCol_HeaderActive})
        set(row, Color::Clear);
    set(ImGuiCol_PopupBg, Colors::Ink);
    set(ImGuiCol_ScrollbarBg, Colors::Ink);
    set(ImGuiCol_ScrollbarGrab, Colors::PanelLight);
    set(ImGuiCol_ScrollbarGrabHovered, Colors::Gold);
    set(ImGuiCol_ScrollbarGrabActive, Colors::Gold);
    set(ImGuiCol_SliderGrab, Colors::PanelLight);
    set(ImGuiCol_SliderGrabActive, Colors::Gold);
    set(ImGuiCol_TextSelectedBg, {0.36f, 0.76f, 0.95f, 0.6f});
    style.ScaleAllSizes(scale);
    style.WindowBorderSize *= scale;
    style.PopupBorderSize *= scale;
    style.FrameBorderSize *= scale;
    ImGui::GetStyle() = style;
}

void DropLetters() {
    if (letters && lettersOf == Drawing::Device()) SDL_DestroyTexture(letters);
    letters = nullptr;
}

// All letters are drawn anew when a size is missing or the window has another one.
void BuildFonts() {
    ImFontAtlas& atlas = *ImGui::GetIO().Fonts;
    atlas.Clear();
    fonts.clear();
    ImFontConfig sharp;
    sharp.OversampleH = 1;
    sharp.PixelSnapH = true;
    static const ImWchar signs[] = {0x20, 0x24f, 0x2010, 0x2044, 0x20ac, 0x20ac, 0};
    for (const FontKey& key : wantedFonts) {
        float pixels = std::max(std::round(key.second * scale), 6.0f);
        const char* file = fontFiles[key.first == GuiFrame::Weight::Bold];
        ImFont* font = atlas.AddFontFromFileTTF(file, pixels, &sharp, signs);
        if (!font) {
            ImFontConfig plain;
            plain.SizePixels = pixels;
            font = atlas.AddFontDefault(&plain);
        }
        fonts[key] = font;
    }
    atlas.Build();
    DropLetters();
}

void CreateContext() {
    ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    io.IniFilename = io.LogFilename = nullptr;
    io.BackendFlags |= ImGuiBackendFlags_RendererHasVtxOffset;
    wantedFonts = {{GuiFrame::Weight::Normal, Gui::Style().size},
                   {GuiFrame::Weight::Bold, Gui::Style().size}};
    scale = 0;
}

void PaintList(SDL_Renderer* device, const ImDrawList& list, SDL_Texture* letterTexture) {
    for (const ImDrawCmd& command : list.CmdBuffer) {
        SDL_Rect clip = {static_cast<int>(command.ClipRect.x), static_cast<int>(command.ClipRect.y),
                         static_cast<int>(command.ClipRect.z - command.ClipRect.x),
                         static_cast<int>(command.ClipRect.w - command.ClipRect.y)};
        if (clip.w <= 0 || clip.h <= 0) continue;
        SDL_RenderSetClipRect(device, &clip);
        const ImDrawVert* vertices = list.VtxBuffer.Data + command.VtxOffset;
        auto* texture = static_cast<SDL_Texture*>(command.GetTexID());
        SDL_RenderGeometryRaw(
            device, texture ? texture : letterTexture, &vertices->pos.x, sizeof(ImDrawVert),
            reinterpret_cast<const SDL_Color*>(&vertices->col), sizeof(ImDrawVert), &vertices->uv.x,
            sizeof(ImDrawVert), list.VtxBuffer.Size - static_cast<int>(command.VtxOffset),
            list.IdxBuffer.Data + command.IdxOffset, static_cast<int>(command.ElemCount), sizeof(ImDrawIdx));
    }
}

SDL_Texture* Letters(SDL_Renderer* device) {
    if (letters && lettersOf == device) return letters;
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
    lettersOf = device;
    return letters;
}

} // namespace

namespace GuiFrame {

float Scale() {
    return scale;
}

ImU32 ToImGui(Color color) {
    return ImGui::ColorConvertFloat4ToU32({color.r, color.g, color.b, std::max(color.a, 0.0f)});
}

ImFont* Font(float size, Weight weight) {
    auto found = fonts.find({weight, size});
    if (found != fonts.end()) return found->second;
    wantedFonts.insert({weight, size}); // there from the next frame on
    return fonts.begin()->second;
}

ImTextureID Picture(const Ref<Texture2D>& texture, float width) {
    if (!texture || !Drawing::IsDrawn()) return nullptr;
    float density = static_cast<float>(texture->Width()) / std::max(width, 1.0f);
    const ScreenImage::Level& level = texture->OnScreen().For(density);
    if (level.texture) return level.texture;
    // There is no graphics device that holds it.
    const PixelImage& image = level.pixels;
    SDL_Texture* made = SDL_CreateTexture(Drawing::Device(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                          image.width, image.height);
    if (!made) return nullptr;
    SDL_UpdateTexture(made, nullptr, image.pixels.data(), image.width * 4);
    SDL_SetTextureBlendMode(made, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);
    picturesOfFrame.push_back(made);
    return made;
}

void Cover(ImVec2 corner, ImVec2 size) {
    covers.push_back({corner.x / scale, corner.y / scale, size.x / scale, size.y / scale});
}

void Begin() {
    if (begun) return;
    begun = true;
    if (!ImGui::GetCurrentContext()) CreateContext();
    if (scale != Screen::Scale() || wantedFonts.size() != fonts.size()) {
        scale = Screen::Scale();
        SetStyle();
        BuildFonts();
    }
    ImGuiIO& io = ImGui::GetIO();
    io.DisplaySize = Pixels(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
    io.DeltaTime = std::max(Time::FrameSeconds(), 0.001f);
    Vector2 pointer = Input::PointerPosition();
    io.MousePos = Pixels(pointer.x, static_cast<float>(Screen::Height()) - pointer.y);
    io.MouseDown[0] = Input::MouseHeld();
    io.MouseWheel = Input::WheelNotches();
    ImGui::NewFrame();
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
    GuiFrame::EndTyping();
    if (!begun) return;
    begun = false;
    ImGui::Render();
    SDL_Renderer* device = Drawing::Device();
    if (!device || !Drawing::IsDrawn()) return;
    SDL_Texture* letterTexture = Letters(device);
    Rect picture = Screen::Picture();
    SDL_Rect viewport = {static_cast<int>(picture.x), static_cast<int>(picture.y),
                         static_cast<int>(picture.width), static_cast<int>(picture.height)};
    SDL_RenderSetViewport(device, &viewport);
    const ImDrawData* data = ImGui::GetDrawData();
    for (int i = 0; i < data->CmdListsCount; ++i) PaintList(device, *data->CmdLists[i], letterTexture);
    SDL_RenderSetClipRect(device, nullptr);
    SDL_RenderSetViewport(device, nullptr);
    for (SDL_Texture* made : std::exchange(picturesOfFrame, {})) SDL_DestroyTexture(made);
}

void Reset() {
    if (!ImGui::GetCurrentContext()) return;
    DropLetters();
    if (begun) ImGui::EndFrame();
    begun = false;
    ImGui::DestroyContext();
    fonts.clear();
    covers.clear();
    coversBefore.clear();
}

} // namespace Gui
