// Shows the preview on the panel: for the cell that the player points at, or for a button.
#pragma once

#include "data/state/game.h"
#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class GameObject;
class InfoCard;
class Prefab;
class StatusPanel;
struct HeldItem;
struct ThingUse;

class CellInspector {
public:
    explicit CellInspector(StatusPanel& panel) : panel(panel) {}

    Ref<GameObject> previewAnchor; // set by scenes

    void Inspect(); // the cell in ViewState.pointedAt
    void Inspect(GridPoint cell);
    void Update(); // keeps the preview of a cell up to date
    void ShowDetail(const std::string& key);
    void ShowPointed(const std::string& key); // call it in every frame while the pointer is there
    void RefreshDetail();                     // its numbers change from turn to turn
    void ShowKind(int kind);                  // one of ItemKinds: what all of that kind do
    void ShowTrap(const ThingUse& use);       // that the hero has stepped into
    void ShowThing(const HeldItem& thing, const std::string& words); // of the bag
    void Clear();
    static List<int> NumbersOfItem(int kind); // for the words on its card
    bool HasPreview() const { return static_cast<bool>(preview); }

    Ref<GameObject> Show(const Ref<Prefab>& prefab); // replaces the current preview
    // Fills these numbers into the card's text. A card that is already shown with them stays.
    Ref<InfoCard> ShowCard(const Ref<Prefab>& prefab, const List<int>& numbers = {});

private:
    void ComeBackToFight();                              // shows the monster's card again
    void ShowCardOf(int kind, const List<int>& numbers); // one of ItemKinds
    void ShowCell(GridPoint cell);
    void ShowWall(GridPoint cell);
    void ShowSkill(int skill);
    void ShowBook();            // teaches a skill
    void ShowAction(int place); // a place of Actions
    void ShowItem(const Thing& item);
    void ShowWorn(int slot);

    StatusPanel& panel;
    GridPoint shown; // none: the preview is not of a cell
    Piece shownPiece;
    bool shownSolid = false;
    // Whether the shown cell could kill the hero is computed again only when one of these has changed.
    bool isJudged = false;
    Hero judgedHero;
    List<Monster> judgedMonsters;
    Ref<GameObject> preview;
    Ref<Prefab> shownPrefab;
    List<int> shownNumbers;
    std::string told; // the last key given to ShowPointed(), in toldFrame
    int toldFrame = 0;
    std::string shownDetail; // the key given to ShowDetail(); empty: something else is shown
};
