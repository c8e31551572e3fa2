#include "rules/bag/loot.h"

#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/rule_set.h"
#include "rules/bag/finds.h"

#include <algorithm>

namespace {

// Of ten: that there is something; that it is to be worn, or else a flask; and that it is of the best or the
// second grade.
struct Chances {
    int any, wearable, flask, best, better;
};

int LevelReached(const Game& game) {
    return game.known ? game.known->levelsReached[game.hard ? 2 : 1] : 0;
}

Chances ChancesNow(const Game& game, bool promoted) {
    const int reached = LevelReached(game);
    const bool weaker = game.hero.level < game.foe.level;
    Chances chances = reached < 32   ? Chances{1, 1, 5, 0, 0}
                      : reached < 63 ? Chances{1, 1, 5, 0, 3}
                                     : Chances{1, 1, 5, 1, 4};
    if (weaker)
        chances = reached < 32   ? Chances{2, 2, 6, 0, 0}
                  : reached < 63 ? Chances{2, 2, 6, 0, 4}
                                 : Chances{2, 2, 6, 2, 6};
    if (promoted) chances.any = game.Rules().promotedAlwaysDrops ? 10 : 5;
    return chances;
}

int OfTen(Game& game) {
    return game.luck.Range(1, 11);
}

// What he has not found in this world comes first.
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
    const int campaigns = game.known ? game.known->lastOpenCampaign : 0; // each brings another flask
    if (what <= chances.flask)
        return Loot{ItemKinds::Flask, game.luck.Range(1, std::min(campaigns + 6, FlaskKinds) + 1)};
    // The others bring trouble, and some only a tent can cure: he meets the first one on that level.
    constexpr int scrollsOfActions = 20, levelOfTent = 9;
    const bool knowsTents = game.hard || LevelReached(game) >= levelOfTent;
    return Loot{ItemKinds::Scroll, game.luck.Range(1, (knowsTents ? ScrollKinds : scrollsOfActions) + 1)};
}
