// Opens boards.
#pragma once

#include "data/tables/rule_set.h"

// Call it before opening a board from a menu: takes over the hero and the course that are chosen there. Not
// needed when one board follows another.
void PlayAsChosen(const RuleSet& rules, const char* origin = PlayModes::Course);
void TakeChosenHero(); // the same without a board, for cards that describe a game

// The only way into a board's scene. A fresh board has the level of ToOpen.levelText.
void OpenBoard(const RuleSet& rules, BoardStart start);

// Puts the text of the level to play into ToOpen. ToOpen.origin says where the text comes from. Throws if
// there is no such level or the text is invalid.
void HandOverLevel(const RuleSet& rules);

// Does the same and opens the board for a new run. Deletes the save of the last board.
void BeginLevel(const RuleSet& rules);

// Continues the level where the player left it, or begins it.
void GoOnOrBegin(const RuleSet& rules);
