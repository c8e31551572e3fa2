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
    explicit PixelImage(const SDL_Surface& surface); // must have the same four bytes for each pixel

    std::uint8_t* At(int x, int y) { return &pixels[(std::size_t(y) * width + x) * 4]; }
    const std::uint8_t* At(int x, int y) const { return &pixels[(std::size_t(y) * width + x) * 4]; }

    // Gives transparent pixels the colour of their neighbours, because smooth scaling mixes neighbouring
    // pixels.
    void SpreadColours();
    PixelImage Halved() const; // each pixel is the average of four
    void Fill(std::uint8_t red, std::uint8_t green, std::uint8_t blue);
    void Blend(const PixelImage& above, int left, int top); // cuts off what is outside
    void WritePng(const std::string& path) const;
    std::string ToPng() const;
    // Empty: the bytes are not a picture, or one side is longer than `longest`. A small file can hold a
    // picture of many gigabytes.
    static PixelImage FromPng(const std::string& bytes, int longest = 1 << 14);
};
