// All pictures of the game. They are described in assets/pictures and drawn from SVG parts and letters, with
// two pixels for each world unit, when their page is first needed. Pages are arranged before, so sizes are
// always known.
#pragma once

#include "engine/objects/ref.h"
#include "engine/pictures/pixel_image.h"

#include <map>
#include <string>
#include <vector>

// The place of a sprite on its page, and its box around the anchor in world units.
struct SpriteFrame {
    int page = 0;
    float u0 = 0, v0 = 0, u1 = 0, v1 = 0; // upper left and lower right corner, 0 to 1
    float left = 0, bottom = 0, width = 0, height = 0;
};

class SpriteCollection : public Object {
public:
    std::string name;
    std::map<int, SpriteFrame> frames; // by id

    const SpriteFrame* Frame(int id) const;      // null: there is none
    int Id(const std::string& spriteName) const; // -1: there is none
    std::string NameOf(int id) const;            // the first of its names; empty: there is none
    const std::map<std::string, int>& Ids() const { return ids; } // by name

private:
    friend struct PictureStore;
    std::map<std::string, int> ids;
    std::map<int, std::string> firstNames;
};

namespace Pictures {

constexpr int PageSize = 2048;
constexpr int PixelsPerUnit = 2;

// Reads all descriptions in assetsFolder/pictures. Throws AssetError with file and line. Can be called again.
void Load(const std::string& assetsFolder);
// How often Load() was called. Sprites from before the last call are out of date.
int TimesLoaded();

const SpriteCollection* Collection(const std::string& name); // null: there is none
std::vector<std::string> CollectionNames();

// Draws the page at each call, on all processor cores, and does not keep it: upload it, then free it. Alpha
// is not premultiplied. Transparent pixels have the colour of their neighbours, so that smooth scaling gives
// no dark edges. Sprites start on even pixels, so a page can be halved for a small view.
PixelImage DrawPage(int page);

// Single pictures: repeated backgrounds, sides of dice, pointers. Also any sprite, such as "items/key-1".
std::vector<std::string> TextureNames(); // without those of sprites
bool HasTexture(const std::string& name);
PixelImage Texture(const std::string& name);              // for an unknown name: a card with an explanation
std::pair<int, int> TextureSize(const std::string& name); // its width and height, without drawing it

// Lists pictures that are not drawn yet, such as "items/key-1: ...". The game shows a card with their name.
// Draws all pictures to find out.
std::vector<std::string> Check();

} // namespace Pictures
