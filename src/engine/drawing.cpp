/*
 * Owns one SDL renderer together with its target, which is a window or a surface in memory. After
 * opening, UseDevice() tells ScreenImage which renderer it can use, and Fit() passes the output
 * size to Screen. In a frame Begin() draws the world of the cameras, and End() first saves the
 * wanted screenshots and then presents the picture. Whatever is drawn through Device() between the
 * two calls therefore lies on top of the world and is in the screenshots too.
 */
#include "engine/drawing.h"

#include "engine/camera.h"
#include "engine/failures.h"
#include "engine/letters.h"
#include "engine/log.h"
#include "engine/painter.h"
#include "engine/screen.h"
#include "engine/screen_image.h"

#include <SDL.h>

#include <vector>

namespace {

SDL_Window* window = nullptr;
SDL_Surface* memory = nullptr; // instead of a window
SDL_Renderer* device = nullptr;
bool isSoft = false; // no graphics device stands behind it
Painter painter;
std::vector<std::string> wantedPictures;
bool drawn = false;
std::uint64_t lastShown = 0;

// Works in output pixels, which can be more than the window's own units on a high-DPI display. If
// the query fails, Screen keeps its former size.
void Fit() {
    int width = 0, height = 0;
    if (device && SDL_GetRendererOutputSize(device, &width, &height) == 0) Screen::SetWindow(width, height);
}

// Also called after a device reset, so it has to work repeatedly. ScreenImage gets null for a
// software renderer.
void UseDevice() {
    SDL_RendererInfo info = {};
    SDL_GetRendererInfo(device, &info);
    isSoft = info.flags & SDL_RENDERER_SOFTWARE;
    ScreenImage::UseDevice(isSoft ? nullptr : device);
}

SDL_Renderer* CreateDevice() {
    // The order is the preference: the software renderer is tried only if no accelerated one can
    // be created.
    for (Uint32 kind :
         {Uint32(SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC), Uint32(SDL_RENDERER_SOFTWARE)}) {
        if (SDL_Renderer* created = SDL_CreateRenderer(window, -1, kind)) return created;
    }
    return nullptr;
}

void DrawWorld() {
    Letters::MakeRoom();
    SDL_SetRenderDrawColor(device, 0, 0, 0, 255);
    SDL_RenderClear(device);
    // Null with a graphics device. Otherwise it is the surface behind the software renderer, so
    // that the painter gets the pixels as well as the renderer.
    SDL_Surface* surface = !isSoft ? nullptr : window ? SDL_GetWindowSurface(window) : memory;
    bool isFirst = true;
    for (const Camera* camera : Camera::All()) {
        // Only the first camera fills the ground, as a later fill would cover what is already
        // painted. Outside of Screen::Picture() the black of the clearing stays.
        if (isFirst) {
            Rect picture = Screen::Picture();
            SDL_FRect whole = {picture.x, picture.y, picture.width, picture.height};
            Color ground = camera->background;
            // Adding 0.5 rounds to the nearest step: 0.5 becomes 127.5, then 128.
            auto byte = [](float part) { return static_cast<Uint8>(Clamp01(part) * 255 + 0.5f); };
            SDL_SetRenderDrawColor(device, byte(ground.r), byte(ground.g), byte(ground.b), 255);
            SDL_RenderFillRectF(device, &whole);
            isFirst = false;
        }
        painter.Paint(device, surface, *camera);
    }
}

PixelImage ReadPixels() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(device, &width, &height);
    PixelImage image(width, height);
    SDL_RenderReadPixels(device, nullptr, SDL_PIXELFORMAT_RGBA32, image.pixels.data(), width * 4);
    // Makes the picture opaque, whatever alpha the target holds. Alpha is the fourth byte of each
    // pixel: 3, 7, 11 and so on.
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) image.pixels[alpha] = 255;
    return image;
}

// Where the display does not hold the program back, 60 pictures a second are enough.
void KeepPace() {
    constexpr std::uint64_t Shortest = 4, Usual = 16; // milliseconds
    std::uint64_t passed = SDL_GetTicks64() - lastShown;
    // If 1 ms has passed since the last picture, this waits 15 ms. From 4 ms on there is no delay.
    if (passed < Shortest) SDL_Delay(static_cast<Uint32>(Usual - passed));
    lastShown = SDL_GetTicks64();
}

} // namespace

namespace Drawing {

bool OpenWindow(const std::string& title) {
    Close();
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Log::Warning(std::string("there is no display: ") + SDL_GetError());
        return false;
    }
    // Dice are the only things with slanting edges.
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, 1);
    // Both attributes must be set before the window is created, because SDL uses them then.
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, 4);
    constexpr Uint32 Flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    constexpr int Anywhere = SDL_WINDOWPOS_CENTERED;
    window = SDL_CreateWindow(title.c_str(), Anywhere, Anywhere, Screen::Width(), Screen::Height(), Flags);
    device = window ? CreateDevice() : nullptr;
    if (!device) {
        // The message is read before Close(), whose SDL calls could replace it.
        Log::Warning(std::string("no window can be opened: ") + SDL_GetError());
        Close();
        return false;
    }
    SDL_SetWindowMinimumSize(window, Screen::Width() / 2, Screen::Height() / 2);
    UseDevice();
    Fit();
    return true;
}

void OpenWithoutWindow(int width, int height) {
    Close();
    memory =
        SDL_CreateRGBSurfaceWithFormat(0, width > 0 ? width : Screen::Width(),
                                       height > 0 ? height : Screen::Height(), 32, SDL_PIXELFORMAT_ARGB8888);
    device = memory ? SDL_CreateSoftwareRenderer(memory) : nullptr;
    if (!device) throw Failure(std::string("no picture can be drawn: ") + SDL_GetError());
    UseDevice();
    Fit();
}

void Close() {
    ScreenImage::UseDevice(nullptr);
    // The renderer goes first because it draws into the surface or window freed after it.
    if (device) SDL_DestroyRenderer(device);
    if (memory) SDL_FreeSurface(memory);
    if (window) {
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    device = nullptr;
    memory = nullptr;
    window = nullptr;
    // If the window is closed between Begin() and End(), End() then does nothing.
    drawn = false;
    Screen::SetWindow(0, 0);
}

void HandleEvent(const SDL_Event& event) {
    if (event.type == SDL_RENDER_DEVICE_RESET || event.type == SDL_RENDER_TARGETS_RESET) {
        UseDevice();
    } else if (event.type == SDL_WINDOWEVENT) {
        Fit();
    }
}

void Begin() {
    // Without a window, a frame costs nothing unless a screenshot is waiting.
    drawn = device && (window || !wantedPictures.empty());
    if (drawn) DrawWorld();
}

bool IsDrawn() {
    return drawn;
}

void End() {
    if (!drawn) return;
    drawn = false;
    // The list is emptied before saving, so a picture that fails is logged once and not tried
    // again. The others are still written.
    for (const std::string& path : std::exchange(wantedPictures, {})) {
        try {
            ReadPixels().WritePng(path);
        } catch (const Failure& failure) {
            Log::Error(failure.what());
        }
    }
    // Must follow ReadPixels(), as the renderer's contents are not reliable after presenting.
    SDL_RenderPresent(device);
    if (window) KeepPace();
}

void SaveScreenshot(const std::string& path) {
    wantedPictures.push_back(path);
}

PixelImage Snapshot() {
    DrawWorld();
    return ReadPixels();
}

SDL_Renderer* Device() {
    return device;
}
SDL_Window* Window() {
    return window;
}

} // namespace Drawing
