// Gives other programs the game's random numbers.
#include "engine/base/random.cpp"
