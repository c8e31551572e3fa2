// All pictures of the game. Each is described in assets/pictures and drawn from SVG parts and letters, at two
// pixels per world unit, when its page is first asked for; pages are packed beforehand, so sizes are always
// known.
#pragma once

#include "engine/objects/ref.h"
#include "engine/pictures/pixel_image.h"

#include <map>
#include <string>
#include <vector>

// Where a sprite lies on its page, and around its anchor in world units.
struct SpriteFrame {
    int page = 0;
    float u0 = 0, v0 = 0, u1 = 0, v1 = 0; // upper left and lower right corner, 0 to 1
    float left = 0, bottom = 0, width = 0, height = 0;
};

class SpriteCollection : public Object {
public:
    std::string name;
    std::map<int, SpriteFrame> frames; // by id

    const SpriteFrame* Frame(int id) const;      // null when there is none
    int Id(const std::string& spriteName) const; // -1 when there is none
    std::string NameOf(int id) const;            // the first of its names; empty when there is none
    const std::map<std::string, int>& Ids() const { return ids; } // by name

private:
    friend struct PictureStore;
    std::map<std::string, int> ids;
    std::map<int, std::string> firstNames;
};

namespace Pictures {

constexpr int PageSize = 2048;
constexpr int PixelsPerUnit = 2;

// Reads every description in assetsFolder/pictures. Throws AssetError with file and line. May be called
// again.
void Load(const std::string& assetsFolder);
// How often Load has run. Sprites from before the last time are out of date.
int TimesLoaded();

const SpriteCollection* Collection(const std::string& name); // null when there is none
std::vector<std::string> CollectionNames();

// Pages are drawn at each call, on all cores, and not kept: upload them, then free them. Straight alpha, not
// premultiplied; transparent pixels have the colour of their neighbours, so smooth scaling gives no dark
// edges. Sprites start on even pixels, so a page may be halved for a small view.
int PageCount();
PixelImage DrawPage(int page);

// Pictures that stand alone: grounds that are repeated, die faces, pointers. Also any sprite, as
// "items/key-1".
std::vector<std::string> TextureNames(); // without those of sprites
bool HasTexture(const std::string& name);
PixelImage Texture(const std::string& name);              // an unknown name gives a card that says so
std::pair<int, int> TextureSize(const std::string& name); // its width and height, without drawing it

// A picture that is not drawn yet shows a card with its name. Draws everything to find out: "items/key-1:
// ...".
std::vector<std::string> Check();

} // namespace Pictures
