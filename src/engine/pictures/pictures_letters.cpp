/*
 * Turns text into masks of pixel coverage with SDL2_ttf. Draw() takes the lock, gets a font of the
 * right size from Font() and copies the alpha of the rendered text. Fonts stay open by size until
 * the destructor, and the library stays started as long as this map has entries.
 */
#include "engine/pictures/pictures_letters.h"

#include "engine/base/failures.h"
#include "engine/pictures/font_files.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>

namespace {

constexpr float DigitHeight = 0.7f; // of the font's size

} // namespace

PictureLetters::~PictureLetters() {
    if (fonts.empty()) return;
    for (auto& [size, font] : fonts) TTF_CloseFont(font);
    TTF_Quit();
}

// The caller must hold the lock. An empty map means that the library is not started, so a failed
// first font stops it again.
TTF_Font* PictureLetters::Font(int size) {
    auto found = fonts.find(size);
    if (found != fonts.end()) return found->second;
    if (fonts.empty() && TTF_Init() != 0) throw Failure(std::string("no letters: ") + TTF_GetError());
    TTF_Font* font = TTF_OpenFont(FontFiles::Bold().c_str(), size);
    if (!font) {
        if (fonts.empty()) TTF_Quit();
        throw Failure(std::string("no letters: ") + TTF_GetError());
    }
    TTF_SetFontHinting(font, TTF_HINTING_NONE);
    return fonts[size] = font;
}

LetterMask PictureLetters::Draw(const std::string& text, float digitHeight, int outline) {
    std::scoped_lock guard(lock);
    // A digit of 14 pixels needs size 14 / 0.7 = 20.
    TTF_Font* font = Font(std::max(4, static_cast<int>(std::lround(digitHeight / DigitHeight))));
    // The font is shared with earlier calls, so the outline is set even when it is 0.
    TTF_SetFontOutline(font, outline);
    SDL_Surface* surface = TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255});
    if (!surface) throw Failure("cannot write '" + text + "': " + TTF_GetError());

    LetterMask mask;
    mask.width = surface->w;
    mask.height = surface->h;
    mask.cover.resize(std::size_t(mask.width) * mask.height);
    for (int y = 0; y < mask.height; ++y) {
        const auto* row = reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(surface->pixels) +
                                                                 std::ptrdiff_t(y) * surface->pitch);
        for (int x = 0; x < mask.width; ++x) mask.cover[std::size_t(y) * mask.width + x] = row[x] >> 24;
    }
    SDL_FreeSurface(surface);
    mask.middleX = mask.width / 2.0f;
    // The font's height above the line includes the outline twice, but it should be there only once.
    mask.middleY = static_cast<float>(TTF_FontAscent(font) - outline) - digitHeight / 2;
    return mask;
}
