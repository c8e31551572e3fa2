#include "engine/drawing/soft_screen.h"

#include "engine/base/failures.h"
#include "engine/drawing/camera.h"

#include <algorithm>
#include <utility>

SoftScreen::Pixels::Pixels(int width, int height)
    : surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)) {
    if (!surface) throw Failure(std::string("no picture can be drawn: ") + SDL_GetError());
    SDL_SetSurfaceBlendMode(surface, SDL_BLENDMODE_NONE);
}

PixelImage SoftScreen::Pixels::Read() const {
    PixelImage image(surface->w, surface->h);
    SDL_ConvertPixels(surface->w, surface->h, surface->format->format, surface->pixels, surface->pitch,
                      SDL_PIXELFORMAT_RGBA32, image.pixels.data(), surface->w * 4);
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) image.pixels[alpha] = 255;
    return image;
}

SoftScreen::SoftScreen(int width, int height)
    : world(width, height), still(width, height), screen(width, height),
      device(SDL_CreateSoftwareRenderer(screen.surface)) {
    if (!device) throw Failure(std::string("no picture can be drawn: ") + SDL_GetError());
}

SoftScreen::~SoftScreen() {
    SDL_DestroyRenderer(device);
}

void SoftScreen::DrawWorld() {
    const std::vector<SDL_Rect> places = drawnWorld.Draw(Camera::All());
    changed.insert(changed.end(), places.begin(), places.end());
}

void SoftScreen::Over(const SDL_Rect& place, std::uint64_t looks, std::function<void()> draw) {
    dialogs.push_back({place, looks, std::move(draw)});
}

void SoftScreen::DrawDialogs() {
    const auto hasChanged = [this](const Dialog& dialog) {
        return std::ranges::any_of(
            changed, [&](const SDL_Rect& place) { return SDL_HasIntersection(&place, &dialog.place); });
    };
    const auto isSame = [](const Dialog& a, const Dialog& b) {
        return SDL_RectEquals(&a.place, &b.place) && a.looks == b.looks;
    };
    if (!std::ranges::equal(dialogs, dialogsBefore, isSame)) {
        for (const Dialog& dialog : dialogsBefore) changed.push_back(dialog.place);
        for (const Dialog& dialog : dialogs) changed.push_back(dialog.place);
    }
    // A dialog is always drawn completely, so others that overlap it must be drawn again, too.
    for (bool goesOn = true; goesOn;) {
        goesOn = false;
        for (Dialog& dialog : dialogs) {
            if (dialog.isDrawn || !hasChanged(dialog)) continue;
            changed.push_back(dialog.place);
            dialog.isDrawn = goesOn = true;
        }
    }
    SDL_SetClipRect(screen.surface, nullptr); // the dialogs have changed it
    for (const SDL_Rect& part : changed) {
        SDL_Rect place = part;
        SDL_BlitSurface(world.surface, &part, screen.surface, &place);
    }
    for (const Dialog& dialog : dialogs) {
        if (dialog.isDrawn) dialog.draw();
    }
    SDL_RenderFlush(device);
    unshown.insert(unshown.end(), changed.begin(), changed.end());
    changed.clear();
    dialogsBefore = std::exchange(dialogs, {});
}

void SoftScreen::ForgetShown() {
    unshown = {{0, 0, Width(), Height()}};
}

void SoftScreen::ShowIn(SDL_Window* window) {
    SDL_Surface* shown = SDL_GetWindowSurface(window);
    if (!shown) return;
    for (const SDL_Rect& part : unshown) {
        SDL_Rect place = part;
        SDL_BlitSurface(screen.surface, &part, shown, &place);
    }
    SDL_UpdateWindowSurfaceRects(window, unshown.data(), static_cast<int>(unshown.size()));
    unshown.clear();
}
