// Begins boards that other players made.
#pragma once

#include "data/tables/rule_set.h"

#include <string>

struct SharedBoard;

// The kinds of boards that are shared, each with a list of its own.
struct SharedKindOfBoard {
    const RuleSet& rules;
    const char* scene;
};
inline constexpr int sharedKinds = 3;
const SharedKindOfBoard& KindOfBoard(int kind); // from 0: puzzle, journey, campaign

namespace SharedPlay {

bool CanPlay(int kind); // the game has its scene

// Each says false when it can't: it is no sound board, or there is no room to save it. Then nothing has
// changed.
bool Open(const SharedBoard& board);
bool OpenKept(int kind, int place); // of the list that the player keeps of this kind
bool OpenInEditor(const std::string& levelText);

} // namespace SharedPlay
