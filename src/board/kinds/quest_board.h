// The quest board: one run of a named hero, who stays as he is from board to board. His defeat ends the run.
#pragma once

#include "board/kinds/run_board.h"
#include "hud/name_entry.h"
#include "rules/run/run_record.h"

class QuestBoard : public RunBoard {
public:
    QuestBoard() : RunBoard(QuestRules) {}

    NameEntry nameEntry;

    void LoadBoard() override;
    std::string WhichBoard() const override;
    void Start() override;
    void EnterExit() override;
    void ReplayLevel() override; // begins another run
    bool UpdateFiles(GameEvent event) override;
    void TakeHeroAway() override;
    bool ShowRunResult() override;
    bool ContinuesAutomatically() const override { return !result; } // false: the run is over
    bool IsLastBoard() const override { return result && result->finished; }

    // Called by the buttons of the scene.
    void ConfirmName();
    void OpenRunResult(); // when the last board is won
    void GiveUp() override;
    void LeaveToRecords();

protected:
    void BeginRun() override;
    void PickLevel() override;

private:
    void AskForName();
    void EndRun(bool finished);

    // False: the hero has no name yet, so the run has not begun and the last save still holds.
    bool named = true;
    std::optional<RunRecord> result; // set when the run is over
};
