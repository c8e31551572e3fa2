// Whoever stands in a story.
#pragma once

#include "engine/drawing/texture.h"

// Players may have written it elsewhere: whom the game does not know is not seen.
Ref<Texture2D> PictureOfFigure(const std::string& figure);
// In the game's own tales the friends of the journey have their names.
std::string NameOfFigure(std::string figure, bool friends);
