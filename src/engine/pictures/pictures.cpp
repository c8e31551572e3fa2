/*
 * Reads the descriptions of pictures, gives the sprites their places on pages, and draws pages and
 * textures on request. Load fills a new PictureStore: it reads the files, packs each group of
 * sprites, lets shared sprites copy a place, and then replaces the old store. Drawing happens
 * later, from the stored descriptions. Whatever points into a store is valid until the next
 * successful Load.
 */
#include "engine/pictures/pictures.h"

#include "engine/base/all_cores.h"
#include "engine/base/log.h"
#include "engine/pictures/pictures_painter.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <filesystem>
#include <memory>

namespace {

// Each sprite repeats its edge around itself, so that smooth scaling never shows the neighbour on the page.
constexpr int Border = 2;

// A sprite on its way to a page. Both pointers stay valid while more sprites are read, because a
// deque that grows at its end and a map don't move their elements.
struct PlacedPicture {
    const Picture* picture;
    SpriteFrame* frame;
    int width, height; // pixels, without the border
    // The corner of the sprite itself, inside its border. Pack sets it.
    int x = 0, y = 0;
};

using PicturePage = std::vector<PlacedPicture>;
using PageGroups =
    std::map<std::string, PicturePage>; // groups of sprites that are visible together share their pages

} // namespace

// Holds the result of one Load. Its parts point to each other, so it is passed on by pointer and
// never copied.
struct PictureStore {
    PicturePainter painter;
    std::deque<Picture> pictures; // a deque, because others point to its elements
    std::deque<Picture> drawings; // parts of pictures; some get their colours from the picture
    std::map<std::string, SpriteCollection> collections;
    std::map<std::string, const Picture*> textures;
    std::vector<PicturePage> pages;

    void ReadCollection(const std::string& name, const DataNode& file, PageGroups& groups);
    void ReadSprite(SpriteCollection& collection, const DataNode& entry, float width, float height,
                    const DataNode* colours, PicturePage& waiting);
    void ReadTextures(const DataNode& file);
    void ReadDrawings(const std::string& name, const DataNode& file);
    void Pack(PicturePage waiting);
    void Share(const PlacedPicture& same);
    PixelImage DrawOrCard(const Picture& picture, float pixelsPerUnit, std::string* fault = nullptr);
};

void PictureStore::ReadCollection(const std::string& name, const DataNode& file, PageGroups& groups) {
    // The reference stays valid while other collections are added, since a map doesn't move its
    // elements.
    SpriteCollection& collection = collections[name];
    collection.name = name;
    // The size in units for sprites of this file, unless the file gives another one.
    float width = 64, height = 64;
    if (const DataNode* size = file.Find("size")) {
        if (size->items.size() != 2) size->Fail("write size: [width, height]");
        width = size->items[0].AsFloat();
        height = size->items[1].AsFloat();
    }
    for (const DataNode& range : file.Get("sprites").items) {
        for (const DataNode& entry : range.Expanded()) {
            // The sprite's own 'pages' wins. The one of the file is needed only if a sprite has
            // none.
            const DataNode* pages = entry.Find("pages");
            PicturePage& group = groups[(pages ? *pages : file.Get("pages")).AsText()];
            ReadSprite(collection, entry, width, height, file.Find("colours"), group);
        }
    }
}

void PictureStore::ReadSprite(SpriteCollection& collection, const DataNode& entry, float width, float height,
                              const DataNode* colours, PicturePage& waiting) {
    const DataNode* given = entry.Find("id");
    // Without an id, a sprite gets the highest id so far plus one. 'first' can only raise that:
    // after id 7, first 20 gives 20, but first 5 gives 8. A given id goes before both.
    int next = collection.frames.empty() ? 0 : collection.frames.rbegin()->first + 1;
    if (const DataNode* first = entry.Find("first")) next = std::max(next, first->AsInt());
    int id = given ? given->AsInt() : next;
    if (id < 0) entry.Fail("an id cannot be negative");
    auto [place, isNew] = collection.frames.try_emplace(id);
    if (!isNew)
        entry.Fail("the id " + std::to_string(id) +
                   " is given twice. A new sprite goes to the end of the list, without an id");

    Picture& picture = pictures.emplace_back(Picture::Read(entry, width, height, colours));
    const DataNode& names = entry.Get("name");
    // A sprite can have several names. They all lead to the same id and the same picture.
    std::vector<const DataNode*> all;
    if (names.kind == DataNode::Kind::List) {
        for (const DataNode& one : names.items) all.push_back(&one);
    } else {
        all.push_back(&names);
    }
    for (const DataNode* one : all) {
        const std::string& text = one->AsText();
        if (!collection.ids.try_emplace(text, id).second) one->Fail("the name '" + text + "' is given twice");
        // Succeeds for the first name alone, which NameOf returns and messages show.
        if (collection.firstNames.try_emplace(id, text).second) picture.name = collection.name + "/" + text;
        // Listed for the painter as well, under "collection/name", which is also how FindTexture
        // finds a sprite.
        painter.pictures[collection.name + "/" + text] = &picture;
    }

    SpriteFrame& frame = place->second;
    frame.width = picture.width;
    frame.height = picture.height;
    // Without an anchor, the sprite is centred on its position.
    float anchorX = picture.width / 2, anchorY = picture.height / 2;
    if (const DataNode* anchor = entry.Find("anchor")) {
        if (anchor->items.size() != 2) anchor->Fail("write anchor: [x, y]");
        anchorX = anchor->items[0].AsFloat();
        anchorY = anchor->items[1].AsFloat();
    }
    // The anchor counts from the upper left corner with y downwards, the frame from the anchor
    // with y upwards. At a height of 64, the anchor [20, 10] gives left -20 and bottom -54.
    frame.left = -anchorX;
    frame.bottom = anchorY - picture.height;
    int pixelWidth = static_cast<int>(std::lround(picture.width * Pictures::PixelsPerUnit));
    int pixelHeight = static_cast<int>(std::lround(picture.height * Pictures::PixelsPerUnit));
    // The border has to fit on both sides. At least one pixel is needed, as DrawPage repeats the
    // pixels of the edge.
    int most = Pictures::PageSize - 2 * Border;
    if (pixelWidth < 1 || pixelHeight < 1 || pixelWidth > most || pixelHeight > most)
        entry.Fail("wrong size");
    waiting.push_back({&picture, &frame, pixelWidth, pixelHeight});
}

// Textures are not packed into pages: Texture draws each by itself. They are in `pictures`, so
// Check draws them too.
void PictureStore::ReadTextures(const DataNode& file) {
    for (const DataNode& range : file.Get("textures").items) {
        for (const DataNode& entry : range.Expanded()) {
            Picture& picture = pictures.emplace_back(Picture::Read(entry, 64, 64));
            picture.name = entry.Get("name").AsText();
            if (!textures.try_emplace(picture.name, &picture).second) {
                entry.Fail("'" + picture.name + "' is given twice");
            }
        }
    }
}

// Drawings are parts for other pictures. They get no place on a page, and Check doesn't try them
// alone, because they aren't in `pictures`.
void PictureStore::ReadDrawings(const std::string& name, const DataNode& file) {
    for (const DataNode& range : file.Get("drawings").items) {
        for (const DataNode& entry : range.Expanded()) {
            Picture& picture = drawings.emplace_back(Picture::Read(entry, 64, 64));
            picture.name = name + "/" + entry.Get("name").AsText();
            if (!painter.pictures.try_emplace(picture.name, &picture).second) {
                entry.Fail("'" + picture.name + "' is given twice");
            }
        }
    }
}

// Sorted by height, the tallest first.
void PictureStore::Pack(PicturePage waiting) {
    // The first sprite of a row is its tallest, so rows waste little space. Equal heights keep
    // their order, which gives the same pages for the same files.
    std::stable_sort(waiting.begin(), waiting.end(),
                     [](const PlacedPicture& a, const PlacedPicture& b) { return a.height > b.height; });
    // The space for a sprite with its border, rounded up to an even number: 31 pixels need 32 + 4
    // = 36. So every place starts at even coordinates.
    auto even = [](int size) { return size + size % 2 + 2 * Border; };
    int x = 0, y = 0, rowHeight = 0;
    // True until the group has its first page. A group never continues on a page of the group
    // before it.
    bool fresh = true;
    for (PlacedPicture& placed : waiting) {
        if (!fresh && x + even(placed.width) > Pictures::PageSize) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        // Asked after the change of row, because the new row may be the one that no longer fits.
        if (fresh || y + even(placed.height) > Pictures::PageSize) {
            pages.emplace_back();
            x = y = rowHeight = 0;
            fresh = false;
        }
        placed.x = x + Border;
        placed.y = y + Border;
        x += even(placed.width);
        rowHeight = std::max(rowHeight, even(placed.height));

        constexpr float Page = Pictures::PageSize;
        SpriteFrame& frame = *placed.frame;
        frame.page = static_cast<int>(pages.size()) - 1;
        // The shares leave out the border. It is drawn, but reached only when scaling reads beyond
        // the edge.
        frame.u0 = static_cast<float>(placed.x) / Page;
        frame.v0 = static_cast<float>(placed.y) / Page;
        frame.u1 = static_cast<float>(placed.x + placed.width) / Page;
        frame.v1 = static_cast<float>(placed.y + placed.height) / Page;
        pages.back().push_back(placed);
    }
}

// A sprite that only gives a second name to another one uses the same place.
void PictureStore::Share(const PlacedPicture& same) {
    // The single layer tells which sprite is meant, as "collection/name".
    if (same.picture->layers.size() != 1) {
        throw AssetError(same.picture->name + ": 'pages: same' needs the name of another sprite");
    }
    const PictureLayer& layer = same.picture->layers[0];
    std::size_t slash = layer.source.find('/');
    auto collection = collections.find(layer.source.substr(0, slash));
    // An unknown name gives the id -1, for which Frame finds nothing, so both mistakes end in the
    // check below.
    const SpriteFrame* original =
        collection == collections.end()
            ? nullptr
            : collection->second.Frame(collection->second.Id(layer.source.substr(slash + 1)));
    // The size must agree because the whole frame is copied, with its anchor and its place on the
    // page.
    if (!original || original->width != same.frame->width || original->height != same.frame->height) {
        layer.described.Fail("'pages: same' needs another sprite of this size");
    }
    *same.frame = *original;
}

// A picture that fails is replaced by a card, so one mistake doesn't spoil a page. With `fault`,
// the message goes there and not to the log. A picture without layers gets a card too, but no
// entry in the log.
PixelImage PictureStore::DrawOrCard(const Picture& picture, float pixelsPerUnit, std::string* fault) {
    std::string found = "not drawn yet";
    if (!picture.layers.empty()) {
        try {
            return painter.Draw(picture, pixelsPerUnit);
        } catch (const Failure& error) {
            found = error.what();
            if (!fault) Log::Error("picture " + picture.name + ": " + found);
        }
    }
    if (fault) *fault = picture.name + ": " + found;
    return painter.DrawCard(picture, pixelsPerUnit);
}

const SpriteFrame* SpriteCollection::Frame(int id) const {
    auto found = frames.find(id);
    return found == frames.end() ? nullptr : &found->second;
}

int SpriteCollection::Id(const std::string& spriteName) const {
    auto found = ids.find(spriteName);
    // -1 can't be a real id, since ReadSprite refuses negative ones.
    return found == ids.end() ? -1 : found->second;
}

std::string SpriteCollection::NameOf(int id) const {
    auto found = firstNames.find(id);
    return found == firstNames.end() ? "" : found->second;
}

namespace Pictures {

namespace {

// Starts with an empty store, so questions before the first Load find nothing instead of following
// a null pointer.
std::unique_ptr<PictureStore> store = std::make_unique<PictureStore>();
int timesLoaded = 0;

} // namespace

void Load(const std::string& assetsFolder) {
    // Everything is read into a new store. If a file has a mistake, the exception leaves the old
    // pictures in use.
    auto fresh = std::make_unique<PictureStore>();
    std::string folder = assetsFolder + "/pictures";
    fresh->painter.partsFolder = folder + "/parts";
    for (const auto& [name, colour] : DataNode::ReadFile(folder + "/palette.yaml").entries) {
        fresh->painter.palette[name] = colour.AsText();
    }
    std::vector<std::filesystem::path> files;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().extension() == ".yaml") files.push_back(file.path());
    }
    // A folder lists its files in no fixed order. Sorting keeps the order of reading, and with it
    // the pages, the same each time.
    std::sort(files.begin(), files.end());

    PageGroups groups;
    for (const std::filesystem::path& path : files) {
        std::string name = path.stem();
        // Already read above, as the painter's colours.
        if (name == "palette") continue;
        DataNode file = DataNode::ReadFile(path);
        if (file.Find("textures"))
            fresh->ReadTextures(file);
        else if (file.Find("drawings"))
            fresh->ReadDrawings(name, file);
        else
            fresh->ReadCollection(name, file, groups);
    }
    // These sprites get no space of their own, so their group must be gone before the packing. If
    // there are none, the list is empty.
    PicturePage shared = std::move(groups["same"]);
    groups.erase("same");
    for (auto& [name, group] : groups) fresh->Pack(std::move(group));
    // Must follow the packing, because it copies places that Pack has set.
    for (const PlacedPicture& same : shared) fresh->Share(same);
    store = std::move(fresh);
    // Reached only if everything worked, so a failed Load doesn't change the number.
    ++timesLoaded;
}

int TimesLoaded() {
    return timesLoaded;
}

const SpriteCollection* Collection(const std::string& name) {
    auto found = store->collections.find(name);
    return found == store->collections.end() ? nullptr : &found->second;
}

std::vector<std::string> CollectionNames() {
    std::vector<std::string> names;
    for (const auto& [name, collection] : store->collections) names.push_back(name);
    return names;
}

PixelImage DrawPage(int page) {
    // A page number out of range throws here. A negative one becomes a huge index and throws too.
    const PicturePage& placed = store->pages.at(static_cast<std::size_t>(page));
    PixelImage image(PageSize, PageSize);
    // Sprites can be drawn at the same time because each writes just its own rectangle with its
    // border, and Pack lets none of them overlap.
    OnAllCores(placed.size(), [&](std::size_t i) {
        const PlacedPicture& sprite = placed[i];
        PixelImage drawn = store->DrawOrCard(*sprite.picture, PixelsPerUnit);
        // Runs two pixels beyond each side, and clamp fetches the nearest pixel of the sprite: at
        // a width of 10, column 11 repeats column 9.
        for (int y = -Border; y < sprite.height + Border; ++y) {
            for (int x = -Border; x < sprite.width + Border; ++x) {
                const std::uint8_t* from =
                    drawn.At(std::clamp(x, 0, sprite.width - 1), std::clamp(y, 0, sprite.height - 1));
                std::copy(from, from + 4, image.At(sprite.x + x, sprite.y + y));
            }
        }
    });
    return image;
}

std::vector<std::string> TextureNames() {
    std::vector<std::string> names;
    for (const auto& [name, picture] : store->textures) names.push_back(name);
    return names;
}

// Null: there is none.
static const Picture* FindTexture(const std::string& name) {
    // Textures are searched first, so a texture wins over a sprite or drawing with the same name.
    for (const auto* pictures : {&store->textures, &store->painter.pictures}) {
        auto found = pictures->find(name);
        if (found != pictures->end()) return found->second;
    }
    return nullptr;
}

bool HasTexture(const std::string& name) {
    return FindTexture(name);
}

PixelImage Texture(const std::string& name) {
    const Picture* picture = FindTexture(name);
    // An unknown name gives a card of 64 by 64 units with that name, not a failure.
    return picture ? store->DrawOrCard(*picture, PixelsPerUnit)
                   : store->painter.DrawCard({name, 64, 64, {}}, PixelsPerUnit);
}

std::pair<int, int> TextureSize(const std::string& name) {
    const Picture* picture = FindTexture(name);
    // Rounds units to whole pixels as ReadSprite does. The size is known without drawing, and an
    // unknown name gets the size of the card from Texture.
    const auto pixels = [](float units) { return static_cast<int>(std::lround(units * PixelsPerUnit)); };
    return picture ? std::pair{pixels(picture->width), pixels(picture->height)}
                   : std::pair{64 * PixelsPerUnit, 64 * PixelsPerUnit};
}

std::vector<std::string> Check() {
    // One entry for each picture, so the cores never write to the same string. Entries of pictures
    // without a fault stay empty and are dropped at the end.
    std::vector<std::string> faults(store->pictures.size());
    // One pixel per unit is enough to find mistakes, and the drawn pixels are thrown away.
    OnAllCores(faults.size(), [&](std::size_t i) { store->DrawOrCard(store->pictures[i], 1, &faults[i]); });
    std::erase(faults, "");
    return faults;
}

} // namespace Pictures
