// Plays the hero's voice. Each figure has its own, with the pitch that the player has chosen.
#pragma once

#include <string>

// The feelings: "hero-hurt", "hero-startled", "hero-fall", "hero-cheer".
void PlayHeroVoice(const std::string& feeling);
