#include "trials.h"

#include "auto_player.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "puzzle_search.h"
#include "simulated_board.h"

#include <algorithm>

namespace {

Score Try(const std::string& text, const RuleSet& rules, int tries, PlayStyle (*style)(RandomSource&),
          const std::function<std::string(int game)>& bagOf) {
    Score score;
    for (int i = 0; i < tries; ++i) {
        RandomSource random(static_cast<std::uint64_t>(i) + 1);
        InPlay.luck = RandomSource(random.Next());
        SimulatedBoard board(text, rules, BoardStart::NewRun, [&] { WearBag(bagOf(i)); });
        AutoPlayer player(board, style(random), random.Next());
        const bool won = player.Play();
        score.level += static_cast<float>(InPlay.hero.level) / static_cast<float>(tries);
        score.won += won;
        if (!won) continue;
        score.turns += static_cast<float>(player.turns);
        score.health += InPlay.hero.health / InPlay.hero.healthMax;
    }
    const auto wins = static_cast<float>(std::max(score.won, 1));
    score.turns /= wins;
    score.health /= wins;
    return score;
}

} // namespace

int LevelScore::Weakest() const {
    int weakest = 100;
    for (int hero = 0; hero < HeroClasses; ++hero) {
        if (open[hero]) weakest = std::min(weakest, Percent(sensible[hero]));
    }
    return weakest;
}

int JourneyLevel(const std::string& level) {
    const std::size_t slash = level.find('/');
    return slash == std::string::npos ? 0 : ParseInt(level.substr(slash + 1));
}

const RuleSet& RulesFor(const std::string& level) {
    return JourneyLevel(level) > 0 ? JourneyRules : PuzzleRules;
}

LevelScore TryLevel(const std::string& level, const std::string& text, int tries, bool hard,
                    const JourneyBags& bags) {
    const int number = JourneyLevel(level);
    const RuleSet& rules = RulesFor(level);
    LevelScore score;
    score.tries = tries;
    const auto play = [&](int hero, PlayStyle (*style)(RandomSource&)) {
        ComeTo(number, hero, hard);
        return Try(text, rules, tries, style, [&](int game) { return bags.Of(number, hero, game); });
    };
    score.careless = play(0, PlayStyle::Careless);
    score.hasty = play(0, PlayStyle::Hasty);
    for (int hero = 0; hero < HeroClasses; ++hero) {
        score.open[hero] = hard || IsOpenBy(number, hero);
        if (score.open[hero]) score.sensible[hero] = play(hero, PlayStyle::Sensible);
    }
    score.boss = InPlay.level.bossLevel;
    return score;
}

LevelScore TryPuzzle(const std::string& text, int tries) {
    LevelScore score = TryLevel("", text, tries);
    const PuzzlePosition start = BeginPuzzle(text, 0);
    for (int i = 0; i < tries; ++i) {
        RandomSource random(static_cast<std::uint64_t>(i) + 1);
        score.anyOrder.won += PlaySimply(start, SimplePlayer::AnyOrder, random).won;
        score.nearest.won += PlaySimply(start, SimplePlayer::NearestFirst, random).won;
    }
    for (int hero = 0; hero < HeroClasses; ++hero) {
        const std::optional<PuzzlePosition> won = FindWin(BeginPuzzle(text, hero));
        if (won)
            score.fights[hero] = static_cast<int>(std::ranges::count_if(won->moves, &PuzzleMove::IsFight));
    }
    return score;
}
