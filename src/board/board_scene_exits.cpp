// Ways from a board of the first course to the next scene.
#include "board/board_scene.h"

void BoardScene::ReplayLevel() {}
void BoardScene::NextLevel() {}
void BoardScene::LeaveToLevels() {}
