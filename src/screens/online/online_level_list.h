// Lists boards of other players, ten on a page, with the player's own lists beside them.
#pragma once

#include "engine/objects/component.h"
#include "screens/online/online_service.h"
#include "screens/online/saved_level_lists.h"

class KitTextLabel;

class OnlineLevelList : public Component {
public:
    // Set by scenes. Buttons of a choice show their child "Chosen"; rows have the children "Board", "Waiting"
    // and "Failed".
    List<Ref<GameObject>> modeButtons, kindButtons, sizeButtons, worldButtons, tagButtons;
    List<Ref<GameObject>> rows;
    Ref<GameObject> details, filterPanel, filterButton, previousButton;
    Ref<KitTextLabel> notice, pageLabel; // the notice has a frame
    SavedLevelLists saved{*this};

    void Start() override;
    void Update() override;
    void OnGui() override;

    // The filters. All numbers start from 1, like the buttons.
    void SelectMode(int mode);
    void SelectKind(int kind);
    void ToggleSize(int size) { ToggleOneOf(query.sizes, size); }
    void ToggleWorld(int world) { ToggleOneOf(query.worlds, world); }
    void ToggleTag(int tag); // two at most
    void ToggleFilters();
    void TurnPages(int pages); // 1 or -1

    void SelectRow(int row);
    void OpenSelected();
    void Say(const std::string& text);

    const SharedBoard* Selected() const { return selected < 0 ? nullptr : &boards[selected]; }

private:
    enum class Row { Hidden, Waiting, Failed, Ready };

    bool IsFree(); // false: a page is arriving or the player is typing a search, and a sound says so
    void ToggleOneOf(List<bool>& options, int number);
    void LeaveFilters();
    void ShowChoices();
    void BeginSearch(); // on the first page
    void BeginPage();
    Coroutine BringPage();
    Coroutine BringBoard(BoardEntry entry, int row);
    std::string WordsAboutNothing() const;
    void ShowRow(int row, Row state);

    List<Ref<GameObject>> boardButtons; // of the rows
    BoardQuery query, typed;            // typed: in the form for a search, which may be cancelled
    bool searching = false;
    int repliesDue = 0; // for the page that is arriving
    List<SharedBoard> boards = List<SharedBoard>(OnlineService::rowsOfPage);
    int selected = -1;
};
