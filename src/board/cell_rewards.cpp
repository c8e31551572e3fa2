#include "board/cell_rewards.h"

void CellRewards::Apply(const std::string&, int, int) {}
void CellRewards::Summon(int, const std::string&, int, int) {}
