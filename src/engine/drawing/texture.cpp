/*
 * Holds single pictures and their screen images, and limits the memory of those loaded by path.
 * `OnScreen` notes the current frame in a texture, and `MakeRoom` compares that note with the
 * frame just finished. Painting goes into a copy, which `Apply` puts in the place of the shown
 * pixels.
 */
#include "engine/drawing/texture.h"

#include "engine/pictures/pictures.h"
#include "engine/pictures/sprite_pages.h"

#include <map>
#include <memory>
#include <utility>

namespace {

constexpr std::size_t room = 40'000'000; // bytes
std::map<std::string, std::unique_ptr<Texture2D>> loaded;
// Begins at 1, so that a `lastSeen` of 0 means never shown.
int frame = 1; // number of the frame that is drawn
bool hasGrown = false;

// Counts how often both sides can be halved without a remainder: 64 x 48 gives 4, ending at 4 x 3.
// The test for `width > 0` ends the loop for an empty picture.
int HalvingsOf(int width, int height) {
    int count = 0;
    for (; width % 2 == 0 && height % 2 == 0 && width > 0; width /= 2, height /= 2) ++count;
    return count;
}

} // namespace

Texture2D::Texture2D(int width, int height) : Texture2D(PixelImage(width, height)) {}

// `shown` is declared before `screenImage` and so is filled before its size is read. The function
// holds `this`, so a texture must stay at its address.
Texture2D::Texture2D(PixelImage image)
    : shown(std::move(image)), screenImage([this] { return shown; }, shown.width, shown.height,
                                           HalvingsOf(shown.width, shown.height)) {}

Texture2D::Texture2D(int width, int height, std::function<PixelImage()> draw)
    : draw(std::move(draw)), screenImage(
                                 [this] {
                                     hasGrown = true;
                                     // The result of `draw` isn't kept in `shown`, which saves a
                                     // second copy in memory. `this->` is needed because the
                                     // parameter of the same name has been moved away.
                                     return shown.pixels.empty() ? this->draw() : shown;
                                 },
                                 width, height, HalvingsOf(width, height)) {}

const PixelImage& Texture2D::Pixels() {
    if (draw && shown.pixels.empty()) shown = draw();
    return shown;
}

ScreenImage& Texture2D::OnScreen() {
    lastSeen = frame;
    return screenImage;
}

void Texture2D::MakeRoom() {
    const int last = frame++;
    // Adding up is needed only if a picture was fetched since the last call.
    if (!std::exchange(hasGrown, false)) return;
    std::size_t held = 0;
    for (const auto& [path, texture] : loaded) held += texture->screenImage.BytesHeld();
    for (const auto& [path, texture] : loaded) {
        // `held` isn't reduced in the loop. Once the limit is passed, every loaded texture that
        // the last frame didn't show is released.
        if (held > room && texture->lastSeen != last) texture->screenImage.Changed();
    }
}

void Texture2D::SetPixel(int x, int y, Color color) {
    if (x < 0 || y < 0 || x >= Width() || y >= Height()) return;
    // The first change copies the shown pixels, so later ones add to them until `Apply`.
    if (!painted) painted = Pixels();
    // Rows are stored from the top: in a picture 64 high, y = 0 is row 63.
    std::uint8_t* pixel = painted->At(x, Height() - 1 - y);
    for (float part : {color.r, color.g, color.b, color.a}) {
        *pixel++ = static_cast<std::uint8_t>(Clamp01(part) * 255 + 0.5f);
    }
}

void Texture2D::Fill(Color color) {
    for (int y = 0; y < Height(); ++y) {
        for (int x = 0; x < Width(); ++x) SetPixel(x, y, color);
    }
}

void Texture2D::Apply() {
    if (!painted) return;
    shown = std::move(*painted);
    // A moved optional still counts as filled, so without this the next `Apply` would show an
    // emptied picture.
    painted.reset();
    screenImage.Changed();
}

Ref<Texture2D> Texture2D::White() {
    static Texture2D white([] {
        PixelImage pixel(1, 1);
        pixel.Fill(255, 255, 255);
        return pixel;
    }());
    return &white;
}

template<> Ref<Texture2D> Resources::Load<Texture2D>(const std::string& path) {
    SpritePages::LoadPictures();
    auto found = loaded.find(path);
    if (found != loaded.end()) return found->second.get();
    if (!Pictures::HasTexture(path)) return nullptr;
    // The size is known without the pixels, which are fetched only when they are needed.
    const auto [width, height] = Pictures::TextureSize(path);
    return (loaded[path] =
                std::make_unique<Texture2D>(width, height, [path] { return Pictures::Texture(path); }))
        .get();
}
