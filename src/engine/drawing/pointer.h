// Sets the picture of the mouse pointer, which is always visible.
#pragma once

#include "engine/drawing/texture.h"

namespace Pointer {

// Its tip is the upper left corner. Null: that of the system.
void SetPicture(const Ref<Texture2D>& picture);
// The window opened or changed its size.
void Refresh();

} // namespace Pointer
