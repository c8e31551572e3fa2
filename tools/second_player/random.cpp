// For programs that link the game's random numbers from here.
#include "engine/base/random.cpp"
