#include "data/level_data.h"

LevelDataRecord LevelData;
