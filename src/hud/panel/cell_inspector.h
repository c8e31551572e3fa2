// The one place that previews things: what lies on the cell that the player points at, or what a button asks
// for.
#pragma once

#include "data/state/cell.h"
#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class GameObject;
class InfoCard;
class Prefab;
class StatusPanel;
struct HeldItem;

class CellInspector {
public:
    explicit CellInspector(StatusPanel& panel) : panel(panel) {}

    Ref<GameObject> previewAnchor; // set by scenes

    void Inspect(); // BoardLook.pointedAt
    void Inspect(GridPoint cell);
    void Update(); // the cell that is shown may change
    void ShowDetail(const std::string& key);
    void RefreshDetail();    // its numbers change from turn to turn
    void ShowKind(int kind); // of ItemKinds: what each of them does
    void ShowThing(const HeldItem& thing, const std::string& more = ""); // for the bag
    void Clear();
    static List<int> NumbersOfItem(int kind); // for the words on its card
    bool HasPreview() const { return static_cast<bool>(preview); }

    Ref<GameObject> Show(const Ref<Prefab>& prefab); // instead of what is there
    // With these numbers in its words; what is there already stays.
    Ref<InfoCard> ShowCard(const Ref<Prefab>& prefab, const List<int>& numbers = {});

private:
    void ShowCell(GridPoint cell);
    void ShowWall(GridPoint cell);
    void ShowSkill(int skill);
    void ShowBook();            // of skills
    void ShowAction(int place); // of Actions
    void ShowItem(const Thing& item);
    void ShowWorn(int slot);

    StatusPanel& panel;
    GridPoint shown; // none: what is shown is no cell
    Piece shownPiece;
    bool shownSolid = false;
    Ref<GameObject> preview;
    Ref<Prefab> shownPrefab;
    List<int> shownNumbers;
    std::string shownDetail; // as in ShowDetail; none: something else is shown
};
