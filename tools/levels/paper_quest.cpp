#include "paper_quest.h"

#include "data/state/in_play.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "rules/run/quest_rolls.h"
#include "rules/run/quest_run.h"
#include "seasoned_player.h"
#include "simulated_board.h"

#include <algorithm>
#include <cstdio>
#include <vector>

namespace {

constexpr int journeyLevel = 48; // all heroes are unlocked, and there are several dice to choose from
constexpr int mostTurnsAfterwards = 150;

// After a victory the player leaves the board when he has recovered or has nothing left to do.
class QuestPaper : public SimulatedBoard {
public:
    QuestPaper(const std::string& levelText, BoardStart start)
        : SimulatedBoard(levelText, QuestRules, start,
                         [] { RollQuestLevel(InPlay, QuestRun::KeepsKinds(InPlay)); }) {}

    void Act(GridPoint cell) override {
        turnsAfterwards += HasExit();
        SimulatedBoard::Act(cell);
    }
    bool IsWon() const override {
        return HasExit() &&
               (InPlay.hero.health >= 0.95f * InPlay.hero.healthMax || turnsAfterwards > mostTurnsAfterwards);
    }
    bool HasExit() const { return SimulatedBoard::IsWon(); }

private:
    int turnsAfterwards = 0;
};

std::string LevelText() {
    return Files::Read(Files::AssetsFolder() + "/levels/journey/level-" + ToText(QuestRun::Level(InPlay)) +
                       ".txt");
}

// Starts with a new hero.
RandomSource BeginQuest(int heroClass, std::uint64_t seed) {
    const bool hardCourse = InPlay.hard;
    ComeTo(hardCourse ? 1 : journeyLevel, heroClass, hardCourse);
    RandomSource random(seed);
    InPlay.luck = RandomSource(random.Next());
    QuestRun::Begin(InPlay);
    return random;
}

} // namespace

std::vector<PlayedBoard> PlayQuest(int heroClass, PlayStyle (*style)(RandomSource&), std::uint64_t seed) {
    RandomSource random = BeginQuest(heroClass, seed);
    const PlayStyle his = style(random);
    std::vector<PlayedBoard> boards;
    for (BoardStart start = BoardStart::NewRun;; start = BoardStart::NextBoard) {
        QuestRun::PickLevel(InPlay);
        QuestPaper board(LevelText(), start);
        AutoPlayer(board, his, random.Next()).Play();
        const bool won = InPlay.hero.health > 0 && board.HasExit();
        boards.push_back({QuestRun::Level(InPlay), InPlay.worldInPlay, QuestRun::IsSpecial(InPlay), won});
        if (!won || QuestRun::IsLast(InPlay)) return boards;
        QuestRun::GoOn(InPlay);
    }
}

void PrintFirstBoards(int runs, bool hardCourse) {
    struct Row {
        int won = 0;
        std::string text;
    };
    std::vector<Row> rows;
    InPlay.hard = hardCourse;
    QuestRun::Begin(InPlay);
    for (const int level : List<int>(InPlay.run.levels)) {
        Row row;
        for (int hero = 0; hero < HeroClasses; ++hero) {
            int won = 0;
            for (int i = 1; i <= runs; ++i) {
                RandomSource random = BeginQuest(hero, static_cast<std::uint64_t>(i));
                InPlay.run.levels[0] = level;
                QuestRun::PickLevel(InPlay);
                QuestPaper board(LevelText(), BoardStart::NewRun);
                AutoPlayer(board, PlayStyle::Sensible(random), random.Next()).Play();
                won += board.HasExit();
            }
            row.won += won;
            row.text += "  " + ToText(100 * won / runs) + " %";
        }
        row.text = ToText(level) + " " + InPlay.level.title + row.text;
        rows.push_back(row);
    }
    std::ranges::sort(rows, {}, &Row::won);
    for (const Row& row : rows)
        std::printf("%3d %%  %s\n", 100 * row.won / runs / HeroClasses, row.text.c_str());
}

void PrintQuests(int runs, bool hardCourse) {
    constexpr int worlds = 5;
    struct Visits {
        int reached[HeroClasses] = {}, lost[HeroClasses] = {};
        int level = 0; // of a special board
    };
    Visits ordinary[worlds + 1], special[worlds + 1];
    std::printf("| hero | sees world 2 | 3 | 4 | 5 | finishes | world 2, once two boards are behind him | "
                "boards at best |\n"
                "| --- | ---: | ---: | ---: | ---: | ---: | ---: | ---: |\n");
    for (int hero = 0; hero < HeroClasses; ++hero) {
        int sees[worlds + 1] = {}, finished = 0, started = 0, best = 0;
        for (int i = 1; i <= runs; ++i) {
            InPlay.hard = hardCourse;
            const std::vector<PlayedBoard> boards =
                PlayQuest(hero, PlayStyle::Sensible, static_cast<std::uint64_t>(i));
            const int won = static_cast<int>(std::ranges::count_if(boards, &PlayedBoard::won));
            for (int world = 1; world <= boards.back().world; ++world) ++sees[world];
            finished += boards.back().won;
            started += won >= 2;
            best = std::max(best, won);
            for (const PlayedBoard& board : boards) {
                Visits& visits = (board.isSpecial ? special : ordinary)[board.world];
                ++visits.reached[hero];
                visits.lost[hero] += !board.won;
                visits.level = board.level;
            }
        }
        const auto percent = [&](int count) { return 100 * count / runs; };
        std::printf("| %s | %d %% | %d %% | %d %% | %d %% | %d %% | %d %% | %d |\n", HeroClassNames[hero],
                    percent(sees[2]), percent(sees[3]), percent(sees[4]), percent(sees[5]), percent(finished),
                    100 * sees[2] / std::max(started, 1), best);
        std::fflush(stdout);
    }
    std::printf("\nOf the heroes who reach a board, this many are defeated there:\n\n| |");
    for (const char* name : HeroClassNames) std::printf(" %s |", name);
    std::printf("\n| --- | ---: | ---: | ---: | ---: | ---: |\n");
    const auto print = [](const std::string& name, const Visits& visits) {
        std::printf("| %s |", name.c_str());
        for (int hero = 0; hero < HeroClasses; ++hero)
            std::printf(" %.1f %% of %d |", 100.0 * visits.lost[hero] / std::max(visits.reached[hero], 1),
                        visits.reached[hero]);
        std::printf("\n");
    };
    for (int world = 1; world <= worlds; ++world) {
        print("world " + ToText(world), ordinary[world]);
        print("its last board, " + ToText(special[world].level), special[world]);
    }
}
