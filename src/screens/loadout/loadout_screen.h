// The player chooses two sets of dice for each hero from those that he has won, and can look at every face.
#pragma once

#include "engine/base/containers.h"
#include "engine/controls/widgets.h"
#include "engine/drawing/label.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"
#include "hud/panel/die_faces.h"

#include <map>

class LoadoutScreen : public Component {
public:
    // Set by scenes.
    List<Ref<GameObject>> tabs;  // by hero class
    List<Ref<GameObject>> slots; // the two sets, each with a button "Remove" and words for an "Empty" place
    Ref<KitScrollableArea> cardArea;      // the sets to pick from
    Ref<GameObject> toCome;               // heading above the locked sets, while the player has few
    Ref<GameObject> lesson;               // explains dice while no details are shown
    Ref<Prefab> cardPrefab;               // a DiceCard
    Ref<GameObject> detailPanel;          // of the set that was pressed last
    List<Ref<GameObject>> faceRows;       // the faces of its two dice
    LargeFace large;                      // or both dice, turning
    Ref<KitTextLabel> detailTitle, words; // words: about the face that the pointer is on, or what to do next
    Ref<GameObject> equipButton, playButton;

    void Start() override;

    void SelectTab(int heroClass);
    void PickItem(int diceSet); // fills the first empty slot; if both are filled, only shows the set
    void ShowUnlockHint(int diceSet);
    void InspectSlot(int slot); // 0 or 1
    void RemoveFromSlot(int slot);
    void EquipInspected();      // replaces the first set
    void PreviewFace(int face); // 0 to 5 of the first die, 6 to 11 of the second: says what it does
    void PressFace(int face);   // shows it large
    void Play();
    void LeaveScreen();

private:
    int& Slot(int slot) const;
    bool SlotsFilled() const { return Slot(0) != -1 && Slot(1) != -1; }
    bool FromBoard() const;        // shows only the board's hero
    bool NextBoardFollows() const; // after a victory: leads to the next board, not back
    void ShowHero();
    void ShowTabs();
    void BuildCards();
    Ref<GameObject> MakeCard(int diceSet, const Ref<GameObject>& parent, Vector3 place);
    void PutCard(int diceSet, Vector3 place, float scale = 1);
    void ShowSlots();
    void ShowSlot(int slot);
    void ShowDetails(int diceSet);

    int hero = 0; // whose dice are shown
    int inspected = -1;
    std::map<int, Ref<GameObject>> cards; // by dice set
    Array<Ref<GameObject>, 2> slotCards;
};
