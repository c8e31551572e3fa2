#include "puzzle_search.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/rule_set.h"
#include "data/tables/thing_catalogue.h"
#include "rules/hero/growth.h"
#include "seasoned_player.h"
#include "simulated_board.h"

#include <algorithm>
#include <map>
#include <queue>
#include <set>
#include <tuple>

namespace {

bool IsDoor(int kind) {
    return KindOfThing(kind).role == ThingRole::Door;
}

// A number for a position. Equal positions have the same number, whatever moves led there.
std::size_t KeyOf(const Game& game) {
    std::size_t key = 0;
    const auto add = [&](auto value) { key = key * 1000003 + static_cast<std::size_t>(value); };
    const Hero& hero = game.hero;
    for (int x = 0; x < game.level.width; ++x) {
        for (int y = 0; y < game.level.height; ++y) {
            const GridPoint cell = {x, y};
            add(2 * game.cells.covered[cell] + game.cells.solid[cell]);
            add(game.cells.things[cell].kind + 1);
        }
    }
    for (const Monster& monster : game.monsters) add(monster.cell.x * 32 + monster.cell.y);
    for (const int part :
         {static_cast<int>(hero.health), static_cast<int>(hero.energy), hero.level, hero.experience,
          hero.coins, hero.skillPoints, hero.healPotions, hero.energyPotions, hero.attackSteps,
          hero.defenceSteps, hero.weakenings, hero.poisonDoses * hero.poisonTurns, hero.burnTurns,
          hero.energySkills, hero.keys[0], hero.keys[1], hero.keys[2]})
        add(part);
    // The hero's cell counts only while steps cost health. Otherwise only the cells that he can reach count.
    const bool ails = hero.poisonDoses > 0 || hero.burnTurns > 0;
    const GridPoint place = ails ? hero.cell : std::ranges::min(FloorInReach(game), {}, PlaceOf);
    add(PlaceOf(place));
    return key;
}

// A number for all changes that can't be undone: open doors and walls, accepted offers, learned skills.
std::size_t KeyOfChoices(const Game& game) {
    const Hero& hero = game.hero;
    std::size_t key = static_cast<std::size_t>(hero.weakenings);
    for (int x = 1; x < game.level.width - 1; ++x) {
        for (int y = 1; y < game.level.height - 1; ++y) {
            const int kind = game.cells.things[{x, y}].kind;
            const bool choice = game.cells.solid[{x, y}] || IsDoor(kind) || IsTalker(kind);
            key = key * 3 + choice;
        }
    }
    for (const bool bought : hero.bought) key = key * 3 + bought;
    for (const bool learned : hero.skillsTaken) key = key * 3 + learned;
    return key * 5 + static_cast<std::size_t>(hero.skillTier);
}

// The value of a position: the hero's level, and all that can still heal him.
float WorthOf(const Game& game) {
    const Hero& hero = game.hero;
    int covers = 0;
    for (int x = 1; x < game.level.width - 1; ++x) {
        for (int y = 1; y < game.level.height - 1; ++y) covers += game.cells.covered[{x, y}];
    }
    const int world = game.worldInPlay - 1;
    const auto part = [&](int amount) { return static_cast<float>(amount) / hero.healthMax; };
    return 3 * static_cast<float>(hero.level) +
           3 * static_cast<float>(hero.experience) / static_cast<float>(ExperienceNeeded(game)) +
           hero.health / hero.healthMax +
           0.8f * part(hero.healPotions * BalanceOf(game).healPotionAmount[world]) +
           0.2f * part(covers * BalanceOf(game).revealHeal[world]) +
           0.6f * static_cast<float>(hero.attackSteps + hero.defenceSteps) -
           static_cast<float>(hero.weakenings) + 0.004f * static_cast<float>(hero.coins + hero.skillPoints) +
           0.3f * static_cast<float>(hero.keys[0] + hero.keys[1] + hero.keys[2]) +
           0.4f * static_cast<float>(hero.energySkills);
}

// Without poison or fire, items are taken at once. Uncovering the board in one fixed order is usually enough.
List<PuzzleMove> MovesWorthTrying(const Game& game, bool inOneOrder) {
    List<PuzzleMove> moves = MovesIn(game);
    if (game.hero.poisonDoses + game.hero.burnTurns > 0) return moves;
    for (const PuzzleMove& move : moves) {
        if (move.what == PuzzleMove::Take && !IsDoor(game.cells.things[move.cell].kind)) return {move};
    }
    const int nearest = moves.Count() - 2;
    if (inOneOrder && nearest >= 0 && moves[nearest].what == PuzzleMove::Explore) moves.RemoveAt(nearest);
    return moves;
}

bool IsAlive(const Game& game) {
    return game.hero.health > 0 && !game.fight.on; // a fight that never ends counts as lost
}

// The order in which a simple player chooses moves. The lowest number comes first.
int GroupOf(const PuzzleMove& move, SimplePlayer player) {
    const bool fightsFirst = player == SimplePlayer::NearestFirst;
    switch (move.what) {
    case PuzzleMove::Fight:
    case PuzzleMove::Strike: return 0;
    case PuzzleMove::Explore: return fightsFirst ? 2 : 0;
    case PuzzleMove::Drink:
    case PuzzleMove::DrinkEnergy: return 3;
    case PuzzleMove::Portal: return 4;
    case PuzzleMove::Break: return 5;
    case PuzzleMove::Force: return 6;
    default: return fightsFirst ? 1 : 0;
    }
}

// Sorts positions by their choices that can't be undone, and continues the best position of each group in
// turn. A wrong choice often looks better at first.
class Search {
public:
    Search(const PuzzlePosition& start, bool inOneOrder) : inOneOrder(inOneOrder), positions({start}) {}

    std::optional<PuzzlePosition> Find(int mostPositions) {
        if (std::optional<PuzzlePosition> won = LookOn(0)) return won;
        while (!steps.empty()) {
            for (auto choices = steps.begin(); choices != steps.end();) {
                const Step step = choices->second.top();
                choices->second.pop();
                positions.push_back(positions[step.from]);
                MakeMove(positions.back(), step.move);
                if (std::optional<PuzzlePosition> won = LookOn(positions.size() - 1)) return won;
                if (static_cast<int>(positions.size()) >= mostPositions) return std::nullopt;
                choices = choices->second.empty() ? steps.erase(choices) : std::next(choices);
            }
        }
        return std::nullopt;
    }

private:
    struct Step {
        float worth;
        std::size_t from; // index into positions
        PuzzleMove move;
        bool operator<(const Step& other) const { return worth < other.worth; }
    };

    // Returns the end of the game if one more move wins it.
    std::optional<PuzzlePosition> LookOn(std::size_t from) {
        for (const PuzzleMove& move : MovesWorthTrying(positions[from].game, inOneOrder)) {
            PuzzlePosition to = positions[from];
            MakeMove(to, move);
            if (to.won) return to;
            if (!IsAlive(to.game) || !known.insert(KeyOf(to.game)).second) continue;
            steps[KeyOfChoices(to.game)].push({WorthOf(to.game), from, move});
        }
        return std::nullopt;
    }

    bool inOneOrder;
    std::vector<PuzzlePosition> positions;
    std::map<std::size_t, std::priority_queue<Step>> steps; // by KeyOfChoices()
    std::set<std::size_t> known;
};

} // namespace

PuzzlePosition BeginPuzzle(const std::string& levelText, int heroClass) {
    ComeTo(0, heroClass);
    const SimulatedBoard board(levelText, PuzzleRules);
    PuzzlePosition start = {InPlay, false, {}};
    start.game.level.signs = {}; // copies are faster without texts
    return start;
}

void MakeMove(PuzzlePosition& position, const PuzzleMove& move) {
    SimulatedBoard paper(position.game);
    MakeMove(position.game, paper, move);
    position.won = paper.IsWon();
    position.moves.Add(move);
}

std::optional<PuzzlePosition> FindWin(const PuzzlePosition& start, int mostPositions) {
    constexpr std::uint64_t simpleGames = 10; // easy levels are large, but simple players win them
    for (std::uint64_t seed = 1; seed <= simpleGames; ++seed) {
        RandomSource random(seed);
        PuzzlePosition end = PlaySimply(start, SimplePlayer::AnyOrder, random);
        if (end.won) return end;
    }
    for (const bool inOneOrder : {true, false}) {
        if (std::optional<PuzzlePosition> won = Search(start, inOneOrder).Find(mostPositions)) return won;
    }
    return std::nullopt;
}

PuzzlePosition PlaySimply(const PuzzlePosition& start, SimplePlayer player, RandomSource& random) {
    constexpr int longestGame = 1000, mostVisits = 6;
    PuzzlePosition position = start;
    CellGrid<int> visits;
    for (int length = 0; length < longestGame && !position.won; ++length) {
        std::vector<std::tuple<int, int, PuzzleMove>> choices;
        for (const PuzzleMove& move : MovesIn(position.game)) {
            if (!move.IsFight() && visits[move.cell] >= mostVisits) continue;
            const int order = player == SimplePlayer::NearestFirst ? move.distance : random.Below(1000);
            choices.emplace_back(GroupOf(move, player), order, move);
        }
        std::ranges::stable_sort(choices, {}, [](const auto& choice) {
            return std::pair(std::get<0>(choice), std::get<1>(choice));
        });
        const auto chosen = std::ranges::find_if(choices, [&](const auto& choice) {
            PuzzlePosition result = position;
            MakeMove(result, std::get<2>(choice));
            if (!IsAlive(result.game)) return false;
            position = std::move(result);
            return true;
        });
        if (chosen == choices.end()) break;
        const PuzzleMove& move = position.moves.back();
        visits[move.cell] += !move.IsFight();
    }
    return position;
}
