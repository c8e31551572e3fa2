// Texts that players type: the letters get smaller until they fit.
#pragma once

#include "engine/drawing/label.h"

#include <string>

void WriteWithin(float width, const Ref<KitTextLabel>& label, const std::string& text);
// The same with lines that are broken at the width of the room.
void WriteInside(Vector2 room, const Ref<KitTextLabel>& label, const std::string& text);
