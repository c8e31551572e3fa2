// How large the board is, for which mode it is made, and how it looks: five lists in the upper strip.
#pragma once

#include "engine/objects/ref.h"

class BoardEditorScene;
class PickList;

class BoardOptions {
public:
    explicit BoardOptions(BoardEditorScene& editor) : editor(editor) {}

    Ref<PickList> size, world, variant, style, mode; // set by scenes

    void Refresh();            // shows what GameState says
    void ChooseSize(int code); // empties the board, also for the same size; asks first unless it is empty
    void BeginAnew();          // the same for who wants a new board; asks only when this one is not saved
    void TakeSize();           // the one that was asked about
    void ChooseWorld(int number);
    void ChooseVariant(int number);
    void ChooseStyle(int number);
    void ChooseMode(int number);

private:
    void Begin(int code, bool asks);

    BoardEditorScene& editor;
    int sizeAskedFor = 0;
};
