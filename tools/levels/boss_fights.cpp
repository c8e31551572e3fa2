#include "boss_fights.h"

#include "auto_player.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "simulated_board.h"
#include "trials.h"

#include <algorithm>
#include <cstdio>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

namespace {

struct Fights {
    int exchanges = 0, hits = 0, count = 0;
    float taken = 0; // share of the hero's health
};
struct Played {
    bool won = false;
    Fights boss, others;
};

Played PlayOnce(const std::string& text, const std::string& bag, std::uint64_t seed) {
    RandomSource random(seed);
    InPlay.luck = RandomSource(random.Next());
    SimulatedBoard board(text, JourneyRules, BoardStart::NewRun, [&] { WearBag(bag); });
    Played played;
    Fights* now = &played.others;
    board.watch = [&](const TurnEvent& happened) {
        if (const auto* begun = std::get_if<FightBegun>(&happened)) {
            now = begun->foe.isBoss ? &played.boss : &played.others;
            ++now->count;
        } else if (const auto* before = std::get_if<BeforeThrow>(&happened)) {
            now->taken += static_cast<float>(before->ailments.loss) / InPlay.hero.healthMax;
        } else if (const auto* blows = std::get_if<DiceTurn>(&happened)) {
            ++now->exchanges;
            if (!blows->heroIsHit) return;
            ++now->hits;
            now->taken += static_cast<float>(blows->taken.damage) / InPlay.hero.healthMax;
        }
    };
    AutoPlayer player(board, PlayStyle::Sensible(random), random.Next());
    played.won = player.Play();
    return played;
}

float Middle(std::vector<float> values) {
    if (values.empty()) return 0;
    std::ranges::sort(values);
    return values[values.size() / 2];
}

void Print(const std::string& level, int hero, const std::vector<Played>& games) {
    std::vector<float> exchanges, taken;
    int won = 0, untouched = 0, scratched = 0, fights = 0, exchangesOfAll = 0;
    for (const Played& game : games) {
        won += game.won;
        fights += game.others.count;
        exchangesOfAll += game.others.exchanges;
        if (game.boss.count == 0) continue;
        exchanges.push_back(static_cast<float>(game.boss.exchanges));
        taken.push_back(game.boss.taken);
        untouched += game.boss.hits == 0;
        scratched += game.boss.taken < 0.1f;
    }
    const auto share = [](int part, std::size_t all) {
        return 100 * part / std::max(static_cast<int>(all), 1);
    };
    std::printf("%s\t%d\t%d\t%.0f\t%d\t%d\t%.0f\t%.1f\t%.1f\n", level.c_str(), hero, share(won, games.size()),
                Middle(exchanges), share(untouched, taken.size()), share(scratched, taken.size()),
                100 * Middle(taken), static_cast<float>(fights) / static_cast<float>(games.size()),
                static_cast<float>(exchangesOfAll) / static_cast<float>(std::max(fights, 1)));
    std::fflush(stdout);
}

} // namespace

void PrintBossFights(const std::vector<std::string>& levels, int tries, const JourneyBags& bags,
                     const TextOfLevel& textOf) {
    std::printf("level\thero\twon\texchanges\tuntouched\tscratched\tloss\tfights\texchangesEach\n");
    std::fflush(stdout);
    constexpr std::size_t cores = 4;
    for (std::size_t core = 0; core < cores; ++core) {
        if (fork() != 0) continue;
        for (std::size_t job = core; job < levels.size() * HeroClasses; job += cores) {
            const std::string& level = levels[job / HeroClasses];
            const int number = JourneyLevel(level), hero = static_cast<int>(job % HeroClasses);
            if (!IsOpenBy(number, hero)) continue;
            const std::string text = textOf(level);
            ComeTo(number, hero);
            std::vector<Played> games;
            for (int i = 0; i < tries; ++i)
                games.push_back(PlayOnce(text, bags.Of(number, hero, i), static_cast<std::uint64_t>(i) + 1));
            Print(level, hero, games);
        }
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
}
