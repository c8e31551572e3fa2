// Draws, writes and tries out levels. See README.md.
#include "auto_player.h"
#include "board_picture.h"
#include "boss_fights.h"
#include "campaign_tries.h"
#include "campaigns.h"
#include "data/levels/choice_records.h"
#include "data/state/courses.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "editor/piece_pictures.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "engine/pictures/pictures.h"
#include "hud/end_words.h"
#include "level_filler.h"
#include "paper_quest.h"
#include "puzzle_search.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "simulated_board.h"
#include "story_packs.h"
#include "tables.h"
#include "trials.h"

#include <cstdio>

namespace {

// A level of the puzzle course is a number, one of the journey "journey/7".
std::string PathOf(const std::string& level) {
    return LEVELS_FOLDER + std::string(level.find('/') == std::string::npos ? "/puzzle/" : "/") + level +
           ".txt";
}

LevelDrawing Read(const std::string& level) {
    try {
        return Filled(LevelDrawing::Read(Files::Read(PathOf(level))));
    } catch (const BadDrawing& bad) {
        throw BadDrawing(level + ": " + bad.what());
    }
}

void Write(const std::string& level) {
    const std::size_t slash = level.find('/');
    const std::string folder = slash == std::string::npos ? "puzzle" : level.substr(0, slash);
    const std::string number = slash == std::string::npos ? level : level.substr(slash + 1);
    Files::Replace(ASSETS_FOLDER "/levels/" + folder + "/level-" + number + ".txt", Read(level).LevelText());
}

std::string CampaignText(const std::string& name) {
    return CampaignOf(Files::Read(PathOf("campaigns/" + name)), LEVELS_FOLDER "/");
}

void WriteCampaign(const std::string& name) {
    Files::Replace(ASSETS_FOLDER "/campaigns/" + name + ".txt", CampaignText(name));
}

std::string PictureOf(const Piece& cell) {
    const int kind = cell.kind;
    if (cell.IsHero()) return "heroes/hero-0";
    if (cell.IsMonster())
        return ::PictureOf(
            {.kind = kind, .person = cell.loose, .world = InPlay.world, .grade = GradeOfLevel(cell.level)},
            false);
    if (!cell.IsItem()) return "";
    return IsTalker(kind) ? "figures/" + ChoiceLook(InPlay, kind, cell.number) : ItemPicture(kind);
}

// The whole level without covers. 0.5 is the smallest zoom.
void DrawPicture(const std::string& number, const std::string& folder, float zoom) {
    Read(number).Open();
    std::vector<std::vector<PictureCell>> rows;
    for (int row = InPlay.level.height - 1; row >= 0; --row) {
        rows.emplace_back();
        for (int column = 0; column < InPlay.level.width; ++column) {
            const char ground =
                InPlay.cells.solid[column][row] ? '#' : ".Xfw"[InPlay.cells.terrain[column][row]];
            rows.back().push_back({ground, PictureOf(PieceAt({column, row}))});
        }
    }
    const int world = InPlay.level.style == 2 ? 5 : InPlay.world;
    PixelImage image = BoardPicture(rows, world, InPlay.level.tileVariant[0]);
    for (float size = 2; size > zoom; size /= 2) image = image.Halved();
    image.WritePng(folder + "/level-" + number.substr(number.find('/') + 1) + ".png");
}

// The level of a hero who has defeated everybody but the boss.
int LevelWithoutBoss() {
    int experience = 0;
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const Piece cell = PieceAt({column, row});
            if (!cell.IsMonster() || cell.level >= InPlay.level.bossLevel) continue;
            experience += InPlay.Rules().experiencePerLevel * (cell.level + LevelsBefore(InPlay.world));
        }
    }
    int level = LevelsBefore(InPlay.world) + 1;
    for (; experience >= ExperienceFor(InPlay, level); ++level) experience -= ExperienceFor(InPlay, level);
    return level;
}

// What killed the hero. A monster is written as in drawings, with its kind and level.
std::string EndOf(const Game& game) {
    if (game.hero.health > 0) return "";
    if (CauseOfEnd(game) != EndCauses::Monster) return std::string(", ") + WordsOfEnd(CauseOfEnd(game)).words;
    return ", beaten by a " + ToText(game.foe.kind) + ToText(game.foe.localLevel);
}

// Plays the level and prints the board at the end. Cells that the player never saw are ??.
void PrintEnd(const std::string& number, std::uint64_t seed, int hero, bool hard) {
    const LevelDrawing drawing = Read(number);
    ComeTo(JourneyLevel(number), hero, hard);
    RandomSource random(seed);
    InPlay.luck = RandomSource(random.Next());
    SimulatedBoard board(drawing.LevelText(), RulesFor(number));
    AutoPlayer player(board, PlayStyle::Sensible(random), random.Next());
    const bool won = player.Play();
    for (GridPoint cell = {1, drawing.rows}; cell.y > 0; --cell.y) {
        for (cell.x = 1; cell.x <= drawing.columns; ++cell.x) {
            const bool hero = cell == InPlay.hero.cell;
            const bool taken =
                PieceAt(cell).IsFree() && drawing.At(cell)[0] != '#' && drawing.At(cell)[0] != '~';
            std::printf("%s ", hero                                   ? "@@"
                               : InPlay.cells.covered[cell.x][cell.y] ? "??"
                               : taken                                ? ".."
                                       : std::string(drawing.At(cell)).c_str());
        }
        std::printf("\n");
    }
    std::printf("%s after %d turns, level %d, %d of %d exp, health %.0f of %.0f, attack %.0f (%d), defence "
                "%.0f (%d), %d coins, %d potions, boss %d%s\n",
                won ? "won" : "lost", player.turns, InPlay.hero.level, InPlay.hero.experience,
                ExperienceNeeded(InPlay), InPlay.hero.health, InPlay.hero.healthMax, InPlay.hero.attack,
                InPlay.hero.attackBonus, InPlay.hero.defence, InPlay.hero.defenceBonus, InPlay.hero.coins,
                InPlay.hero.healPotions, InPlay.level.bossLevel, EndOf(InPlay).c_str());
}

void PrintTry(const std::string& level, int tries, bool hard = false, const JourneyBags& bags = {}) {
    if (level.starts_with("campaigns/"))
        return TryCampaign(ReadCampaignText(CampaignText(level.substr(level.find('/') + 1))), 10, tries);
    const std::string text = Read(level).LevelText();
    InPlay.mode = RulesFor(level).mode;
    const int reachable = LevelWithoutBoss();
    const LevelScore score = TryLevel(level, text, tries, hard, bags);
    std::printf("%2s %-22s boss %2d  careless %3d%%  hasty %3d%%  sensible", level.c_str(),
                InPlay.level.title.c_str(), score.boss, score.Percent(score.careless),
                score.Percent(score.hasty));
    for (int hero = 0; hero < HeroClasses; ++hero) {
        if (score.open[hero])
            std::printf(" %3d%%", score.Percent(score.sensible[hero]));
        else
            std::printf("    -");
    }
    const Score& warrior = score.sensible[0];
    std::printf("  level %4.1f of %2d  %4.0f turns  %2.0f%% health left\n", warrior.level, reachable,
                warrior.turns, 100 * warrior.health);
    std::fflush(stdout);
}

// How often simple players win, and how many fights the search needs with each hero.
void PrintPuzzle(const std::string& level) {
    const std::string text = Read(level).LevelText(), title = InPlay.level.title;
    const LevelScore score = TryPuzzle(text, 40);
    std::printf(
        "%2s %-22s careless %3d%%  hasty %3d%%  any order %3d%%  nearest %3d%%  sensible %3d%%  fights",
        level.c_str(), title.c_str(), score.Percent(score.careless), score.Percent(score.hasty),
        score.Percent(score.anyOrder), score.Percent(score.nearest), score.Percent(score.sensible[0]));
    for (const int fights : score.fights) std::printf(fights > 0 ? " %2d" : "  -", fights);
    std::printf("\n");
}

// All moves of a solution, with the hero's health and level after each.
void PrintWay(const std::string& level, int hero) {
    const PuzzlePosition start = BeginPuzzle(Read(level).LevelText(), hero);
    const std::optional<PuzzlePosition> won = FindWin(start);
    if (!won) return void(std::printf("no way found\n"));
    PuzzlePosition position = start;
    for (const PuzzleMove& move : won->moves) {
        const std::string text = TextOf(position.game, move);
        MakeMove(position, move);
        const Hero& now = position.game.hero;
        std::printf("%-32s health %3.0f of %3.0f  level %d\n", text.c_str(), now.health, now.healthMax,
                    now.level);
    }
}

std::string TextOfDrawing(const std::string& level) {
    return Read(level).LevelText();
}

// Levels of the journey, and a file with bags before them. Both may be missing: all levels, empty bags.
struct JourneyChoice {
    std::vector<std::string> levels;
    JourneyBags bags;

    explicit JourneyChoice(std::vector<std::string> words) : levels(std::move(words)) {
        if (!levels.empty() && !levels[0].starts_with("journey/")) {
            bags = JourneyBags(Files::Read(levels[0]));
            levels.erase(levels.begin());
        }
        if (!levels.empty()) return;
        for (int level = 1; level <= JourneyLevels; ++level) levels.push_back("journey/" + ToText(level));
    }
};

} // namespace

int main(int count, char** arguments) {
    const std::string command = count > 1 ? arguments[1] : "";
    const bool onHardCourse = count > 2 && std::string(arguments[count - 1]) == "hard"; // the last word
    if (onHardCourse) --count;
    const bool isComplete = count > 2 || command == "signs" || command == "stories" || command == "table";
    try {
        if (!isComplete) {
            throw Failure("tools/levels/README.md lists the commands, and what each of them needs");
        } else if (command == "signs") {
            std::printf("%s", LevelDrawing::Legend().c_str());
        } else if (command == "write") {
            for (int i = 2; i < count; ++i) Write(arguments[i]);
        } else if (command == "stories") {
            WriteStoryPacks(LEVELS_FOLDER "/journey/stories.txt", ASSETS_FOLDER "/packs/");
        } else if (command == "campaign") {
            for (int i = 2; i < count; ++i) WriteCampaign(arguments[i]);
        } else if (command == "show") {
            for (int i = 2; i < count; ++i) std::printf("%s", Read(arguments[i]).Print().c_str());
        } else if (command == "picture") {
            Pictures::Load(ASSETS_FOLDER);
            for (int i = 4; i < count; ++i) DrawPicture(arguments[i], arguments[2], ParseFloat(arguments[3]));
        } else if (command == "end") {
            PrintEnd(arguments[2], count > 3 ? static_cast<std::uint64_t>(ParseInt(arguments[3])) : 1,
                     count > 4 ? ParseInt(arguments[4]) : 0, onHardCourse);
        } else if (command == "table") {
            WriteTables(count > 2 ? ParseInt(arguments[2]) : 100, TextOfDrawing);
        } else if (command == "try") {
            for (int i = 3; i < count; ++i) PrintTry(arguments[i], ParseInt(arguments[2]));
        } else if (command == "hard") {
            const JourneyChoice chosen({arguments + 3, arguments + count});
            for (const std::string& level : chosen.levels)
                PrintTry(level, ParseInt(arguments[2]), true, chosen.bags);
        } else if (command == "bags") {
            WriteBags(ParseInt(arguments[2]), onHardCourse, TextOfDrawing);
        } else if (command == "bosses") {
            const JourneyChoice chosen({arguments + 3, arguments + count});
            PrintBossFights(chosen.levels, ParseInt(arguments[2]), chosen.bags, TextOfDrawing);
        } else if (command == "puzzle") {
            for (int i = 2; i < count; ++i) PrintPuzzle(arguments[i]);
        } else if (command == "way") {
            PrintWay(arguments[2], count > 3 ? ParseInt(arguments[3]) : 0);
        } else if (command == "quest") {
            PrintQuests(ParseInt(arguments[2]), onHardCourse);
        } else if (command == "first") {
            PrintFirstBoards(ParseInt(arguments[2]), onHardCourse);
        } else {
            throw Failure("There is no command " + command + ". tools/levels/README.md lists them.");
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
