// A rectangle of pixels in memory: four bytes each, red, green, blue, alpha, not premultiplied, upper row
// first.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct SDL_Surface;

struct PixelImage {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    PixelImage() = default;
    PixelImage(int width, int height)
        : width(width), height(height), pixels(std::size_t(width) * height * 4) {}
    explicit PixelImage(const SDL_Surface& surface); // whose pixels have the same four bytes

    std::uint8_t* At(int x, int y) { return &pixels[(std::size_t(y) * width + x) * 4]; }
    const std::uint8_t* At(int x, int y) const { return &pixels[(std::size_t(y) * width + x) * 4]; }

    // Clear pixels take the colour of drawn ones near them, since smooth scaling mixes in what lies beside.
    void SpreadColours();
    PixelImage Halved() const; // each pixel the mean of four
    void Fill(std::uint8_t red, std::uint8_t green, std::uint8_t blue);
    void Blend(const PixelImage& above, int left, int top); // what lies outside is cut off
    void WritePng(const std::string& path) const;
    std::string ToPng() const;
    // Empty if the bytes are not a picture, or if a side of it is longer than `longest`: a few bytes can
    // unfold to gigabytes.
    static PixelImage FromPng(const std::string& bytes, int longest = 1 << 14);
};
