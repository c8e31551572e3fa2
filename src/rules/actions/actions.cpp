#include "rules/actions/actions.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"

#include <algorithm>

namespace {

using namespace Actions;

constexpr int fullCharge = 100, victoriesToRest = 3;
constexpr int abilities[5][3] = {
    {SeeMonsters, Shove, Regrow}, {SeeHidden, Leap, Strike30}, {Mask, CalmAll, GhostStrike},
    {Torch, Jump, Strike40},      {SeeItems, Cloak, Swap},
};
constexpr int chargesByVictory[3] = {35, 25, 20}, chargesInHardCourse[3] = {20, 18, 15};

bool IsAbility(int place) {
    return place >= FirstAbility && place <= LastAbility;
}
bool IsWorn(int place) {
    return place >= FirstWorn && place <= LastWorn;
}

bool WorksInFight(const Game& game, int action) {
    switch (action) {
    case Shove:
    case Regrow:
    case Strike30:
    case Leap:
    case CalmAll:
    case Strike40:
    case Jump:
    case Cloak:
    case Swap: return true;
    case GhostStrike: return game.foe.kind == MonsterKinds::Ghost;
    default: return false;
    }
}

// Actions that may be used while a skill is armed: they need no target and no fight, or already have one.
bool LeavesSkillsReady(const Game& game, int action) {
    switch (action) {
    case Reach:
    case SeeMonsters:
    case Regrow:
    case SeeHidden:
    case SeeItems: return true;
    case Strike30:
    case GhostStrike:
    case Strike40:
    case Swap: return game.fight.on;
    default: return false;
    }
}

// Used at the opening of a fight or during it.
bool IsStrike(int action) {
    return action == Strike30 || action == Strike40 || action == Swap;
}

// True while an earlier use still has its effect.
bool StillLasts(const Game& game, int action) {
    switch (action) {
    case Reach: return game.hero.reachesFarther;
    case Regrow: return game.hero.regenerationTurns > 0;
    case Cloak: return game.hero.unseen;
    default: return false;
    }
}

} // namespace

int Actions::At(const Game& game, int place) {
    if (place == Slot) return game.hero.action;
    if (IsAbility(place)) return AbilityOf(game.hero.heroClass, place);
    const HeldItem* thing = IsWorn(place) ? game.hero.bag.At(Bag::FirstWorn + place - FirstWorn) : nullptr;
    return thing && !thing->cursed ? ItemCatalogue::Items[thing->item].effect.action : None;
}

int Actions::AbilityOf(int heroClass, int place) {
    return abilities[heroClass][place - FirstAbility];
}

int Actions::ChargeOf(const Game& game, int place) {
    if (IsAbility(place)) return game.hero.charges[place - FirstAbility];
    if (!IsWorn(place)) return fullCharge;
    return std::min(game.hero.wornCharges[place - FirstWorn], victoriesToRest) * fullCharge / victoriesToRest;
}

bool Actions::Rests(const Game& game, int place) {
    return At(game, place) != None && ChargeOf(game, place) < fullCharge;
}

int Actions::Armed(const Game& game) {
    return At(game, game.hero.armedPlace);
}

// A strike that was armed before the fight but could not open it is used now.
bool Actions::TakesBack(const Game& game, int place) {
    return game.hero.armedPlace == place && place != Nowhere &&
           (!game.fight.on || !IsStrike(At(game, place)));
}

const char* Actions::WhyNot(const Game& game, int place) {
    const int action = At(game, place);
    const bool isOtherArmed = game.hero.armedPlace != Nowhere && game.hero.armedPlace != place,
               isSkillArmed = game.hero.breakArmed || game.hero.strikeArmed;
    if (TakesBack(game, place)) return nullptr;
    if (action == None) return "You have no action yet";
    if (Rests(game, place)) return "Not charged yet";
    if (game.fight.on && !WorksInFight(game, action))
        return action == GhostStrike ? "Only against ghosts" : "Not in a fight";
    if (StillLasts(game, action)) return "It still works";
    if (isOtherArmed || (isSkillArmed && !LeavesSkillsReady(game, action))) return "First use what is ready";
    return nullptr;
}

bool Actions::NeedsTarget(const Game& game, int action) {
    switch (action) {
    case Jump:
    case Torch: return true;
    case Shove:
    case Leap: // in a fight the target is the monster
    case Break:
    case Calm:
    case Push:
    case Mask: return !game.fight.on;
    default: return false;
    }
}

bool Actions::AimsAtGround(int action) {
    return action == Torch || action == Jump;
}

bool Actions::NeedsFight(const Game& game, int action) {
    return !game.fight.on && IsStrike(action);
}

void Actions::Give(Game& game, int action) {
    if (game.hero.armedPlace == Slot) game.hero.armedPlace = Nowhere;
    game.hero.action = action;
}

bool Actions::MakeReady(Game& game, int action) {
    switch (action) {
    case WardWeak: return game.hero.wardsOffWeakening = true;
    case WardPoison: return game.hero.wardsOffPoison = true;
    case Reach: return game.hero.reachesFarther = true;
    case Regrow: game.hero.regenerationTurns = 4; return true;
    case GhostStrike: return !game.fight.on && (game.hero.ghostStrikeReady = true);
    default: return false;
    }
}

// During a fight a strike does a fifth of the damage that it does at the opening.
int Actions::DamageInFight(const Game& game, int action) {
    const int percent = action == Strike30 ? 30 : action == GhostStrike ? 50 : 40;
    const int opening = PercentUp(static_cast<float>(game.foe.healthMax), percent);
    return PercentUp(static_cast<float>(opening), 20);
}

void Actions::Spend(Game& game, int place) {
    if (place == Slot) game.hero.action = None;
    if (IsAbility(place)) game.hero.charges[place - FirstAbility] = 0;
    if (IsWorn(place)) game.hero.wornCharges[place - FirstWorn] = 0;
    if (game.hero.armedPlace == place) game.hero.armedPlace = Nowhere;
}

void Actions::ChargeByVictory(Game& game) {
    const int* gains = game.hard ? chargesInHardCourse : chargesByVictory;
    for (int i = 0; i < 3; ++i) {
        int& charge = game.hero.charges[i];
        charge = std::min(charge + gains[i], fullCharge);
        ++game.hero.wornCharges[i];
    }
}

int Actions::ChargesAtStart(const Game& game) {
    return game.Rules().diceFights && !game.hard ? fullCharge : 0;
}
