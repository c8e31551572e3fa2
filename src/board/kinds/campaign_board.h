// The campaign board: boards that somebody put together, with stories between them. The same hero plays them
// all, and may try again when he falls.
#pragma once

#include "board/kinds/run_board.h"

class CampaignBoard : public RunBoard {
public:
    CampaignBoard() : RunBoard(CampaignRules) {}

    void LoadBoard() override;
    void Start() override;
    void EnterExit() override;
    bool ContinuesAutomatically() const override; // else a try ends here
    void OpenNextLevel() override;
    void GiveUp() override;
    void LeaveToCampaigns(); // called by a button of the result

protected:
    void BeginRun() override;
    void PickLevel() override;
};
