// The best runs of the quest, and the way into a new one.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"

class StretchedSprite;
class KitTextLabel;

struct RecordRow {
    Ref<GameObject> object;
    Ref<KitTextLabel> name, way, end, score;
};

class RecordListScreen : public Component {
public:
    // Set by scenes.
    List<RecordRow> rows;
    Ref<StretchedSprite> normalTab, hardTab;
    Ref<GameObject> newMark, emptyWords, clearPanel, sheetAnchor;

    void Start() override;
    void Update() override;

    // Called by the buttons of the scene.
    void ShowCourse(int hard); // 0 or 1
    void ShowDetails(int row); // from 1
    void ShowAllPlayers(); // their best scores
    void AskToClear();
    void Clear();
    void StartRun();
    void GoBack();

private:
    void Fill();
    bool hardCourse = false;
};
