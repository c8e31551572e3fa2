/*
 * Finds sprites by collection and number or by path, and shows one of them as a single quad.
 * `SpriteAsset::Get` makes each asset on first demand and keeps it in a static map, so equal
 * requests share one object while the collection stays the same. The setters of `KitSprite` lead
 * to `SetSprite` or `SetScale`, which call `Refresh` only if something has changed. A sprite that
 * can't be found is logged and leaves the old one in place.
 */
#include "engine/drawing/sprite.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/drawing/painter.h"
#include "engine/objects/class_table.h"
#include "engine/pictures/sprite_pages.h"

#include <cmath>
#include <map>
#include <memory>

COMPONENT(KitSprite)
    .field("sprite", &KitSprite::sprite)
    .field("color", &KitSprite::color)
    .field("scale", &KitSprite::scale);

// The pictures must be loaded before a collection can be looked up, so each path into this file
// that starts from a name comes through here. The cast is needed because `Ref` holds a pointer
// that isn't const.
template<> Ref<SpriteCollection> Resources::Load<SpriteCollection>(const std::string& name) {
    SpritePages::LoadPictures();
    return const_cast<SpriteCollection*>(Pictures::Collection(name));
}

Ref<SpriteAsset> SpriteAsset::Get(const Ref<SpriteCollection>& collection, int id) {
    // Sprites are found by name and number, because pictures may be loaded again from another folder.
    static std::map<std::pair<std::string, int>, std::unique_ptr<SpriteAsset>> made;
    if (!collection) return nullptr;
    // This makes an empty entry for a new pair. It stays empty if the collection has no such
    // frame, so the next request searches again.
    auto& sprite = made[{collection->name, id}];
    // After the pictures were loaded again, the same name can belong to another collection object.
    // The entry is then replaced, because the old asset holds a frame of the old collection.
    if (!sprite || sprite->collection != collection) {
        const SpriteFrame* frame = collection->Frame(id);
        if (!frame) return nullptr;
        sprite = std::make_unique<SpriteAsset>(collection, id, *frame);
    }
    return sprite.get();
}

template<> Ref<SpriteAsset> Resources::Load<SpriteAsset>(const std::string& path) {
    // Only the first slash divides the path: "items/key-1" becomes the collection "items" and the
    // name "key-1".
    std::size_t slash = path.find('/');
    if (slash == std::string::npos) return nullptr;
    auto collection = Resources::Load<SpriteCollection>(path.substr(0, slash));
    if (!collection) return nullptr;
    std::string name = path.substr(slash + 1);
    int id = collection->Id(name);
    // The number is tried only if no sprite has this name. So in "digits/52" a sprite that is
    // called "52" goes before the one with the number 52.
    if (id < 0) TryParseInt(name, id);
    return SpriteAsset::Get(collection, id);
}

void KitSprite::SetSprite(const Ref<SpriteAsset>& value) {
    if (value == sprite) return;
    sprite = value;
    Refresh();
}

void KitSprite::SetSpriteId(int id) {
    // Without a sprite there is no collection in which the number could be searched.
    if (id == -1 || !sprite || id == sprite->id) return;
    Ref<SpriteAsset> wanted = SpriteAsset::Get(sprite->collection, id);
    if (wanted) {
        SetSprite(wanted);
    } else {
        Log::Warning(Description() + ": there is no sprite " + ToText(id) + " in " +
                     sprite->collection->name);
    }
}

int KitSprite::GetSpriteIdByName(const std::string& name) const {
    // `Id` gives a negative number for an unknown name, which becomes 0 here.
    return sprite ? std::max(0, sprite->collection->Id(name)) : 0;
}

void KitSprite::SetSpriteAndCollection(const Ref<SpriteCollection>& collection, const std::string& name) {
    Ref<SpriteAsset> wanted = collection ? SpriteAsset::Get(collection, collection->Id(name)) : nullptr;
    if (wanted) {
        SetSprite(wanted);
    } else {
        Log::Error(Description() + ": there is no sprite '" + name + "' in " +
                   (collection ? collection->name : "a missing collection"));
    }
}

void KitSprite::SetSpriteAndCollection(const std::string& collection, const std::string& name) {
    SetSpriteAndCollection(Resources::Load<SpriteCollection>(collection), name);
}

void KitSprite::SetScale(Vector3 value) {
    if (value == scale) return;
    scale = value;
    Refresh();
}

// A negative scale mirrors the box around the origin. With left -10, width 40 and scale -1, the
// box from -10 to 30 becomes one that begins at 10 - 40 = -30 and ends at 10. Width and height
// stay positive.
Rect KitSprite::LocalBox() const {
    if (!sprite) return {};
    const SpriteFrame& frame = sprite->frame;
    float width = frame.width * std::abs(scale.x), height = frame.height * std::abs(scale.y);
    return {scale.x < 0 ? -frame.left * std::abs(scale.x) - width : frame.left * scale.x,
            scale.y < 0 ? -frame.bottom * std::abs(scale.y) - height : frame.bottom * scale.y, width, height};
}

void KitSprite::Draw(Painter& painter) const {
    const SpriteAsset* shown = sprite.Try();
    if (!shown) return;
    const SpriteFrame& frame = shown->frame;
    // Here the scale keeps its sign, unlike in `LocalBox`: a negative one turns the edge round and
    // so mirrors the picture.
    Vector2 right = Seen().right * (frame.width * scale.x), up = Seen().up * (frame.height * scale.y);
    float density = Pictures::PixelsPerUnit;
    // Uses the larger version of the page only if the sprite is shown much larger than it was drawn. Plain
    // colours never need it.
    constexpr float MuchLarger = 1.25f, PlainColour = 4;
    // The length also contains the scale of the object. A frame 100 wide that is shown 150 wide
    // has a growth of 1.5, so the density is divided by 1.5. At exactly 1.25 it stays as it is.
    float growth = right.Length() / frame.width;
    if (growth > MuchLarger && frame.width > PlainColour) density /= growth;
    painter.Quad(SpritePages::Image(frame.page), {frame.u0, frame.v0, frame.u1, frame.v1},
                 Seen().At(frame.left * scale.x, frame.bottom * scale.y), right, up, color, density);
}
