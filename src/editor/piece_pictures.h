// The pictures by which the editor shows pieces that are not on the board.
#pragma once

#include "engine/objects/prefab.h"

#include <string>

std::string MonsterPicture(int kind, int level); // in the world that is worked on
std::string ItemPicture(int kind);
Ref<Prefab> CardOfItem(int kind);
