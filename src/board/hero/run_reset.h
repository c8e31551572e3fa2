// The hero of a new run or level owns nothing, has learned nothing and is well.
#pragma once

void ResetHeroForRun();
