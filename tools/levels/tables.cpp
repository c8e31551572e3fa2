#include "tables.h"

#include "data/state/courses.h"
#include "data/state/in_play.h"
#include "engine/base/files.h"
#include "engine/base/maths.h"
#include "engine/base/text.h"
#include "trials.h"

#include <algorithm>
#include <cstdio>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>
#include <vector>

namespace {

constexpr const char* heading = "## How the levels are won\n";

struct Row {
    int number = 0; // index in the list of levels
    LevelScore score;
    char title[64] = {};
};

// Each processor core needs its own process, because the game's state is global.
std::vector<Row> TryAll(const std::vector<std::string>& levels, int tries,
                        const std::function<std::string(const std::string&)>& textOf) {
    const unsigned cores = std::max(std::thread::hardware_concurrency() / 2, 1u);
    int pipeEnds[2];
    if (pipe(pipeEnds) != 0) return {};
    for (unsigned core = 0; core < cores; ++core) {
        if (fork() != 0) continue;
        for (std::size_t i = core; i < levels.size(); i += cores) {
            const std::string text = textOf(levels[i]);
            const bool puzzle = JourneyLevel(levels[i]) == 0;
            Row row = {.number = static_cast<int>(i),
                       .score = puzzle ? TryPuzzle(text, tries) : TryLevel(levels[i], text, tries)};
            std::snprintf(row.title, sizeof row.title, "%s", InPlay.level.title.c_str());
            if (write(pipeEnds[1], &row, sizeof row) != sizeof row) break;
        }
        _exit(0);
    }
    close(pipeEnds[1]);
    std::vector<Row> rows(levels.size());
    for (Row row; read(pipeEnds[0], &row, sizeof row) == sizeof row;)
        rows[static_cast<std::size_t>(row.number)] = row;
    close(pipeEnds[0]);
    while (wait(nullptr) > 0) {
    }
    return rows;
}

std::string Cell(const std::string& text) {
    return " " + text + " |";
}

// A row for several levels of the journey together.
std::string Group(const std::vector<Row>& rows, int first, int last) {
    const int count = last - first + 1;
    int careless = 0, hasty = 0, weakest = 100, sensible[HeroClasses] = {}, open[HeroClasses] = {};
    for (int level = first; level <= last; ++level) {
        const LevelScore& score = rows[static_cast<std::size_t>(level - 1)].score;
        careless += score.Percent(score.careless);
        hasty += score.Percent(score.hasty);
        weakest = std::min(weakest, score.Weakest());
        for (int hero = 0; hero < HeroClasses; ++hero) {
            if (!score.open[hero]) continue;
            ++open[hero];
            sensible[hero] += score.Percent(score.sensible[hero]);
        }
    }
    std::string line = "|" + Cell(ToText(first) + " to " + ToText(last)) + Cell(ToText(careless / count)) +
                       Cell(ToText(hasty / count));
    for (int hero = 0; hero < HeroClasses; ++hero) {
        line += Cell(open[hero] == 0 ? "–" : ToText(sensible[hero] / open[hero]));
    }
    return line + Cell(ToText(weakest)) + "\n";
}

std::string Line(const Row& row) {
    const LevelScore& score = row.score;
    std::string line = "|" + Cell(ToText(row.number + 1)) + Cell(row.title) +
                       Cell(ToText(score.Percent(score.careless))) + Cell(ToText(score.Percent(score.hasty)));
    for (int hero = 0; hero < HeroClasses; ++hero) {
        line += Cell(score.open[hero] ? ToText(score.Percent(score.sensible[hero])) : "–");
    }
    return line + Cell(ToText(RoundToInt(score.sensible[0].turns))) +
           Cell(ToText(RoundToInt(100 * score.sensible[0].health)) + " %") + "\n";
}

std::string PuzzleLine(const Row& row) {
    const LevelScore& score = row.score;
    std::string line = "|" + Cell(ToText(row.number + 1)) + Cell(row.title);
    for (const Score& player :
         {score.careless, score.hasty, score.anyOrder, score.nearest, score.sensible[0]})
        line += Cell(ToText(score.Percent(player)));
    for (const int fights : score.fights) line += Cell(fights > 0 ? ToText(fights) : "–");
    return line + "\n";
}

} // namespace

void WriteTables(int tries, const std::function<std::string(const std::string& level)>& textOf) {
    const std::string path = LEVELS_FOLDER "/README.md", readme = Files::Read(path);
    std::vector<std::string> journey, puzzles;
    for (int level = 1; level <= JourneyLevels; ++level) journey.push_back("journey/" + ToText(level));
    for (int level = 1; level <= PuzzleLevels; ++level) puzzles.push_back(ToText(level));

    const std::string heroes = " Warrior | Ranger | Guardian | Mage | Rogue |";
    const std::string columns =
        "\n| | level | careless | hasty |" + heroes +
        " turns | health left |\n| ---: | --- | ---: | ---: | ---: | ---: | ---: | ---: | "
        "---: | ---: | ---: |\n";
    const std::vector<Row> rows = TryAll(journey, tries, textOf);
    std::string tables = heading;
    tables +=
        "\nWritten by `levels table " + ToText(tries) + "`, which plays " + ToText(tries) +
        " games on each level with each hero who can be there by then. The numbers are percentages of games "
        "won; the last columns show a sensible warrior at the end. First the journey, in groups:\n\n| levels "
        "| careless | hasty |" +
        heroes + " weakest of all |\n| --- | ---: | ---: | ---: | ---: | ---: | ---: | ---: | ---: |\n";
    constexpr int groups[][2] = {{1, 10},  {11, 20}, {21, 31}, {32, 41},  {42, 51},   {52, 62},
                                 {63, 72}, {73, 82}, {83, 93}, {94, 104}, {105, 115}, {116, 125}};
    for (const auto& [first, last] : groups) tables += Group(rows, first, last);
    tables += "\nEach of its levels:\n" + columns;
    for (const Row& row : rows) tables += Line(row);
    tables +=
        "\nThe puzzle boards, with the warrior, and the fights of the way that the search finds with each "
        "hero:\n\n| | level | careless | hasty | any order | nearest | sensible |" +
        heroes + "\n| ---: | --- | ---: | ---: | ---: | ---: | ---: | ---: | ---: | ---: | ---: | ---: |\n";
    for (const Row& row : TryAll(puzzles, tries, textOf)) tables += PuzzleLine(row);
    Files::Replace(path, readme.substr(0, readme.find(heading)) + tables);
}
