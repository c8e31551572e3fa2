// Names that players type: the letters get smaller until the text fits.
#pragma once

#include "engine/drawing/label.h"

#include <string>

void WriteWithin(float width, const Ref<KitTextLabel>& label, const std::string& text);
