// The open bag: 40 places, the three items that the hero wears, and buttons that act on the picked-up item.
#pragma once

#include "data/state/bag.h"
#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "rules/bag/bag_use.h"
#include "ui/second_press.h"

#include <functional>

class Camera;
class KitSprite;
class KitTextLabel;

class BagPanel : public Component {
public:
    static inline Ref<BagPanel> Instance;      // null in scenes without one
    static constexpr float SecondsToClose = 1; // after a flask or scroll

    // Set by scenes.
    Ref<GameObject> panel, buttons;           // the buttons slide in from the other side
    Ref<GameObject> placesAnchor, wornAnchor; // where the first place goes; Start() makes them all
    Ref<GameObject> hand;                     // marks the place of the picked-up item
    Ref<KitSprite> portrait, preview;
    Ref<KitTextLabel> title, words, notice;
    Ref<KitTextLabel> identifyPrice, liftPrice, sellPrice;

    void Awake() override { Instance = this; }
    void Start() override;
    void Update() override; // keeps the picked-up item at the pointer

    void Toggle();
    // Adds a button to the corner of a shop that opens the bag over it. `call` names one of the two functions
    // below.
    void AddButton(const Ref<GameObject>& shop, const char* call);
    void OpenOverOffers() { Open(PricesOverOffers); }
    void OpenOverSkills() { Open(PricesOverSkills); }

    bool TakeBought(int number); // true: the hero wears it now; false: it is in the bag

    void TapPlace(int place); // 1 to 43
    void PointAt(int place);
    void Use();
    void Identify();
    void LiftCurse();
    void Sell();

private:
    void Open(const BagPrices& prices);
    void SlideIn();
    void MakePlaces();
    void Draw();
    Ref<GameObject> DrawThing(const HeldItem& item);
    void ShowPreview(const HeldItem* item);
    std::string WordsOn(const HeldItem& item) const;

    void PickUp(int place);
    void PutDown(int place);
    bool PutBack(); // false: nothing is in hand
    void TakeOff(int place);
    bool Wear(int from); // replaces what is worn there. False: that is cursed
    void WearPicked();
    void Change(const std::function<void()>& change); // shows what `change` did to the hero
    void Learn(HeldItem& item);
    void UseUp(HeldItem used);

    void Explain(const std::string& why); // why nothing happens
    void Refuse(const std::string& why);  // the same with a sound
    HeldItem* Picked();
    HeldItem* Chosen(); // for the buttons; may pick up the item under the pointer
    bool PointsNow() const;

    bool awaitsDice = false; // the player has asked for the bag while dice rolled: it opens when they lie
    bool closesSoon = false; // a flask or scroll was used, and nothing else can be done
    int picked = 0;          // place of the picked-up item; 0: none
    int shown = 0;           // place of the item in the preview
    int pointed = 0;         // last place under the pointer, and its frame
    int pointedFrame = -2;
    int shopBelow = 0;        // number of the panel over which the bag has opened; 0: none
    List<HeldItem> notCursed; // not identified, but the player has been told that they are free of curses
    SecondPress<int> end;     // confirms a flask or scroll that would kill the hero
    BagPrices prices;
    List<Ref<GameObject>> places, pictures;
    Ref<GameObject> carried; // picture of the picked-up item
};
