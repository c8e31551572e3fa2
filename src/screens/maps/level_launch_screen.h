// A map of levels. It lies covered like a board and opens with each level that is won. Its boards name the
// levels a, b, c ... in their order; each goes on where the one before ends.
#pragma once

#include "engine/base/containers.h"
#include "engine/controls/widgets.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"
#include "screens/maps/painted_board.h"

class LevelLaunchScreen : public Component {
public:
    // Set by scenes.
    int course = 0;
    int firstLevel = 1;
    int restrictedTo = 10; // the last level for restricted accounts
    List<Ref<PaintedBoard>> boards;
    // With a label "Number", and what shows when the level was won ("Won") or brings a reward ("Reward").
    Ref<Prefab> levelButton, newestLevelButton;
    Ref<KitScrollableArea> scrollArea;
    Ref<GameObject> hero; // stands where he played last
    Ref<GameObject> resumeButton, loadingIndicator;
    Ref<KitTextLabel> titleLabel; // keeps its text when no reward is left
    Ref<KitTextLabel> resumeLabel;

    void Start() override;

    void PickLevel(int level);
    void LaunchLevel(int level); // whatever was saved
    void ResumeLastLevel();
    void GoBack();

private:
    struct Place {
        int board;
        PaintedBoard::Cell cell;
    };

    void FindLevels();
    void OpenBoard(int board);
    void PutButton(int level);
    void PutHero(int level);
    void ShowNextReward();
    int LastOpen() const; // level
    const Place& PlaceOf(int level) const { return places[level - firstLevel]; }
    Vector3 PointOf(int level) const; // on the whole map

    List<Place> places; // by level
};
