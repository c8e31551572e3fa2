// The list of campaigns to play: the game's own, which are unlocked one after the other, the player's, and
// those of other players.
#pragma once

#include "engine/controls/widgets.h"
#include "engine/objects/prefab.h"
#include "save/kept_games.h"
#include "save/saved_texts.h"
#include "screens/campaign/campaign_view.h"

class CampaignBrowserScreen : public Component {
public:
    // Set by scenes.
    List<Ref<GameObject>> sourceTabs; // with the child "Chosen"
    Ref<KitScrollableArea> area;      // the rows are made here
    Ref<Prefab> row;
    Ref<CampaignView> view;
    Ref<GameObject> beginButton, goOnButton, onlineButton, askPanel, popupAnchor;

    void Start() override;
    void Update() override;

    // Called by the buttons of the scene.
    void ShowSource(int number); // 1 the game's, 2 the player's own, 3 those of other players
    void Select(int place);
    void AskToBegin(); // asks first if a saved run would be lost
    void Begin();
    void GoOn();
    void OpenOnline();
    void OpenEditor();
    void GoBack();

private:
    struct Entry {
        std::string name, words;
        int builtIn = -1; // number of the game's own campaign, from 1; -1: another one
        bool isOpen = true;
        std::string title = {}; // as its author wrote it; the player may have saved it under another name
        bool canBeContinued = false; // only of campaigns of other players
    };
    void FindBuiltIn();
    void FindSaved(SavedFolder in);
    void FindShared();
    Entry SavedEntry(const std::string& name) const;
    bool IsRun(const Entry& entry) const;  // true if the saved run belongs to this campaign
    bool IsLast(const Entry& entry) const; // true if this is the campaign named `last`
    void MakeRows();
    void Mark(int place);
    void Look();

    std::optional<KeptBoard> run; // the saved run, if there is one
    bool comesFromEditor = false;
    std::string last; // name of the campaign in the editor, or title of the one played last; empty: none
    List<Entry> entries;
    List<Ref<GameObject>> rows;
    SavedFolder folder = SavedFolder::Campaigns; // unless they are the game's own
    CampaignTextRecord campaign;                 // the chosen one
    int source = 1, chosen = 0;
};
