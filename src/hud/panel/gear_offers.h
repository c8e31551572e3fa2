// The market stand of the boards with a bag: potions, what the hero's class can always buy, and everything
// that he has found before.
#pragma once

#include "data/state/bag.h"
#include "engine/base/containers.h"
#include "engine/objects/component.h"

#include <string>

class KitTextLabel;
class ShopOffer;

class GearOffers : public Component {
public:
    // Set by scenes.
    Ref<GameObject> alwaysAnchor, foundAnchor; // first place of both parts
    Ref<KitTextLabel> title, words;

    void Start() override;
    void Update() override;

    void PointAt(int offer); // shows what it is

private:
    struct Offer {
        int item = -1;   // of the catalogue, or
        int potion = -1; // 0 to 2
        Ref<ShopOffer> tile = nullptr;
    };
    void Place(Offer offer, const Ref<GameObject>& anchor, int place);
    void Refresh();

    List<Offer> offers;
    int shownCoins = -1;
    Bag shownBag;
};
