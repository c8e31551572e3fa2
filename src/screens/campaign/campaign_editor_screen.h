// Where players put a campaign together: their boards in a row, and what is told before, between and after
// them. What is in work is kept whatever happens, like the board of the board editor.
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
    bool Keep() const;                            // for the next time

private:
    Coroutine KeepNowAndThen(); // for a machine that loses its power
    struct Chapter {
        SharedBoard shown;
        StoryText story;                    // after it
        std::shared_ptr<Texture2D> picture; // large
        std::string newer;                  // the board as it was saved since, if it was
    };
    enum class Over { Nothing, NewBoard, OtherBoard, Campaigns, Help }; // what lies over the window

    static Chapter MakeChapter(const std::string& text, const std::string& story); // throws BadLevelText
    void Load(const std::string& text, int fewestBoards = 1);                      // throws BadLevelText
    CampaignTextRecord Record() const;
    bool IsSaved() const;
    bool IsComplete(); // else he reads what is missing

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
