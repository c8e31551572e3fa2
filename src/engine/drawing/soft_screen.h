// The screen of a machine without a graphics device: the world, and the dialogs over it. Only changed parts
// are drawn and shown again.
#pragma once

#include "engine/drawing/soft_world.h"
#include "engine/pictures/pixel_image.h"

#include <functional>
#include <vector>

class SoftScreen {
public:
    SoftScreen(int width, int height); // throws Failure
    ~SoftScreen();
    SoftScreen(const SoftScreen&) = delete;
    SoftScreen& operator=(const SoftScreen&) = delete;

    int Width() const { return screen.surface->w; }
    int Height() const { return screen.surface->h; }
    SDL_Renderer* Device() const { return device; } // for functions passed to Over()

    void DrawWorld(); // as the cameras show it now
    // Adds a dialog for the next DrawDialogs(). The number must change when the dialog looks different.
    void Over(const SDL_Rect& place, std::uint64_t looks, std::function<void()> draw);
    void DrawDialogs();

    PixelImage Picture() const { return screen.Read(); }
    PixelImage World() const { return world.Read(); } // without the dialogs

    // Shows what has changed since the last call. After ForgetShown() it shows everything.
    void ShowIn(SDL_Window* window);
    bool HasNews() const { return !unshown.empty(); }
    void ForgetShown();

private:
    struct Pixels {
        SDL_Surface* surface;
        Pixels(int width, int height);
        ~Pixels() { SDL_FreeSurface(surface); }
        Pixels(const Pixels&) = delete;
        Pixels& operator=(const Pixels&) = delete;
        PixelImage Read() const;
    };
    struct Dialog {
        SDL_Rect place;
        std::uint64_t looks;
        std::function<void()> draw;
        bool isDrawn = false;
    };

    Pixels world, still, screen;
    SoftWorld drawnWorld{*world.surface, *still.surface};
    SDL_Renderer* device = nullptr;
    std::vector<Dialog> dialogs, dialogsBefore;
    std::vector<SDL_Rect> changed, unshown; // since the last dialogs; since the last ShowIn()
};
