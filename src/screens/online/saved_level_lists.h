// The boards of other players that the player keeps: five lists of up to ten, one for each kind of board.
// They are saved with his progress.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class GameObject;
class OnlineLevelList;
struct SharedBoard;

// One of them, by its number from 0; its boards stand in GameState.
class SavedLevelList {
public:
    explicit SavedLevelList(int number) : number(number) {}

    int Count() const;
    bool Has(const SharedBoard& board) const;
    bool Add(const SharedBoard& board); // false: it is full
    void Remove(int place);
    void Swap(int place, int other); // nothing when there is no such place
    SharedBoard At(int place) const;

private:
    int number;
};

// The lists beside the boards from the web.
class SavedLevelLists {
public:
    explicit SavedLevelLists(OnlineLevelList& screen) : screen(screen) {}

    // Set by scenes.
    List<Ref<GameObject>> tabs, rows;
    Ref<GameObject> playButton, hint; // the hint when there are none

    void ApplyStartTab(); // that of the boards played last
    int Tab() const { return tab; }
    void SelectTab(int tab); // from 1
    void Show();
    void AddSelected();
    void Delete(int row); // from 1, like all rows
    void MoveUp(int row);
    void MoveDown(int row);
    void Play(int row); // and those after it

private:
    SavedLevelList Current() const { return SavedLevelList(tab - 1); }
    void Move(int row, int by);

    OnlineLevelList& screen;
    int tab = 1;
};
