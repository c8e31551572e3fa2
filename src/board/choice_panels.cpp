#include "board/choice_panels.h"

void ChoicePanels::Start() {}
void ChoicePanels::Open(int, int, int) {}
void ChoicePanels::Choose(int, int) {}
void ChoicePanels::Close(int) {}
