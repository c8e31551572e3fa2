// Base of the boards of quests and campaigns: one hero plays many boards. The last monster of a board leaves
// an exit, which leads to the next one.
#pragma once

#include "board/kinds/dice_board.h"

struct RunRecord;

class RunBoard : public DiceBoard {
public:
    explicit RunBoard(const RuleSet& rules) : DiceBoard(rules) {}

    // Set by scenes.
    Ref<GameObject> giveUpPanel;

    void LoadBoard() override;
    void ShowExit(GridPoint cell) override;
    void OpenNextLevel() override;

    // Called by the buttons of the scene.
    void AskToGiveUp();
    virtual void GiveUp() = 0;

protected:
    virtual void BeginRun() = 0;
    virtual void PickLevel() = 0; // of a fresh board, into ToOpen.levelText
    void BeginBoard();            // a fresh board is shown: saves it, so that it can be continued
    void LeaveWon();              // saves everything before the end of the board is shown
    // Shows the result of the run over the board. Only the buttons of the panel close it.
    void ShowResult(const char* panel, const RunRecord& record);
    void File(const RunRecord& record); // adds it to the best runs, and marks it for the list
};
