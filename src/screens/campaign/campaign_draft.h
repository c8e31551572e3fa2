// The campaign in the editor: its texts and boards, and which place of it the player has chosen.
#pragma once

#include "data/levels/campaign_text.h"
#include "data/levels/story_text.h"
#include "screens/online/shared_board.h"

struct CampaignDraft {
    struct Chapter {
        SharedBoard shown;
        StoryText story;                    // told after this board
        std::shared_ptr<Texture2D> picture; // large
        std::string newer;                  // the same board, if the player has saved another version since
        bool canBeWon;
        bool lostStory; // it could not be read
    };
    static constexpr int MostBoards = 10, FewestBoards = 2;

    std::string title, note;
    TextPair intro, outro;
    List<Chapter> chapters;
    List<CampaignPlace> places = PlacesOf(0);
    int chosen = 0; // index in `places`

    const CampaignPlace& Chosen() const { return places[chosen]; }
    Chapter& ChosenChapter() { return chapters[Chosen().board - 1]; }
    void Choose(CampaignPlace::Kind kind, int board = 0);

    // Functions that take a text throw BadLevelText, and then nothing has changed.
    void Load(const std::string& text, int fewestBoards = 1);
    void AddBoard(const std::string& text);      // after all others
    void ExchangeBoard(const std::string& text); // the chosen one; the story after it stays
    void RemoveBoard();                          // the chosen one, with the story after it
    void MoveBoard(int by);                      // moves the chosen one, with the story after it

    std::string WhyNotWon() const; // names the first board that nobody can win; empty: there is none
    bool HasOnlyCopy() const;      // true if the chosen board isn't among the player's saved boards
    CampaignTextRecord Record() const;
    bool IsSavedAs(const std::string& name) const; // also true if there is nothing to save
};
