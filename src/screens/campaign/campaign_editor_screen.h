// The campaign editor: players arrange boards and write the stories before, between and after them.
// Unfinished work is saved automatically, as in the board editor.
#pragma once

#include "data/levels/campaign_text.h"
#include "engine/objects/component.h"
#include "screens/campaign/story_form.h"
#include "screens/lists/saved_text_list.h"
#include "screens/online/shared_board.h"

class CampaignEditorScreen : public Component {
public:
    void Start() override;
    void OnGui() override;
    void CloseDialog(const std::string& outcome); // sent by the form that publishes it
    bool Keep() const;                            // saves the unfinished work

private:
    Coroutine KeepNowAndThen(); // saves regularly, in case the power fails
    struct Chapter {
        SharedBoard shown;
        StoryText story;                    // after it
        std::shared_ptr<Texture2D> picture; // large
        std::string newer;                  // the same board, if the player has saved another version since
        bool hasMonsters;                   // false: it can't be won
    };
    enum class Over { Nothing, NewBoard, OtherBoard, Campaigns, Help }; // the dialog in front of the window

    static Chapter MakeChapter(const std::string& text, const std::string& story); // throws BadLevelText
    void Load(const std::string& text, int fewestBoards = 1);                      // throws BadLevelText
    CampaignTextRecord Record() const;
    bool IsSaved() const;
    bool IsComplete(); // false: a notice says what is missing

    const CampaignPlace& Chosen() const { return places[chosen]; }
    Chapter& ChosenChapter() { return chapters[Chosen().board - 1]; }
    void Choose(CampaignPlace::Kind kind, int board = 0);

    bool IsFree() const;
    void DrawPlaces();
    void DrawOrder();
    void DrawPair(TextPair& pair, const std::string& heading);
    void DrawBoard(const Chapter& chapter);
    void SayWhatIsOlder();
    void DrawCommands();

    void OpenList(Over which, SavedFolder folder);
    void DrawList();
    void InsertChosenBoard();
    void ExchangeBoard(const std::string& text); // throws BadLevelText
    void OpenTaken();

    void MoveBoard(int by);
    void OpenCampaigns();
    void MakeNew();
    void Save();
    void Try();
    void Publish();
    void Leave();

    std::string title;
    TextPair intro, outro;
    List<Chapter> chapters;
    List<CampaignPlace> places = PlacesOf(0);
    int chosen = 0; // of the places
    StoryForm storyForm;

    FormNotice notice;
    Over over = Over::Nothing;
    SavedTextList list;
};
