#include "board/cell_items.h"

void CellItems::Enter(int, int) {}
