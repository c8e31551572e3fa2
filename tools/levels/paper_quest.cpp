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
    ComeTo(journeyLevel, heroClass);
    InPlay.hard = hardCourse;
    RandomSource random(seed);
    InPlay.luck = RandomSource(random.Next());
    QuestRun::Begin(InPlay);
    return random;
}

} // namespace

QuestEnd PlayQuest(int heroClass, PlayStyle (*style)(RandomSource&), std::uint64_t seed) {
    RandomSource random = BeginQuest(heroClass, seed);
    const PlayStyle his = style(random);
    QuestEnd end;
    for (BoardStart start = BoardStart::NewRun;; start = BoardStart::NextBoard) {
        QuestRun::PickLevel(InPlay);
        QuestPaper board(LevelText(), start);
        AutoPlayer(board, his, random.Next()).Play();
        end.heroLevel = InPlay.hero.level;
        end.world = InPlay.worldInPlay;
        if (InPlay.hero.health <= 0 || !board.HasExit()) return end;
        ++end.boards;
        end.finished = QuestRun::IsLast(InPlay);
        if (end.finished) return end;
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
    std::printf("| hero | sees world 2 | 3 | 4 | 5 | finishes | world 2, once two boards are behind him | "
                "boards at best |\n"
                "| --- | ---: | ---: | ---: | ---: | ---: | ---: | ---: |\n");
    for (int hero = 0; hero < HeroClasses; ++hero) {
        int sees[6] = {}, finished = 0, started = 0, best = 0;
        for (int i = 1; i <= runs; ++i) {
            InPlay.hard = hardCourse;
            const QuestEnd end = PlayQuest(hero, PlayStyle::Sensible, static_cast<std::uint64_t>(i));
            for (int world = 1; world <= end.world; ++world) ++sees[world];
            finished += end.finished;
            started += end.boards >= 2;
            best = std::max(best, end.boards);
        }
        const auto percent = [&](int count) { return 100 * count / runs; };
        std::printf("| %s | %d %% | %d %% | %d %% | %d %% | %d %% | %d %% | %d |\n", HeroClassNames[hero],
                    percent(sees[2]), percent(sees[3]), percent(sees[4]), percent(sees[5]), percent(finished),
                    100 * sees[2] / std::max(started, 1), best);
        std::fflush(stdout);
    }
}
