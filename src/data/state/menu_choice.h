// What the player chose in the main menu: his hero in one of two figures, and the normal or the hard course.
// A saved board brings its own. The choice is set aside then, until he is back where he chooses, and it is
// what the progress keeps.
#pragma once

#include "engine/base/containers.h"

#include <string>

struct MenuChoice {
    int heroClass = 0;
    std::string figure;
    Array<bool, 5> firstLooks = {};
    bool hard = false;
};

void SetMenuChoiceAside(); // before a board brings its own
void SwapMenuChoice();     // with what was set aside, if anything was
void TakeMenuChoiceBack();
