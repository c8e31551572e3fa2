// Pictures of pieces for the panels of the editor.
#pragma once

#include "engine/objects/prefab.h"

#include <string>

std::string MonsterPicture(int kind, int level); // in the world of the present board
std::string ItemPicture(int kind);
Ref<Prefab> CardOfItem(int kind);
