#include "data/state/level_data.h"

LevelDataRecord LevelData;
