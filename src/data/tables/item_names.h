// How the things that lie on a board are called in assets: "fire-source" has the picture items/fire-source,
// the figure items/fire-source, and the card hud/fire-source-preview.
#pragma once

#include <string>

std::string NameOfItem(int kind); // of ItemKinds
