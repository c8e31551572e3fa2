// The game's generator as it is. It is linked from here, so that listening.h can hear what the rules draw.
#include "engine/base/random.cpp"
