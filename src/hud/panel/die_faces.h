// Shows the faces of a set of dice. Faces 0 to 5 are on its first die, 6 to 11 on its second.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

#include <string>

class GameObject;
struct DiceSet;

void ShowFace(const Ref<GameObject>& tile, const DiceSet& set, int face); // tile: a frame with a child "Face"
std::string WordsAboutFace(const DiceSet& set, int face);

// The face that the player has pressed. It stays large until the next press.
class LargeFace {
public:
    // Set by scenes.
    Ref<GameObject> tile;
    List<Ref<GameObject>> dice; // turn at the same place while no face is shown

    void Press(const DiceSet& set, int face); // the shown one again: hides it
    void Hide();

private:
    const DiceSet* shownSet = nullptr;
    int shownFace = 0;
};
