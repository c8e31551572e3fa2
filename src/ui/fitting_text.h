// For texts that players type: makes the letters smaller until the text fits.
#pragma once

#include "engine/drawing/label.h"

#include <string>

void WriteWithin(float width, const Ref<KitTextLabel>& label, const std::string& text);
// The same for several lines, which break at the width of `room`.
void WriteInside(Vector2 room, const Ref<KitTextLabel>& label, const std::string& text);
