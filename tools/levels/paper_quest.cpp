#include "paper_quest.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "paper_board.h"
#include "rules/run/quest_rolls.h"
#include "rules/run/quest_run.h"
#include "seasoned_player.h"

#include <algorithm>
#include <cstdio>
#include <vector>

namespace {

constexpr int journeyLevel = 48; // all heroes are open, and he has some dice to choose from
constexpr int mostTurnsAfterwards = 150;

// He leaves a board that he has won when he has recovered, or found nothing more to do there.
class QuestPaper : public PaperBoard {
public:
    QuestPaper(const std::string& levelText, BoardStart start)
        : PaperBoard(levelText, QuestRules, start, [] {
              GameState.Foe = {};
              GameState.Fight = {};
              RollQuestLevel(QuestRules.CellTextFields, QuestRun::IsSpecial());
          }) {}

    void Act(GridPoint cell) override {
        turnsAfterwards += HasExit();
        PaperBoard::Act(cell);
    }
    bool IsWon() const override {
        return HasExit() &&
               (GameState.Health >= 0.95f * GameState.HealthMax || turnsAfterwards > mostTurnsAfterwards);
    }
    bool HasExit() const { return PaperBoard::IsWon(); }

private:
    int turnsAfterwards = 0;
};

std::string LevelText() {
    return Files::Read(Files::AssetsFolder() + "/levels/journey/level-" + ToText(QuestRun::Level()) + ".txt");
}

} // namespace

QuestEnd PlayQuest(int heroClass, PlayStyle (*style)(RandomSource&), std::uint64_t seed) {
    const bool hardCourse = GameState.HardModeOn;
    ComeTo(journeyLevel, heroClass);
    GameState.HardModeOn = hardCourse;
    RandomSource random(seed);
    Random::Seed(random.Next());
    const PlayStyle his = style(random);

    QuestEnd end;
    QuestRun::Begin();
    for (BoardStart start = BoardStart::NewRun;; start = BoardStart::NextBoard) {
        QuestRun::PickLevel();
        QuestPaper board(LevelText(), start);
        AutoPlayer(board, his, random.Next()).Play();
        end.heroLevel = GameState.HeroLevel;
        end.world = GameState.CurrentWorld;
        end.stuck = GameState.Health > 0 && !board.HasExit();
        if (GameState.Health <= 0 || end.stuck) return end;
        ++end.boards;
        end.finished = QuestRun::IsLast();
        if (end.finished) return end;
        QuestRun::GoOn();
    }
}

void PrintQuests(int runs, bool hardCourse) {
    std::printf("| hero | boards: half of the runs | best | hero level | sees world 2 | 3 | 4 | 5 | finished | "
                "stuck |\n"
                "| --- | ---: | ---: | ---: | ---: | ---: | ---: | ---: | ---: | ---: |\n");
    for (int hero = 0; hero < 5; ++hero) {
        std::vector<int> boards, levels;
        int sees[6] = {}, finished = 0, stuck = 0;
        std::string name;
        for (int i = 0; i < runs; ++i) {
            GameState.HardModeOn = hardCourse;
            const QuestEnd end = PlayQuest(hero, PlayStyle::Sensible, static_cast<std::uint64_t>(i) + 1);
            boards.push_back(end.boards);
            levels.push_back(end.heroLevel);
            for (int world = 1; world <= end.world; ++world) ++sees[world];
            finished += end.finished;
            stuck += end.stuck;
            name = HeroClassNames[hero];
        }
        std::ranges::sort(boards);
        std::ranges::sort(levels);
        const auto half = static_cast<std::size_t>(runs) / 2;
        std::printf("| %s | %d | %d | %d | %d%% | %d%% | %d%% | %d%% | %d%% | %d%% |\n", name.c_str(),
                    boards[half], boards.back(), levels[half], 100 * sees[2] / runs, 100 * sees[3] / runs,
                    100 * sees[4] / runs, 100 * sees[5] / runs, 100 * finished / runs, 100 * stuck / runs);
        std::fflush(stdout);
    }
}
