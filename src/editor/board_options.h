// How large the board is, for which mode it is made, and how it looks: five lists in the upper strip.
#pragma once

#include "engine/objects/ref.h"

class BoardEditorScene;
class PickList;

class BoardOptions {
public:
    explicit BoardOptions(BoardEditorScene& editor) : editor(editor) {}

    Ref<PickList> size, world, variant, style, mode; // set by scenes

    void Refresh(); // shows what GameState says
    // Begins a new board, also of the same size. It asks first when there is something to lose.
    void ChooseSize(int code);
    void BeginAnew(); // the same
    void TakeSize();  // the one that was asked about
    void ChooseWorld(int number);
    void ChooseVariant(int number);
    void ChooseStyle(int number);
    void ChooseMode(int number);

private:
    BoardEditorScene& editor;
    int sizeAskedFor = 0;
};
