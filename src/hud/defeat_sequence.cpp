#include "hud/defeat_sequence.h"

void DefeatSequence::CheckHeroFall() {}
