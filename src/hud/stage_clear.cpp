#include "hud/stage_clear.h"

void StageClear::Start() {}
