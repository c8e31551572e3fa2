// Letters and digits for pictures, as masks. All of them are made here, because SDL2_ttf can be used by only
// one thread at a time.
#pragma once

#include <SDL_ttf.h>

#include <cstdint>
#include <map>
#include <mutex>
#include <string>
#include <vector>

// How much of each pixel the letters cover, 0 to 255; and the middle of a digit.
struct LetterMask {
    int width = 0, height = 0;
    float middleX = 0, middleY = 0;
    std::vector<std::uint8_t> cover;
};

class PictureLetters {
public:
    PictureLetters() = default;
    PictureLetters(const PictureLetters&) = delete;
    PictureLetters& operator=(const PictureLetters&) = delete;
    ~PictureLetters();

    // Sizes in pixels. May be called by several threads at once.
    LetterMask Draw(const std::string& text, float digitHeight, int outline);

private:
    std::mutex lock;
    std::map<int, TTF_Font*> fonts; // by size
    TTF_Font* Font(int size);
};
