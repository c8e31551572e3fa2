// What the hero of a run may be called, and names for players who have none in mind.
#pragma once

#include "engine/base/random.h"

#include <string>

constexpr int LongestHeroName = 11;

const char* FaultOfHeroName(const std::string& name); // what to tell the player; null: it will do
std::string MadeUpHeroName(RandomSource& random);
