// Pictures and names of the figures in stories.
#pragma once

#include "engine/drawing/texture.h"

// Null for a figure that the game doesn't know; the text may come from another player.
Ref<Texture2D> PictureOfFigure(const std::string& figure);
// friends: the heroes have the names of the journey's friends, as in the game's own stories.
std::string NameOfFigure(std::string figure, bool friends);
