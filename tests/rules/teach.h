// Gives the hero a skill, and the class that can learn it.
#pragma once

#include "data/state/in_play.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/skill_tree.h"

inline void Teach(int skill, bool learned = true) {
    InPlay.hero.heroClass = skill / 4;
    InPlay.hero.skillsTaken[skill % 4] = learned;
    RecomputeHero(InPlay);
}
