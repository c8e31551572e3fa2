// Shows the boards of other players that the player has saved, a list for each kind, beside all others.
#pragma once

#include "data/state/player_progress.h"
#include "engine/objects/ref.h"
#include "ui/second_press.h"

#include <string>
#include <utility>

class GameObject;
class OnlineLevelList;

class SavedLevelLists {
public:
    explicit SavedLevelLists(OnlineLevelList& screen) : screen(screen) {}

    // Set by scenes.
    List<Ref<GameObject>> tabs, rows;
    Ref<GameObject> playButton, hint; // hint: shown if the list is empty

    void ApplyStartTab(); // selects the kind of board that was played last
    int Tab() const { return tab; }
    void SelectTab(int tab); // from 1
    void Show();
    void AddSelected();   // to the list of its kind, which must be open
    void Delete(int row); // from 1, like all rows
    void MoveUp(int row);
    void MoveDown(int row);
    void Play(); // one board after the other

private:
    List<SavedLevel>& Current() const { return Progress.savedLevels[tab - 1]; }
    void Move(int row, int by);

    OnlineLevelList& screen;
    SecondPress<std::pair<int, std::string>> deletion; // of the board with this place and id
    int tab = 1;
};
