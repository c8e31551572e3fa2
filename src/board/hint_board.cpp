#include "board/hint_board.h"

void HintBoard::Show(int) {}
void HintBoard::Hide() {}
