// The campaign editor: players arrange boards and write the stories before, between and after them.
// Unfinished work is saved automatically, as in the board editor.
#pragma once

#include "engine/objects/component.h"
#include "screens/campaign/campaign_draft.h"
#include "screens/campaign/story_form.h"
#include "screens/lists/save_form.h"

class CampaignEditorScreen : public Component {
public:
    void Start() override;
    void OnGui() override;
    void CloseDialog(const std::string& outcome); // sent by the form that publishes it
    bool Keep() const;                            // saves the unfinished work

private:
    Coroutine KeepNowAndThen(); // saves regularly, in case the power fails
    // The dialog in front of the window.
    enum class Over { Nothing, NewBoard, OtherBoard, Campaigns, Saving, Help };

    bool IsComplete(); // false: a notice says what is missing

    bool IsFree() const;
    void DrawPlaces();
    void DrawOrder();
    void DrawPair(TextPair& pair, const std::string& heading);
    void DrawBoard(const CampaignDraft::Chapter& chapter);
    void SayWhatIsOlder();
    void SayWhatIsLost(const std::string& file);
    void DrawCommands();

    void OpenList(Over which, SavedFolder folder);
    void DrawList();
    void TakeChosenBoard(); // as a new board, or in place of another one
    void OpenTaken();

    void MoveBoard(int by);
    void OpenCampaigns();
    void MakeNew();
    void OpenSaving();
    void DrawSaving();
    void Save();
    void Try();
    void Publish();
    void Leave();

    CampaignDraft draft;
    StoryForm storyForm;

    FormNotice notice;
    Over over = Over::Nothing;
    SavedTextList list;
    SaveForm saving;
};
