// What a machine without a graphics device shows: the world, and the dialogs over it. Only what has changed
// is drawn and handed on.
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
    SDL_Renderer* Device() const { return device; } // for what Over is given

    void DrawWorld(); // as the cameras see it now
    // Dialogs, until DrawDialogs; the number is another one when they look different.
    void Over(const SDL_Rect& place, std::uint64_t looks, std::function<void()> draw);
    void DrawDialogs();

    PixelImage Picture() const { return screen.Read(); }
    PixelImage World() const { return world.Read(); } // without the dialogs

    // Hands on what was drawn since the last time; after ForgetShown all of it.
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
    std::vector<SDL_Rect> changed, unshown; // since the last dialogs, and since it was handed on
};
