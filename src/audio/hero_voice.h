// The hero's voice: each of his figures has its own, pitched as the player likes it.
#pragma once

#include <string>

// What he feels: "hero-hurt", "hero-startled", "hero-fall", "hero-cheer".
void PlayHeroVoice(const std::string& feeling);
