// Size, mode and look of the board: five lists in the upper strip.
#pragma once

#include "engine/objects/ref.h"

class BoardEditorScene;
class PickList;

class BoardOptions {
public:
    explicit BoardOptions(BoardEditorScene& editor) : editor(editor) {}

    Ref<PickList> size, world, variant, style, mode; // set by scenes

    void Refresh();            // shows the values in GameState
    void ChooseSize(int code); // empties the board, also for the same size; asks first unless it is empty
    void TakeSize();           // takes the size that the player has confirmed
    void ChooseWorld(int number);
    void ChooseVariant(int number);
    void ChooseStyle(int number);
    void ChooseMode(int number);

private:
    BoardEditorScene& editor;
    int sizeAskedFor = 0;
};
