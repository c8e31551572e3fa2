// --level NAME: the board of --scene plays this level.
#include "data/game_state.h"
#include "engine/app.h"
#include "engine/files.h"
#include "save/game_data.h"

// A number of the course, or a file with a level text.
static bool added = App::AddOption("level", "N|FILE", "plays this level on the board of --scene",
                                   [](const std::string& level) {
                                       if (Files::Exists(level)) {
                                           GameState.LevelText = Files::Read(level);
                                       } else {
                                           GameState.LevelRecordName = "level-" + level;
                                           GameData::LoadBundledLevel(GameState.LevelRecordName);
                                       }
                                   });
