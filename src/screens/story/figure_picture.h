// Whoever stands in a story.
#pragma once

#include "engine/drawing/texture.h"

// Players may have written it elsewhere: whom the game does not know is not seen.
Ref<Texture2D> PictureOfFigure(const std::string& figure);
