// The ways into a board.
#pragma once

#include "data/tables/rule_set.h"

// From a menu to a board of this kind: the hero and the course that are chosen there come into play. Whoever
// goes on from a board, to the next one or once more, has them already.
void PlayAsChosen(const RuleSet& rules, const char* origin = PlayModes::Course);
void TakeChosenHero(); // the same without a board, for cards that tell of a game

// The only way into a board's scene. A fresh board has the level of ToOpen.levelText.
void OpenBoard(const RuleSet& rules, BoardStart start);

// The text of the level to play, from where the play mode says, goes into ToOpen. Throws
// when there is no such level or the text is unsound.
void HandOverLevel(const RuleSet& rules);

// The same, and its board opens for a new run. What was kept of the last board goes.
void BeginLevel(const RuleSet& rules);

// Goes on with the level where he has left it, or begins it.
void GoOnOrBegin(const RuleSet& rules);
