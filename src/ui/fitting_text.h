// For texts that players type: makes them fit.
#pragma once

#include "engine/drawing/label.h"

#include <string>

// Makes the letters smaller until the text fits.
void WriteWithin(float width, const Ref<KitTextLabel>& label, const std::string& text);
// The same for several lines, which break at the width of `room`.
void WriteInside(Vector2 room, const Ref<KitTextLabel>& label, const std::string& text);
// For the rows of a list, where all letters should have the same size: cuts off the end of a long text.
void WriteCut(float width, const Ref<KitTextLabel>& label, const std::string& text);
