// The campaigns to play: those of the game, which open one after the other, the player's own and those that
// he got from others.
#pragma once

#include "data/levels/campaign_text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/component.h"
#include "save/saved_texts.h"

struct CampaignRow {
    Ref<StretchedSprite> ground;
    Ref<KitTextLabel> title, origin;
};

class CampaignBrowserScreen : public Component {
public:
    // Set by scenes.
    List<CampaignRow> rows;
    Ref<GameObject> moreButton; // when there are more than fit in
    Ref<KitTextLabel> titleLabel, wordsLabel, countLabel;
    Ref<Renderer> teller;
    Ref<GameObject> beginButton, goOnButton, askPanel;

    void Start() override;
    void Update() override;

    // Called by the buttons of the scene.
    void Select(int row);
    void ShowMore();
    void AskToBegin(); // a run that is saved would be lost
    void Begin();
    void GoOn();
    void OpenEditor();
    void GoBack();

private:
    struct Entry {
        std::string title, origin;
        int builtIn = -1;                            // one of the game's own, from 1
        SavedFolder folder = SavedFolder::Campaigns; // else
        bool IsOpen() const;
        std::string Text() const;
    };
    void FindSaved(SavedFolder folder, const std::string& origin);
    void ShowRows();
    void ShowChosen();
    void ShowTeller();

    List<Entry> entries;
    CampaignTextRecord campaign; // the chosen one
    int first = 0, chosen = 0;
};
