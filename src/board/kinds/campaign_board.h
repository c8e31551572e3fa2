// The campaign board: a series of boards with stories between them. The same hero plays them all, and may try
// again after a defeat.
#pragma once

#include "board/kinds/run_board.h"

class CampaignBoard : public RunBoard {
public:
    CampaignBoard() : RunBoard(CampaignRules) {}

    void LoadBoard() override;
    std::string WhichBoard() const override;
    void Start() override;
    void EnterExit() override;
    bool ContinuesAutomatically() const override; // false: a test from the editor ends here
    void OpenNextLevel() override;
    void GiveUp() override;
    void LeaveToCampaigns(); // called by a button of the result

protected:
    void BeginRun() override;
    void PickLevel() override;
};
