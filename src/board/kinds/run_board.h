// What quest and campaign share: one hero lives through many boards. Each is won by the exit that its last
// foe leaves, and behind it lies the next one.
#pragma once

#include "board/kinds/dice_board.h"

struct RunRecord;

class RunBoard : public DiceBoard {
public:
    explicit RunBoard(const RuleSet& rules) : DiceBoard(rules) {}

    // Set by scenes.
    Ref<GameObject> giveUpPanel;
    Ref<KitTextLabel> wayLabel; // how far he is

    void LoadBoard() override;
    void ShowExit(GridPoint cell) override;
    void OpenNextLevel() override;

    // Called by the buttons of the scene.
    void AskToGiveUp();
    virtual void GiveUp() = 0;

protected:
    virtual void BeginRun() = 0;
    virtual void PickLevel() = 0; // of a fresh board, into ToOpen.levelText
    void BeginBoard();            // a fresh one is seen: from now on he can go on with it
    void LeaveWon();              // all is written before anything is shown
    // What the hero did, over the board. Only the buttons of the panel lead on.
    void ShowResult(const char* panel, const RunRecord& record);
    void File(const RunRecord& record); // among the best, and the list will show where
};
