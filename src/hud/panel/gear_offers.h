// The market stall on boards with a bag. Sells potions, gear that the hero's class can always buy, and
// everything that was found before.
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
    Ref<GameObject> alwaysAnchor, foundAnchor; // where the first offer of each part goes
    Ref<KitTextLabel> title, words;

    void Start() override;
    void Update() override;

    void PointAt(int offer); // shows what it is

private:
    struct Offer {
        int item = -1;   // index in the catalogue; -1: a potion
        int potion = -1; // 0 to 2; -1: an item
        Ref<ShopOffer> tile = nullptr;
    };
    void Place(Offer offer, const Ref<GameObject>& anchor, int place);
    void Refresh();

    List<Offer> offers;
    int shownCoins = -1;
    Bag shownBag;
};
