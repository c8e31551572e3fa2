#include "data/state/level_data.h"

LevelDataRecord LevelData;

LevelDataRecord::LevelDataRecord() = default;
LevelDataRecord::LevelDataRecord(const LevelDataRecord&) = default;
LevelDataRecord& LevelDataRecord::operator=(const LevelDataRecord&) = default;
LevelDataRecord::~LevelDataRecord() = default;
