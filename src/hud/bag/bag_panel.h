// The bag, opened: forty places, the hero with three things on him, and what can be done with the one that
// the player has in hand.
#pragma once

#include "data/state/bag.h"
#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "ui/second_press.h"

#include <functional>

class Camera;
class KitSprite;
class KitTextLabel;

class BagPanel : public Component {
public:
    static inline Ref<BagPanel> Instance; // null in scenes without one

    // Set by scenes.
    Ref<GameObject> panel, buttons;           // the buttons slide in from the other side
    Ref<GameObject> placesAnchor, wornAnchor; // the first place of both; all of them are made here
    Ref<GameObject> hand;                     // marks the place of the thing in hand
    Ref<KitSprite> portrait, preview;
    Ref<KitTextLabel> title, words, notice;
    Ref<KitTextLabel> identifyPrice, liftPrice, sellPrice;

    void Awake() override { Instance = this; }
    void Start() override;
    void Update() override; // the thing in hand stays at the pointer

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
    void SlideIn();
    void MakePlaces();
    void Draw();
    Ref<GameObject> DrawThing(const HeldItem& item);
    void ShowPreview(const HeldItem* item);

    void PickUp(int place);
    void PutDown(int place);
    bool PutBack(); // false: nothing is in hand
    void TakeOff(int place);
    bool Wear(int from); // onto the hero, in the place of what was there
    void WearPicked();
    void Change(const std::function<void()>& change); // what he wears, perhaps
    void Learn(HeldItem& item);
    void FinishUse(); // he drinks or reads what he has opened

    void Tell(const char* why);   // why nothing happens
    void Refuse(const char* why); // the same, to be heard
    HeldItem* Picked();
    HeldItem* Chosen(); // for the buttons
    bool PointsNow() const;

    int picked = 0;  // place of the thing in hand
    int opened = 0;  // of the flask or scroll that he is about to use: nothing else can be done now
    int shown = 0;   // place of the thing in the preview
    int pointed = 0; // at this place, and when
    int pointedFrame = -2;
    SecondPress<int> waste; // of a flask that gives him nothing now
    int identifyCost = 30, liftCost = 80;
    List<Ref<GameObject>> places, pictures;
    Ref<GameObject> carried; // picture of the thing in hand
};
