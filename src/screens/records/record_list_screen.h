// Lists the best runs of the quest and starts a new one.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "rules/run/run_record.h"

class RunSheet;
class StretchedSprite;

class RecordListScreen : public Component {
public:
    // Set by scenes.
    // With "Hero", "Name", "Way", "Foe" (the monster or anything else that ended the run), "End" and "Score".
    List<Ref<GameObject>> rows;
    Ref<StretchedSprite> window;
    Ref<GameObject> normalTab, hardTab;
    Ref<GameObject> newMark, emptyWords, startPanel, startButton, clearButton, clearPanel, sheetAnchor;

    void Start() override;
    void Update() override;

    // Called by the buttons of the scene.
    void ShowCourse(int hard); // 0 or 1
    void ShowDetails(int row); // from 1
    void ShowNextRun();        // after the last one: back to the list
    void ShowAllPlayers();     // their best scores
    void AskToClear();
    void Clear();
    void AskToStart(); // only if an unfinished run would be lost
    void StartRun();
    void GoBack();

private:
    void Fill();
    void FillRow(const Ref<GameObject>& row, const RunRecord& record);
    std::optional<RunRecord> RecordAt(int row) const;
    bool hardCourse = false;
    int shownRow = 0;
    Ref<RunSheet> sheet;
};
