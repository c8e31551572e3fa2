/*
 * Opens the place where the game is drawn and runs each frame through it. There are two ways to
 * draw: the painter through an SDL graphics device, or a SoftScreen, which also serves when there
 * is no window. OpenWindow() tries the graphics device first, and then UseDevice() and Fit() tell
 * ScreenImage and Screen about the result. Begin() draws the world or leaves the frame out, Over()
 * adds drawing on top, and End() saves screenshots before it shows the picture. Code that draws in
 * between should ask IsDrawn(), as End() does nothing for a frame that was left out.
 */
#include "engine/drawing/drawing.h"

#include "engine/base/failures.h"
#include "engine/base/log.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/hidden_window.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/pointer.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/screen_image.h"
#include "engine/drawing/soft_screen.h"
#include "engine/drawing/texture.h"
#include "engine/pictures/letters.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <memory>
#include <utility>
#include <vector>

namespace {

SDL_Window* window = nullptr;
// Belongs to soft if that is set, otherwise to this code, which then has to destroy it.
SDL_Renderer* device = nullptr;
std::unique_ptr<SoftScreen> soft; // null if there is a graphics device
// Rises whenever a device comes into use, is reset or is replaced. One opening can raise it
// several times, so compare it only for equality with a remembered number.
int deviceNumber = 0;
Painter painter;
std::vector<std::string> wantedPictures;
bool drawn = false;
bool isCalm = false, isLeftOut = false;
bool isPretended = false; // the graphics device is only simulated, see IsPretended

void UseSoftScreen(int width, int height) {
    soft.reset();
    // A side of 0 is raised to 1, so there is always a picture to draw into. The device pointer
    // must be fetched anew, because the former one went with the old screen.
    soft = std::make_unique<SoftScreen>(std::max(width, 1), std::max(height, 1));
    device = soft->Device();
    ++deviceNumber;
}

void Fit() {
    int width = 0, height = 0;
    if (soft && window) {
        SDL_GetWindowSizeInPixels(window, &width, &height);
        // A new window size needs a new soft screen, and that changes the device too. Without a
        // window the size from OpenWithoutWindow() stays.
        if (width != soft->Width() || height != soft->Height()) UseSoftScreen(width, height);
        soft->ForgetShown();
    }
    if (device && SDL_GetRendererOutputSize(device, &width, &height) == 0) Screen::SetWindow(width, height);
    Pointer::Refresh();
}

void UseDevice() {
    // Null for the soft screen, so ScreenImage holds no device that Fit() could replace.
    ScreenImage::UseDevice(soft ? nullptr : device);
    ++deviceNumber;
}

// True for a graphics driver that only simulates a device: the game's own drawing is faster. Drivers chosen
// by the player are used anyway.
bool IsPretended() {
    // Needs the renderer to exist already, because OpenGL gives its name only with a current
    // context. If no name can be had, the device counts as real.
    if (SDL_GetHint(SDL_HINT_RENDER_DRIVER)) return false;
    auto getString = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    constexpr unsigned RendererName = 0x1F01;
    const char* name = getString ? getString(RendererName) : nullptr;
    return name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
}

void CloseWindow() {
    HiddenWindow::Forget();
    // A soft screen destroys its own device. The renderer goes before the window it draws into.
    if (device && !soft) SDL_DestroyRenderer(device);
    soft.reset();
    if (window) SDL_DestroyWindow(window);
    device = nullptr;
    window = nullptr;
}

bool IsWayland() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::strcmp(driver, "wayland") == 0;
}

// Uses the free part of the display, in half steps of the game's size, because pictures are sharpest then.
// Fills a small display completely.
SDL_Rect FirstPlace() {
    constexpr int TitleBar = 40, LowerEdge = 8, Panel = 48; // on Wayland the size of panels is unknown
    const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0)
        return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Screen::Width(), Screen::Height()};
    room.h -= TitleBar + LowerEdge + (IsWayland() ? Panel : 0);
    const float fits = std::min(static_cast<float>(room.w) / width, static_cast<float>(room.h) / height);
    // Example: a game of 800 x 600 in a room of 1920 x 1032 fits 1.72 times. floor(3.44) / 2 gives
    // 1.5, so the window gets 1200 x 900. A factor below 1, such as 0.8, is used as it is.
    const float scale = fits < 1 ? fits : std::floor(fits * 2) / 2;
    const int w = static_cast<int>(width * scale), h = static_cast<int>(height * scale);
    return {room.x + (room.w - w) / 2, room.y + (room.h - h) / 2, w, h};
}

bool TryWindow(const std::string& title, Uint32 kind, int samples) {
    // Once a simulated device was found, further attempts with a device end here at once, also
    // those after the change to X11. Only the soft screen is left.
    if (isPretended && kind != SDL_RENDERER_SOFTWARE) return false;
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
    // Hidden, so that rejected attempts don't flash up. OpenWindow() shows the window that stays.
    constexpr Uint32 Flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN;
    const SDL_Rect place = FirstPlace();
    window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h, Flags);
    if (kind == SDL_RENDERER_SOFTWARE) {
        // The surface is asked for first, as a window without one can't show the soft screen's
        // pictures.
        if (window && SDL_GetWindowSurface(window)) UseSoftScreen(1, 1); // Fit() sets the size
        if (soft) return true;
    } else if (window) {
        device = SDL_CreateRenderer(window, -1, kind);
        isPretended = device && IsPretended();
    }
    if (device && !isPretended) return true;
    // Clears window and device, so that the next attempt starts from nothing.
    CloseWindow();
    return false;
}

bool TryDisplay(const std::string& title) {
    // Wayland shows pictures only through a device, even a simulated one.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, IsWayland() ? "1" : "0");
    constexpr Uint32 Real = SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC;
    constexpr int Smooth = 4; // for the slanting edges of dice; not all devices support it
    // Stops at the first success: smooth edges, then the same device without them, then the soft
    // screen.
    return TryWindow(title, Real, Smooth) || TryWindow(title, Real, 0) ||
           TryWindow(title, SDL_RENDERER_SOFTWARE, 0);
}

void SetIcon(PixelImage& icon) {
    // The surface only borrows the icon's pixels. SDL makes its own copy for the window, so the
    // surface can be freed right away.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels.data(), icon.width, icon.height, 32,
                                                              icon.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

void DrawWorld() {
    Letters::MakeRoom();
    Texture2D::MakeRoom();
    if (soft) return soft->DrawWorld();
    const List<Camera*> cameras = Camera::All();
    // Clearing covers the whole output, so the lowest camera's background needs no rectangle of
    // its own.
    const Color ground =
        cameras.empty() ? Color::Black : cameras.front()->background; // also the colour of the bars
    const auto byte = [](float part) { return static_cast<Uint8>(Clamp01(part) * 255 + 0.5f); };
    SDL_SetRenderDrawColor(device, byte(ground.r), byte(ground.g), byte(ground.b), 255);
    SDL_RenderClear(device);
    for (const Camera* camera : cameras) {
        painter.Look(*camera);
        painter.Show(device);
    }
}

// With a device this must run before SDL_RenderPresent(), after which the contents are not
// reliable. Alpha is set to 255 to make the saved picture opaque.
PixelImage ReadPixels() {
    if (soft) return soft->Picture();
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(device, &width, &height);
    PixelImage image(width, height);
    SDL_RenderReadPixels(device, nullptr, SDL_PIXELFORMAT_RGBA32, image.pixels.data(), width * 4);
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) image.pixels[alpha] = 255;
    return image;
}

} // namespace

namespace Drawing {

bool OpenWindow(const std::string& title, PixelImage icon) {
    Close();
    // The screen saver stays on, and the click that activates the window also counts in the game.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    bool works = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    // Without a display SDL may choose a driver that shows nothing.
    const char* driver = works ? SDL_GetCurrentVideoDriver() : "";
    // The offscreen driver is accepted if SDL_VIDEODRIVER is set. After a failed start the name is
    // empty, because a null pointer must not reach std::string.
    bool shows = std::string(driver) != "offscreen" || SDL_getenv("SDL_VIDEODRIVER");
    if (!works || !shows) {
        Log::Warning("There is no display. --headless plays without one.");
        if (works) SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    bool opened = TryDisplay(title);
    if (!opened && IsWayland()) {
        // Without any graphics driver Wayland shows nothing, but its X server for older programs does.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        // The override priority is needed because an environment variable would win over a normal
        // hint. The hint remains, so later windows use X11 too.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11", SDL_HINT_OVERRIDE);
        opened = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && TryDisplay(title);
    }
    if (!opened) {
        Log::Warning(std::string("no window can be opened: ") + SDL_GetError());
        Close();
        return false;
    }
    SDL_SetWindowMinimumSize(window, Screen::Width() / 2, Screen::Height() / 2);
    SetIcon(icon);
    // Comes after the icon and minimum size are set, so the window appears complete.
    SDL_ShowWindow(window);
    UseDevice();
    // Must follow UseDevice(): for a soft screen this replaces the first one of 1 x 1 by one of
    // the window's size.
    Fit();
    return true;
}

void KeepScreenOn() {
    SDL_DisableScreenSaver();
}

void OpenWithoutWindow(int width, int height) {
    Close();
    UseSoftScreen(width > 0 ? width : Screen::Width(), height > 0 ? height : Screen::Height());
    UseDevice();
    Fit();
}

void Close() {
    ScreenImage::UseDevice(nullptr);
    // Noted now, because CloseWindow() sets the pointer to null.
    bool hadWindow = window != nullptr;
    CloseWindow();
    Pointer::Refresh();
    if (hadWindow) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    drawn = false;
    Screen::SetWindow(0, 0);
}

void HandleEvent(const SDL_Event& event) {
    if (event.type == SDL_RENDER_DEVICE_RESET || event.type == SDL_RENDER_TARGETS_RESET) {
        UseDevice();
    } else if (event.type == SDL_WINDOWEVENT) {
        HiddenWindow::Forget(); // the window may get another surface
        Fit();
    }
}

void SetCalm(bool value) {
    isCalm = value;
}

void Begin() {
    // While calm, the soft screen leaves out every second frame: the flag goes true, false, true.
    // In all other cases it is false.
    isLeftOut = isCalm && soft && !isLeftOut;
    // A waiting screenshot has the frame drawn even if it would be left out or there is no window.
    drawn = device && ((window && !isLeftOut) || !wantedPictures.empty());
    if (drawn) DrawWorld();
}

bool IsDrawn() {
    return drawn;
}

void End() {
    if (!drawn) return;
    drawn = false;
    // Runs before the pictures are read and shown, so that both can include what it draws.
    if (soft) soft->DrawDialogs();
    // The list is emptied first, so a failed picture is logged and not tried again in the next
    // frame.
    for (const std::string& path : std::exchange(wantedPictures, {})) {
        try {
            ReadPixels().WritePng(path);
        } catch (const Failure& failure) {
            Log::Error(failure.what());
        }
    }
    // Stands after the saving, because screenshots are also wanted without a window or when the
    // soft screen has nothing new to show.
    if (!window || (soft && !soft->HasNews())) return;
    if (IsWayland()) HiddenWindow::BeforeShowing(window);
    if (soft)
        soft->ShowIn(window);
    else
        SDL_RenderPresent(device);
}

// With a graphics device draw runs at once, and place and looks are not used. The soft screen
// takes over all three.
void Over(const SDL_Rect& place, std::uint64_t looks, std::function<void()> draw) {
    if (soft)
        soft->Over(place, looks, std::move(draw));
    else
        draw();
}

void SaveScreenshot(const std::string& path) {
    wantedPictures.push_back(path);
}

// Draws the world anew, independent of Begin() and End(), and leaves waiting screenshots alone.
// From the soft screen it takes World(), not the Picture() that screenshots use.
PixelImage Snapshot() {
    DrawWorld();
    return soft ? soft->World() : ReadPixels();
}

SDL_Renderer* Device() {
    return device;
}
int DeviceNumber() {
    return deviceNumber;
}
SDL_Window* Window() {
    return window;
}

} // namespace Drawing
