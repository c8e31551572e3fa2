// The collection, a panel of the main menu: monsters, items, dice and heroes that the player has found so
// far.
#pragma once

#include "engine/controls/widgets.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"
#include "screens/catalogue/catalogue_entries.h"

class CatalogueScreen : public Component {
public:
    // Set by scenes.
    List<Ref<GameObject>> sections, worlds; // buttons; the first of worlds is for all of them
    Ref<GameObject> hardButton;             // the menu's switch for the hard course, if it is open
    Ref<KitTextLabel> heading;
    Ref<KitScrollableArea> area;
    Ref<Prefab> card; // with a sprite "Picture" and a mark "Chosen"
    Ref<KitSprite> picture;
    Ref<KitTextLabel> nameLabel, wordsLabel;

    void Start() override;
    void Update() override;

    void OpenSection(int number); // of CatalogueSection
    void OpenWorld(int number);   // or AllWorlds
    void ToggleHardCourse();
    void ChooseEntry(int entry);
    void NextEntry() { Turn(1); }
    void PreviousEntry() { Turn(-1); }

private:
    void Refresh();
    void ShowEntry(int entry);
    void Turn(int by);

    CatalogueSection section = CatalogueSection::Monsters;
    int world = 1, shown = 0;
    List<CatalogueEntry> entries;
    List<Ref<GameObject>> cards;
};
