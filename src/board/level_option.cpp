// An option of the command line and commands in input files, to try out levels.
#include "board/board.h"
#include "board/level_launcher.h"
#include "data/levels/campaign_text.h"
#include "data/levels/foreign_level.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "engine/program/app.h"
#include "save/game_data.h"

// --level: a number of the course, or a file with a level text.
[[maybe_unused]] static bool optionAdded = App::AddOption(
    "level", "N|FILE", "plays this level on the board of --scene", [](const std::string& level) {
        if (App::OrderedScene().empty()) throw Failure("name a board, too, such as --scene PuzzleBoard");
        if (Files::Exists(level)) {
            const std::string text = Files::Read(level);
            ReadForeignLevel(text);
            ToOpen.levelText = text;
        } else {
            if (!TryParseInt(level, InPlay.courseLevel)) throw Failure("there is no file " + level);
            const bool puzzle = App::OrderedScene() == PuzzleRules.scene;
            InPlay.mode = puzzle ? Modes::Puzzle : Modes::Journey; // the other boards use its levels
            ToOpen.recordName = "level-" + level;
            ToOpen.levelText = GameData::BundledLevel(InPlay.mode, ToOpen.recordName);
        }
        if (App::OrderedScene() == CampaignRules.scene)
            BeginCampaign(InPlay, {"One board", "", "", {ToOpen.levelText}, {""}});
    });

// In input files: uncover
[[maybe_unused]] static bool commandAdded = App::AddCommand("uncover", [](const std::string&) {
    for (int column = 1; column <= InPlay.level.width; column += 3) {
        for (int row = 1; row <= InPlay.level.height; row += 3) {
            Board::Instance->covers.OpenBlock({column, row});
        }
    }
});

// In input files: won 70. As if the journey had been won up to there, on the course that is chosen.
[[maybe_unused]] static bool wonAdded = App::AddCommand("won", [](const std::string& level) {
    Progress.levelsReached[LevelLauncher::JourneyCourse()] = ParseInt(level) + 1;
    OpenWhatIsReached();
});
