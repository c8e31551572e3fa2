// Pictures from the collections in assets/pictures, and their animation.
#pragma once

#include "engine/drawing/drawn.h"
#include "engine/objects/resources.h"
#include "engine/pictures/pictures.h"

#include <string>

template<> Ref<SpriteCollection> Resources::Load<SpriteCollection>(const std::string& name);

// One picture of a collection. Scenes and prefabs write "items/key-1", or "digits/52" by its number.
class SpriteAsset : public Object {
public:
    SpriteAsset(Ref<SpriteCollection> collection, int id, const SpriteFrame& frame)
        : collection(collection), id(id), frame(frame) {}
    const Ref<SpriteCollection> collection;
    const int id;
    const SpriteFrame frame;

    // Null: the collection has no such picture.
    static Ref<SpriteAsset> Get(const Ref<SpriteCollection>& collection, int id);
};

template<> Ref<SpriteAsset> Resources::Load<SpriteAsset>(const std::string& path);

class KitSprite : public Drawn {
public:
    // Set by scenes; code uses the operations below.
    Ref<SpriteAsset> sprite;
    Color color;
    Vector3 scale = {1, 1, 1}; // in addition to the object's scale

    void SetSpriteId(int id); // -1 changes nothing
    int SpriteId() const { return sprite ? sprite->id : -1; }
    // Searches this sprite's collection. 0, the first sprite: the name is unknown.
    int GetSpriteIdByName(const std::string& name) const;
    // An unknown name is an error in the log and changes nothing.
    void SetSpriteAndCollection(const Ref<SpriteCollection>& collection, const std::string& name);
    void SetSpriteAndCollection(const std::string& collection, const std::string& name);
    void SetSprite(const Ref<SpriteAsset>& value);

    void SetColor(Color value) { color = value; } // multiplies the picture; alpha below 0 is transparent
    Color GetColor() const { return color; }
    // For bars. The scale may be 0, negative, or not a number if a maximum is 0. Then nothing is shown.
    void SetScale(Vector3 value);

    Rect LocalBox() const override;

protected:
    void Draw(Painter& painter) const override;
};
