#include "board/board_exit.h"

void BoardExit::HandOverLevel(const RuleSet&) {}
void BoardExit::SaveInPlace() {}
void BoardExit::SaveAndLeave() {}
void BoardExit::SaveAndReload() {}
void BoardExit::RestoreSaved() {}
void BoardExit::Leave() {}
void BoardExit::LeaveWithClick() {}
void BoardExit::LeaveUnsaved() {}
