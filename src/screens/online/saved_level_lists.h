// The boards of other players that the player keeps: five lists of up to ten, one for each kind of board.
// They are saved with the progress.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class GameObject;
class OnlineLevelList;
struct SharedBoard;

// One of the lists, by its number from 0; its boards are in GameState.
class SavedLevelList {
public:
    explicit SavedLevelList(int number) : number(number) {}

    int Count() const;
    bool Has(const SharedBoard& board) const;
    bool Add(const SharedBoard& board); // false: it is full
    void Remove(int place);
    void Swap(int place, int other); // does nothing if there is no such place
    SharedBoard At(int place) const;

private:
    int number;
};

// Shows these lists beside the boards of other players.
class SavedLevelLists {
public:
    explicit SavedLevelLists(OnlineLevelList& screen) : screen(screen) {}

    // Set by scenes.
    List<Ref<GameObject>> tabs, rows;
    Ref<GameObject> playButton, keepButton, hint; // hint: shown if the list is empty

    void ApplyStartTab(); // selects the kind of board that was played last
    int Tab() const { return tab; }
    void SelectTab(int tab); // from 1
    void Show();
    void ShowWhetherKept(); // the selected board
    void AddSelected();
    void Delete(int row); // from 1, like all rows
    void MoveUp(int row);
    void MoveDown(int row);
    void Play(int row); // and then the boards after it

private:
    SavedLevelList Current() const { return SavedLevelList(tab - 1); }
    void Move(int row, int by);

    OnlineLevelList& screen;
    int tab = 1;
};
