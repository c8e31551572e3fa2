// Sets the picture of the mouse pointer, which is always visible.
#pragma once

#include "engine/drawing/texture.h"

namespace Pointer {

// The tip is the upper left corner. Null: the pointer of the system.
void SetPicture(const Ref<Texture2D>& picture);
// Call it when the window was opened or resized.
void Refresh();

} // namespace Pointer
