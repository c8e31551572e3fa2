// The campaigns to play: those of the game, which open one after the other, the player's own and those that
// he got from others.
#pragma once

#include "data/state/game.h"
#include "engine/controls/widgets.h"
#include "engine/objects/prefab.h"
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
    void ShowSource(int number); // 1 the game's, 2 his own, 3 those of others
    void Select(int place);
    void AskToBegin(); // a run that is saved would be lost
    void Begin();
    void GoOn();
    void OpenOnline();
    void OpenEditor();
    void GoBack();

private:
    struct Entry {
        std::string title, words;
        int builtIn = -1; // one of the game's own, from 1
        bool isOpen = true;
        std::string waits = {}; // the id of another player's that he has left half way
    };
    void FindBuiltIn();
    void FindSaved(SavedFolder in);
    void FindShared();
    bool IsRun(const Entry& entry) const; // that he may go on with
    void MakeRows();
    void Mark(int place);
    void Look();

    std::optional<Game> run; // as he has left it
    List<Entry> entries;
    List<Ref<GameObject>> rows;
    SavedFolder folder = SavedFolder::Campaigns; // unless they are the game's own
    CampaignTextRecord campaign;                 // the chosen one
    int source = 1, chosen = 0;
};
