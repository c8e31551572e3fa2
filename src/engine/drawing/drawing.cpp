#include "engine/drawing/drawing.h"

#include "engine/base/failures.h"
#include "engine/base/log.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/pointer.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/screen_image.h"
#include "engine/pictures/letters.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <vector>

namespace {

SDL_Window* window = nullptr;
SDL_Surface* memory = nullptr; // instead of a window
SDL_Renderer* device = nullptr;
bool isSoft = false; // no graphics device stands behind it
Painter painter;
std::vector<std::string> wantedPictures;
bool drawn = false;
bool isPretended = false; // the graphics device, see IsPretended

void Fit() {
    int width = 0, height = 0;
    if (device && SDL_GetRendererOutputSize(device, &width, &height) == 0) Screen::SetWindow(width, height);
    Pointer::Refresh();
}

void UseDevice() {
    SDL_RendererInfo info = {};
    SDL_GetRendererInfo(device, &info);
    isSoft = info.flags & SDL_RENDERER_SOFTWARE;
    ScreenImage::UseDevice(isSoft ? nullptr : device);
}

// A graphics driver that only pretends: the game's own drawing is quicker. Who names a driver gets it.
bool IsPretended() {
    if (SDL_GetHint(SDL_HINT_RENDER_DRIVER)) return false;
    auto getString = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    constexpr unsigned RendererName = 0x1F01;
    const char* name = getString ? getString(RendererName) : nullptr;
    return name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
}

void CloseWindow() {
    if (device) SDL_DestroyRenderer(device);
    if (window) SDL_DestroyWindow(window);
    device = nullptr;
    window = nullptr;
}

// As large as the display has room for, in half steps: pictures are sharpest at those. A small display is
// filled.
float FirstScale() {
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return 1;
    constexpr float Most = 0.92f; // of the display
    float fits = std::min(static_cast<float>(room.w) / static_cast<float>(Screen::Width()),
                          static_cast<float>(room.h) / static_cast<float>(Screen::Height()));
    return fits < 1 ? fits : std::max(1.0f, std::floor(fits * Most * 2) / 2);
}

bool TryWindow(const std::string& title, Uint32 kind, int samples) {
    if (isPretended && kind != SDL_RENDERER_SOFTWARE) return false;
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
    constexpr Uint32 Flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN;
    constexpr int Middle = SDL_WINDOWPOS_CENTERED;
    float scale = FirstScale();
    window = SDL_CreateWindow(title.c_str(), Middle, Middle,
                              static_cast<int>(static_cast<float>(Screen::Width()) * scale),
                              static_cast<int>(static_cast<float>(Screen::Height()) * scale), Flags);
    device = window ? SDL_CreateRenderer(window, -1, kind) : nullptr;
    isPretended = device && kind != SDL_RENDERER_SOFTWARE && IsPretended();
    if (device && !isPretended) return true;
    CloseWindow();
    return false;
}

void DrawWorld() {
    Letters::MakeRoom();
    SDL_SetRenderDrawColor(device, 0, 0, 0, 255);
    SDL_RenderClear(device);
    bool isFirst = true;
    for (const Camera* camera : Camera::All()) {
        if (isFirst) {
            Rect picture = Screen::Picture();
            SDL_FRect whole = {picture.x, picture.y, picture.width, picture.height};
            Color ground = camera->background;
            auto byte = [](float part) { return static_cast<Uint8>(Clamp01(part) * 255 + 0.5f); };
            SDL_SetRenderDrawColor(device, byte(ground.r), byte(ground.g), byte(ground.b), 255);
            SDL_RenderFillRectF(device, &whole);
            isFirst = false;
        }
        painter.Look(*camera);
        painter.Show(device, Drawing::Surface());
    }
}

PixelImage ReadPixels() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(device, &width, &height);
    PixelImage image(width, height);
    SDL_RenderReadPixels(device, nullptr, SDL_PIXELFORMAT_RGBA32, image.pixels.data(), width * 4);
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) image.pixels[alpha] = 255;
    return image;
}

} // namespace

namespace Drawing {

bool OpenWindow(const std::string& title) {
    Close();
    bool works = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    // Without a display a driver may take over that shows nothing.
    const char* driver = works ? SDL_GetCurrentVideoDriver() : "";
    bool shows = std::string(driver) != "offscreen" || SDL_getenv("SDL_VIDEODRIVER");
    if (!works || !shows) {
        Log::Warning("There is no display. --headless plays without one.");
        if (works) SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    constexpr Uint32 Real = SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC;
    constexpr int Smooth = 4; // for the slanting edges of dice; not every device can
    if (!TryWindow(title, Real, Smooth) && !TryWindow(title, Real, 0) &&
        !TryWindow(title, SDL_RENDERER_SOFTWARE, 0)) {
        Log::Warning(std::string("no window can be opened: ") + SDL_GetError());
        Close();
        return false;
    }
    SDL_SetWindowMinimumSize(window, Screen::Width() / 2, Screen::Height() / 2);
    SDL_ShowWindow(window);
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
    bool hadWindow = window != nullptr;
    CloseWindow();
    Pointer::Refresh();
    if (hadWindow) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    SDL_FreeSurface(memory);
    memory = nullptr;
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
    drawn = device && (window || !wantedPictures.empty());
    if (drawn) DrawWorld();
}

bool IsDrawn() {
    return drawn;
}

void End() {
    if (!drawn) return;
    drawn = false;
    for (const std::string& path : std::exchange(wantedPictures, {})) {
        try {
            ReadPixels().WritePng(path);
        } catch (const Failure& failure) {
            Log::Error(failure.what());
        }
    }
    SDL_RenderPresent(device);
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
SDL_Surface* Surface() {
    if (!isSoft) return nullptr;
    return window ? SDL_GetWindowSurface(window) : memory;
}
SDL_Window* Window() {
    return window;
}

} // namespace Drawing
