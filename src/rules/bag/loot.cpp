#include "rules/bag/loot.h"

#include "data/state/courses.h"
#include "data/state/kinds.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/rule_set.h"
#include "rules/bag/finds.h"

#include <algorithm>

namespace {

// Each is compared with a roll of 1 to 10. any: there is loot at all. wearable, flask: up to these it is gear
// or a flask, above them a scroll. best, better: up to these gear is of the best or the second grade.
struct Chances {
    int any, wearable, flask, best, better;
};

int WorldReached(const Game& game) {
    return game.known ? JourneyWorld(game.known->levelsReached[CourseOf(Modes::Journey, game.hard)]) : 1;
}

Chances ChancesNow(const Game& game, bool promoted) {
    const int world = WorldReached(game);
    const bool weaker = game.hero.level < game.foe.level;
    Chances chances = world == 1   ? Chances{1, 1, 5, 0, 0}
                      : world == 2 ? Chances{1, 1, 5, 0, 3}
                                   : Chances{1, 1, 5, 1, 4};
    if (weaker)
        chances = world == 1   ? Chances{2, 2, 6, 0, 0}
                  : world == 2 ? Chances{2, 2, 6, 0, 4}
                               : Chances{2, 2, 6, 2, 6};
    if (promoted) chances.any = game.Rules().promotedAlwaysDrops ? 10 : 5;
    return chances;
}

int OfTen(Game& game) {
    return game.luck.Range(1, 11);
}

// Gear that the hero has not found in this world yet comes first.
int PickWearable(Game& game, char grade) {
    const List<int> all = ItemCatalogue::Offers(grade, game.hero.heroClass);
    List<int> missing;
    std::ranges::copy_if(all, std::back_inserter(missing), [&](int item) { return !IsSold(game, item); });
    const List<int>& pool = missing.empty() ? all : missing;
    return pool[game.luck.Range(0, pool.Count())];
}

} // namespace

std::optional<Loot> RollLoot(Game& game, bool promoted) {
    const Chances chances = ChancesNow(game, promoted);
    if (OfTen(game) > chances.any) return {};
    const int what = OfTen(game);
    if (what <= chances.wearable) {
        const int grade = OfTen(game);
        return Loot{ItemKinds::Wearable, PickWearable(game, grade <= chances.best     ? 'c'
                                                            : grade <= chances.better ? 'b'
                                                                                      : 'a')};
    }
    const int campaigns = game.known ? game.known->lastOpenCampaign : 0;
    if (what <= chances.flask) return Loot{ItemKinds::Flask, game.luck.Range(1, FlasksToFind(campaigns) + 1)};
    return Loot{ItemKinds::Scroll, game.luck.Range(1, ScrollKinds + 1)};
}
