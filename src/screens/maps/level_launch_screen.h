// A map of levels, covered like a board. Each victory uncovers a part of it. The rows of its boards name the
// levels a, b, c ... in their order; the next board continues with the following levels.
#pragma once

#include "data/state/courses.h"
#include "engine/base/containers.h"
#include "engine/controls/widgets.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"
#include "screens/maps/painted_board.h"

class LevelLaunchScreen : public Component {
public:
    // Set by scenes.
    int course = Courses::Puzzles; // Journey: the course of the journey that is chosen
    int world = 1;                 // of the journey: each has its own map
    List<Ref<PaintedBoard>> boards;
    // With a label "Number", and what shows when the level was won ("Won") or brings a reward ("Reward").
    Ref<Prefab> levelButton, newestLevelButton;
    Ref<KitScrollableArea> scrollArea;
    Ref<GameObject> hero; // on the level that was played last
    Ref<GameObject> resumeButton, loadingIndicator;
    Ref<KitTextLabel> titleLabel; // keeps its text when no reward is left
    Ref<KitTextLabel> resumeLabel;

    List<Ref<GameObject>> pageMarkers; // lead to the journey's maps, one each
    Ref<GameObject> completionBanner;  // shown when the whole course is won

    void Awake() override;
    void Start() override;
    void Update() override; // buttons for developers

    int FirstLevel() const { return FirstLevels[world - 1]; }
    void PickLevel(int level);
    void LaunchLevel(int level); // starts it again, even if there is a saved board
    void ResumeLastLevel();
    void LaunchPack(int pack);          // shows a story again
    void LoadNumberedScene(int number); // another map of the journey
    void OpenBuilder();                 // the dice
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
    void ShowPages();
    int NextBeyondMaps() const; // the next level if it has no button; 0: it has one, or all are won
    int LastOfPage() const { return FirstLevel() + places.Count() - 1; }
    bool IsHere(int level) const { return level >= FirstLevel() && level <= LastOpen(); }
    int LastOpen() const; // level
    const Place& PlaceOf(int level) const { return places[level - FirstLevel()]; }
    Vector3 PointOf(int level) const; // on the whole map

    List<Place> places; // by level
};
