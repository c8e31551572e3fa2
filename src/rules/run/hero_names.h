// Checks the names of heroes, and makes up names for players who have none in mind.
#pragma once

#include "engine/base/random.h"

#include <string>

const char* FaultOfHeroName(const std::string& name); // what is wrong, in words for the player; null: nothing
std::string MadeUpHeroName(RandomSource& random);
