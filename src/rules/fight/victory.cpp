#include "rules/fight/victory.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/maths.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/loot.h"
#include "rules/cells/choices.h"
#include "rules/fight/fight.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/purse.h"
#include "rules/hero/skill_tree.h"

#include <algorithm>
#include <array>

namespace {

void TakeRewards(Game& game) {
    const int skillPointFactor = game.foe.kind == MonsterKinds::Ghost ? 2 : 1; // ghosts give twice as many
    Earn(game, Currency::Coins,
         game.Rules().coinReward * (game.hero.heroClass == HeroKinds::Rogue ? 2 : 1) +
             (game.hero.bonuses.moreCoins ? 10 : 0));
    Earn(game, Currency::SkillPoints,
         game.Rules().skillPointReward * skillPointFactor *
             (game.hero.heroClass == HeroKinds::Guardian ? 2 : 1));
    game.hero.experience += game.Rules().experiencePerLevel * game.foe.level;
    if (game.Rules().countsRun && game.foe.kind < game.run.defeated.Count())
        ++game.run.defeated[game.foe.kind];
}

int HealAfterVictory(Game& game) {
    const int share = PercentUp(game.hero.healthMax, 20);
    int healed = 0;
    for (bool heals : {game.hero.bonuses.healsByVictory, HasLearned(game, Skills::VictoryHeal)}) {
        if (!heals) continue;
        healed += share;
        HealHero(game, static_cast<float>(game.Rules().secondHealAddsSum ? healed : share));
    }
    return healed;
}

// The event happens at once; the scroll with its number waits in the bag.
bool BringsHunter(const std::string& reward) {
    const Piece item = ReadPiece(reward);
    return EventOf(reward) == Events::Hunter ||
           (item.IsItem() && item.kind == ItemKinds::Scroll && item.number == Events::Hunter);
}

} // namespace

bool HasExit(const Game& game) {
    return std::ranges::any_of(game.cells.things, [](const auto& column) {
        return std::ranges::any_of(column, [](const Thing& thing) { return thing.kind == ItemKinds::Exit; });
    });
}

bool CanBeWon(Game& game) {
    const auto callsMonster = [&](const Thing& thing) {
        return IsTalker(thing.kind) && std::ranges::any_of(std::array{1, 2}, [&](int option) {
                   const Offer offer = OfferOf(game, thing, option);
                   return offer.summons > 0 || BringsHunter(offer.reward);
               });
    };
    return !game.monsters.empty() || std::ranges::any_of(game.cells.things, [&](const auto& column) {
        return std::ranges::any_of(column, callsMonster);
    });
}

Victory DefeatFoe(Game& game) {
    TakeRewards(game);
    if (game.Rules().diceFights) Actions::ChargeByVictory(game);
    Victory victory = {.levelUp = game.Rules().immediateLevelUp && RaiseLevel(game)};
    const GridPoint lastFree = game.fight.home; // the monster may be defeated on a stall or a portal
    game.RemoveMonster(game.foe.cell);
    EndFight(game);
    victory.healed = HealAfterVictory(game);
    victory.endsBoard = game.foe.isBoss || (game.Rules().monstersMove && game.monsters.empty());
    game.levelWaits = victory.endsBoard;
    if (victory.endsBoard && game.Rules().ending == BoardEnd::ExitPortal && !HasExit(game)) {
        game.cells.things[lastFree] = {ItemKinds::Exit};
        victory.exit = lastFree;
    }
    if (!victory.endsBoard && game.Rules().usesGear && game.IsPlainFloor(game.foe.cell)) {
        if (const auto loot = RollLoot(game, game.foe.IsPromoted())) {
            game.cells.things[game.foe.cell] = {loot->kind, loot->number};
            victory.leavesSomething = true;
        }
    }
    return victory;
}
