#include "engine/pictures/pixel_image.h"

#include "engine/base/failures.h"
#include "engine/base/files.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

PixelImage::PixelImage(const SDL_Surface& surface) : PixelImage(surface.w, surface.h) {
    for (int y = 0; y < height; ++y) {
        const auto* row =
            static_cast<const std::uint8_t*>(surface.pixels) + std::ptrdiff_t(y) * surface.pitch;
        std::copy_n(row, std::ptrdiff_t(width) * 4, At(0, y));
    }
}

void PixelImage::SpreadColours() {
    std::vector<std::uint8_t> round(pixels.size() /
                                    4); // the step in which a pixel got its colour; 0: none yet
    for (std::size_t i = 0; i < round.size(); ++i) round[i] = pixels[i * 4 + 3] > 0;
    for (std::uint8_t now = 2; now <= 3; ++now) {
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) {
                std::size_t here = std::size_t(y) * width + x;
                if (round[here] != 0) continue;
                auto take = [&](bool exists, std::size_t from) {
                    if (!exists || round[here] != 0 || round[from] == 0 || round[from] == now) return;
                    std::copy_n(&pixels[from * 4], 3, &pixels[here * 4]);
                    round[here] = now;
                };
                take(x > 0, here - 1);
                take(x + 1 < width, here + 1);
                take(y > 0, here - width);
                take(y + 1 < height, here + width);
            }
        }
    }
}

PixelImage PixelImage::Halved() const {
    PixelImage half(width / 2, height / 2);
    for (int y = 0; y < half.height; ++y) {
        for (int x = 0; x < half.width; ++x) {
            int sums[4] = {};
            for (int part = 0; part < 4; ++part) {
                const std::uint8_t* pixel = At(2 * x + part % 2, 2 * y + part / 2);
                for (int i = 0; i < 3; ++i) sums[i] += pixel[i] * pixel[3];
                sums[3] += pixel[3];
            }
            std::uint8_t* to = half.At(x, y);
            const std::uint8_t* corner = At(2 * x, 2 * y);
            for (int i = 0; i < 3; ++i) {
                to[i] =
                    static_cast<std::uint8_t>(sums[3] > 0 ? (sums[i] + sums[3] / 2) / sums[3] : corner[i]);
            }
            to[3] = static_cast<std::uint8_t>((sums[3] + 2) / 4);
        }
    }
    return half;
}

void PixelImage::Fill(std::uint8_t red, std::uint8_t green, std::uint8_t blue) {
    const std::uint8_t colour[] = {red, green, blue, 255};
    for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i] = colour[i % 4];
}

void PixelImage::Blend(const PixelImage& above, int left, int top) {
    for (int y = std::max(0, -top); y < std::min(above.height, height - top); ++y) {
        for (int x = std::max(0, -left); x < std::min(above.width, width - left); ++x) {
            const std::uint8_t* from = above.At(x, y);
            std::uint8_t* to = At(left + x, top + y);
            int alpha = from[3], kept = to[3] * (255 - alpha) / 255, sum = alpha + kept;
            if (alpha == 0) continue;
            for (int i = 0; i < 3; ++i)
                to[i] = static_cast<std::uint8_t>((from[i] * alpha + to[i] * kept) / sum);
            to[3] = static_cast<std::uint8_t>(sum);
        }
    }
}

std::string PixelImage::ToPng() const {
    std::string bytes(pixels.size() + static_cast<std::size_t>(height) + 65536,
                      0); // more than any PNG file of this picture needs
    SDL_RWops* target = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels.data()), width,
                                                              height, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
    int result = surface ? IMG_SavePNG_RW(surface, target, 0) : -1;
    SDL_FreeSurface(surface);
    bytes.resize(static_cast<std::size_t>(SDL_RWtell(target)));
    SDL_RWclose(target);
    if (result != 0) throw Failure(std::string("a picture cannot be stored: ") + SDL_GetError());
    return bytes;
}

PixelImage PixelImage::FromPng(const std::string& bytes, int longest) {
    for (const std::size_t side : {16, 20}) { // the positions of width and height in a PNG file
        unsigned length = 0;
        for (std::size_t i = side; i < side + 4 && i < bytes.size(); ++i)
            length = length << 8 | static_cast<unsigned char>(bytes[i]);
        if (length > static_cast<unsigned>(longest)) return {};
    }
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    SDL_Surface* loaded = source ? IMG_LoadPNG_RW(source) : nullptr;
    if (source) SDL_RWclose(source);
    SDL_Surface* surface = loaded ? SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(loaded);
    if (!surface) return {};
    PixelImage image(*surface);
    SDL_FreeSurface(surface);
    return image;
}

void PixelImage::WritePng(const std::string& path) const {
    Files::CreateFolder(std::filesystem::path(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    file << ToPng();
    if (!file.flush()) throw Failure("cannot write " + path);
}
