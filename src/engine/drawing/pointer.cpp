/*
 * Keeps the wanted picture, so that the cursor can be made again when the window or its scale
 * changes.
 */
#include "engine/drawing/pointer.h"

#include "engine/drawing/drawing.h"
#include "engine/drawing/screen.h"
#include "engine/pictures/pictures.h"

#include <SDL.h>

#include <memory>

namespace {

Ref<Texture2D> picture;
std::unique_ptr<SDL_Cursor, decltype(&SDL_FreeCursor)> cursor(nullptr, SDL_FreeCursor);

} // namespace

void Pointer::SetPicture(const Ref<Texture2D>& newPicture) {
    picture = newPicture;
    Refresh();
}

void Pointer::Refresh() {
    if (!Drawing::Window() || !picture) {
        // The system's pointer is set first, so that our cursor is no longer in use when it is
        // freed.
        if (cursor) SDL_SetCursor(SDL_GetDefaultCursor());
        cursor.reset();
        return;
    }
    PixelImage image = picture->Pixels();
    // The picture has twice the size that a small window needs.
    if (Screen::Scale() < 0.75f * Pictures::PixelsPerUnit) image = image.Halved();
    // The surface uses the pixels of image without copying them, so image must outlive it.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(image.pixels.data(), image.width, image.height,
                                                              32, image.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_Cursor* made = SDL_CreateColorCursor(surface, 0, 0);
    SDL_FreeSurface(surface);
    if (!made) return;
    SDL_SetCursor(made);
    // Frees the previous cursor, which the new one has just replaced.
    cursor.reset(made);
}
