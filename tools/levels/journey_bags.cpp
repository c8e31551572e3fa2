#include "journey_bags.h"

#include "auto_player.h"
#include "data/state/courses.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "rules/bag/worn_effects.h"
#include "seasoned_player.h"
#include "simulated_board.h"

#include <cstdio>
#include <sys/wait.h>
#include <unistd.h>

namespace {

std::size_t PlaceOf(int level, int hero) {
    return static_cast<std::size_t>(level * HeroClasses + hero);
}

// False: he is defeated and begins the level again with the same bag.
bool Win(const std::string& level, std::string& bag, std::uint64_t seed) {
    RandomSource random(seed);
    InPlay.luck = RandomSource(random.Next());
    SimulatedBoard board(level, JourneyRules, BoardStart::NewRun, [&] { WearBag(bag); });
    const bool won = AutoPlayer(board, PlayStyle::Sensible(random), random.Next()).Play();
    if (won) bag = TextOf(InPlay.hero.bag);
    return won;
}

} // namespace

void WriteBags(int journeys, bool hard, const TextOfLevel& textOf) {
    constexpr int mostTries = 10; // then he goes on without having won
    std::vector<std::string> texts;
    for (int level = 1; level <= JourneyLevels; ++level) texts.push_back(textOf("journey/" + ToText(level)));
    for (int hero = 0; hero < HeroClasses; ++hero) {
        if (fork() != 0) continue; // each hero needs his own process, because the game's state is global
        std::string lines;
        for (int journey = 0; journey < journeys; ++journey) {
            std::string bag;
            Discoveries::Finds found;
            for (int level = 1; level <= JourneyLevels; ++level) {
                if (!hard && !IsOpenBy(level, hero)) continue;
                lines += ToText(level) + "\t" + ToText(hero) + "\t" + bag + "\n";
                ComeTo(level, hero, hard);
                Discoveries::Finds& finds = hard ? Progress.foundHard : Progress.foundNormal;
                if (!found.empty()) finds = found;
                const std::string& text = texts[static_cast<std::size_t>(level - 1)];
                for (int attempt = 0; attempt < mostTries; ++attempt) {
                    if (Win(text, bag,
                            static_cast<std::uint64_t>((1000 * journey + level) * mostTries + attempt)))
                        break;
                }
                found = finds;
            }
        }
        std::fputs(lines.c_str(), stdout);
        std::fflush(stdout);
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
}

JourneyBags::JourneyBags(const std::string& lines) : bags(PlaceOf(JourneyLevels + 1, 0)) {
    for (const std::string& line : Split(lines, '\n')) {
        const std::vector<std::string> parts = Split(line, '\t');
        if (parts.size() == 3) bags[PlaceOf(ParseInt(parts[0]), ParseInt(parts[1]))].push_back(parts[2]);
    }
}

std::string JourneyBags::Of(int level, int hero, int game) const {
    if (bags.empty()) return "";
    const std::vector<std::string>& his = bags[PlaceOf(level, hero)];
    return his.empty() ? "" : his[static_cast<std::size_t>(game) % his.size()];
}

void WearBag(const std::string& bag) {
    InPlay.hero.bag = ReadBag(bag);
    WearFromStart(InPlay);
}
