// Where players put a campaign together: their boards in a row, and what is told before, between and after
// them.
#pragma once

#include "data/levels/campaign_text.h"
#include "data/levels/story_text.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"
#include "save/saved_texts.h"

class CampaignEditorScreen : public Component {
public:
    void Start() override;
    void OnGui() override;
    void CloseDialog(const std::string& outcome); // sent by the form that publishes it

private:
    struct Board {
        std::string text, title;
        StoryText story; // after it
    };
    enum class Picking { Nothing, Boards, Campaigns };

    void Load(const std::string& text); // throws BadLevelText
    void Open(const std::string& name);
    CampaignTextRecord Record() const;
    bool IsComplete(); // else he reads what is missing

    void DrawBoards();
    void DrawPair(std::string (&pair)[2], const std::string& heading);
    void DrawStory(Board& board);
    void DrawPicture(Rect place, std::string& figure);
    void DrawCommands();
    void DrawList();

    void MoveBoard(int by);
    void AddBoard(const std::string& name);
    void Save();
    void Try();
    void Publish();
    void Leave();
    void OpenList(Picking which, SavedFolder folder);
    void Say(const std::string& words, bool refuses = true);

    std::string title, intro[2], outro[2];
    List<Board> boards;
    int chosen = 0, page = 0; // 0 the introduction, then the boards, then the ending
    bool changed = false, leaving = false;
    std::string message;
    bool refused = false;

    Picking picking = Picking::Nothing;
    SavedFolder folder = SavedFolder::PuzzleBoards;
    List<std::string> names;
    int marked = -1;
};
