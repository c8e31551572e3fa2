// The quest board: one run of a named hero. Each board ends by an exit, and he goes on as he is. When he
// falls, the run is over.
#pragma once

#include "board/kinds/dice_board.h"
#include "engine/controls/widgets.h"

class QuestBoard : public DiceBoard {
public:
    QuestBoard() : DiceBoard(QuestRules) {}

    // Set by scenes.
    Ref<GameObject> namePanel, giveUpPanel;
    Ref<KitTextInput> nameInput;
    Ref<KitTextLabel> wayLabel; // how far he is

    void LoadBoard() override;
    void Start() override;
    void Win() override; // opens the exit
    void EnterExit() override;
    void NextLevel() override;
    void ReplayLevel() override; // another run
    bool Store(BoardStart state) override;
    void TakeHeroAway() override;
    bool ShowRunResult() override;

    // Called by the buttons of the scene.
    void ConfirmName();
    void AskToGiveUp();
    void GiveUp();
    void LeaveToRecords();

private:
    void AskForName();
    bool HasExit() const;
    void EndRun(bool finished);

    bool named = true; // else the run has not begun, and an older one still stands
    bool ended = false;
};
