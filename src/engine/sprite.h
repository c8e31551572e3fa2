// Pictures out of the collections of assets/pictures, and their animation.
#pragma once

#include "engine/containers.h"
#include "engine/drawn.h"
#include "engine/resources.h"

#include <string>

class SpriteCollection;
struct SpriteFrame;

template<> Ref<SpriteCollection> Resources::Load<SpriteCollection>(const std::string& name);

// A sprite as scenes and prefabs write it: "items/key-1", or "digits/52" by its number.
class SpriteAsset : public Object {
public:
    SpriteAsset(Ref<SpriteCollection> collection, int id) : collection(collection), id(id) {}
    const Ref<SpriteCollection> collection;
    const int id;
};

template<> Ref<SpriteAsset> Resources::Load<SpriteAsset>(const std::string& path);

class KitSprite : public Drawn {
public:
    // Set by scenes; code uses the operations below.
    Ref<SpriteAsset> sprite;
    Color color;
    Vector3 scale = {1, 1, 1}; // besides that of the object

    void Awake() override;

    void SetSpriteId(int id); // -1 changes nothing
    int SpriteId() const { return id; }
    // In this sprite's collection. An unknown name gives 0, the first sprite.
    int GetSpriteIdByName(const std::string& name) const;
    // An unknown name is an error in the log and changes nothing.
    void SetSpriteAndCollection(const Ref<SpriteCollection>& collection, const std::string& name);
    void SetSpriteAndCollection(const std::string& collection, const std::string& name);
    Ref<SpriteCollection> Collection() const { return collection; }

    void SetColor(Color value); // multiplies the picture; alpha below 0 is transparent
    Color GetColor() const { return color; }
    // For gauges: may be 0, negative, or no number when a maximum is 0. Then nothing shows.
    void SetScale(Vector3 value);
    Vector3 GetScale() const { return scale; }

    Rect LocalBox() const override;

protected:
    void Draw(Painter& painter) override;

private:
    void Show(const Ref<SpriteCollection>& newCollection, int newId);
    Ref<SpriteCollection> collection;
    int id = 0;
    const SpriteFrame* frame = nullptr;
};

// Plays the clips of assets/clips.yaml on the sprite of its object.
class KitSpriteAnimator : public Component {
public:
    std::string clip; // played from the start, when a scene names one

    void OnEnable() override;
    void OnDisable() override;
    // Replaces the running clip; the clip knows whether it loops. An unknown name is an error in the log.
    void PlayClip(const std::string& name);
    bool IsPlaying() const { return playing != nullptr; }

private:
    friend struct SpriteClips;
    const struct SpriteClip* playing = nullptr;
    float startedAt = 0;
    int shownPicture = -1;
};
