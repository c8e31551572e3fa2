// The bag, opened: forty places, the hero with three things on him, and what can be done with the one that
// the player has picked up.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "rules/bag/bag.h"

class KitSprite;
class KitTextLabel;

class BagPanel : public Component {
public:
    static inline Ref<BagPanel> Instance; // null in scenes without one

    // Set by scenes.
    Ref<GameObject> panel;
    Ref<GameObject> placesAnchor; // upper left place; all of them are made here
    Ref<GameObject> hand;         // marks the thing that is picked up
    Ref<KitSprite> preview;
    Ref<KitTextLabel> title, words, notice;
    Ref<KitTextLabel> identifyPrice, liftPrice, sellPrice;

    void Awake() override { Instance = this; }
    void Start() override;

    void Toggle();
    // In the corner of a shop, where the bag opens over it. It calls one of the two below.
    void AddButton(const Ref<GameObject>& shop, const char* call);
    void OpenOverOffers() { Open(20, 80); } // where it is cheaper to have a thing looked at
    void OpenOverSkills() { Open(30, 50); } // or freed of its curse

    bool TakeBought(int number); // false: the bag is full

    void TapPlace(int place); // 1 to 43
    void PointAt(int place);
    void Use();
    void Identify();
    void LiftCurse();
    void Sell();

private:
    void Open(int identifies, int lifts);
    void MakePlaces();
    void Draw();
    void ShowPreview(const HeldItem* item);
    void PickUp(int place);
    void PutDown(int place);
    bool Wear(int from); // onto the hero, in the place of what was there
    void Learn(HeldItem& item);
    void AfterChange(bool rebuildsBoard);
    void Refuse(const char* why);
    HeldItem* Picked();

    Bag& bag();
    int picked = 0; // place of the thing in hand
    int identifyCost = 30, liftCost = 80;
    List<Ref<GameObject>> places, pictures;
};
