#include "rules/actions/actions.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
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

struct WornPlace {
    int Hero::*action;
    int Hero::*charge;
};
constexpr WornPlace worn[3] = {{&Hero::wornActionA, &Hero::wornChargeA},
                               {&Hero::wornActionB, &Hero::wornChargeB},
                               {&Hero::wornActionC, &Hero::wornChargeC}};

bool IsAbility(int place) {
    return place >= FirstAbility && place <= LastAbility;
}
bool IsWorn(int place) {
    return place >= FirstWorn && place <= LastWorn;
}

bool WorksInFight(int action) {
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
    case GhostStrike: return InPlay.foe.Kind == MonsterKinds::Cursing;
    default: return false;
    }
}

// He may have a skill ready meanwhile: these want neither target nor fight, or have it already.
bool LeavesSkillsReady(int action) {
    switch (action) {
    case Reach:
    case SeeMonsters:
    case Regrow:
    case SeeHidden:
    case SeeItems: return true;
    case Strike30:
    case GhostStrike:
    case Strike40:
    case Swap: return InPlay.fight.On;
    default: return false;
    }
}

// What an earlier use gave him still waits, or lasts.
bool StillHolds(int action) {
    switch (action) {
    case WardWeak: return InPlay.hero.wardsOffWeakening;
    case WardPoison: return InPlay.hero.wardsOffPoison;
    case Reach: return InPlay.hero.reachesFarther;
    case Regrow: return InPlay.hero.regenerates;
    case GhostStrike: return !InPlay.fight.On && InPlay.hero.ghostStrikeReady;
    case Cloak: return InPlay.hero.unseen;
    default: return false;
    }
}

} // namespace

int Actions::At(int place) {
    if (place == Slot) return InPlay.hero.action;
    if (IsAbility(place)) return AbilityOf(InPlay.hero.heroClass, place);
    if (!IsWorn(place)) return None;
    const int action = InPlay.hero.*worn[place - FirstWorn].action;
    return action == -1 ? None : action;
}

int Actions::AbilityOf(int heroClass, int place) {
    return abilities[heroClass][place - FirstAbility];
}

int Actions::ChargeOf(int place) {
    if (IsAbility(place)) return InPlay.hero.charges[place - FirstAbility];
    if (!IsWorn(place)) return fullCharge;
    return std::min(InPlay.hero.*worn[place - FirstWorn].charge, victoriesToRest) * fullCharge /
           victoriesToRest;
}

bool Actions::IsCharged(int place) {
    return At(place) != None && ChargeOf(place) >= fullCharge;
}

int Actions::Armed() {
    return At(InPlay.hero.armedPlace);
}

bool Actions::IsUsable(int action) {
    const bool skillReady = InPlay.hero.breakArmed || InPlay.hero.strikeArmed;
    if (InPlay.hero.armedPlace != Nowhere || (skillReady && !LeavesSkillsReady(action))) return false;
    return action != None && !StillHolds(action) && (!InPlay.fight.On || WorksInFight(action));
}

bool Actions::NeedsTarget(int action) {
    switch (action) {
    case Jump: return true;
    case Shove:
    case Leap: // in a fight it is the monster there
    case Break:
    case Calm:
    case Push:
    case Mask:
    case Torch: return !InPlay.fight.On;
    default: return false;
    }
}

bool Actions::AimsAtGround(int action) {
    return action == Torch || action == Jump;
}

bool Actions::NeedsFight(int action) {
    return !InPlay.fight.On && (action == Strike30 || action == Strike40 || action == Swap);
}

void Actions::Give(int action) {
    if (InPlay.hero.armedPlace == Slot) InPlay.hero.armedPlace = Nowhere;
    InPlay.hero.action = action;
}

bool Actions::MakeReady(int action) {
    switch (action) {
    case WardWeak: return InPlay.hero.wardsOffWeakening = true;
    case WardPoison: return InPlay.hero.wardsOffPoison = true;
    case Reach: return InPlay.hero.reachesFarther = true;
    case Regrow: InPlay.hero.regenerationTurns = 4; return InPlay.hero.regenerates = true;
    case GhostStrike: return !InPlay.fight.On && (InPlay.hero.ghostStrikeReady = true);
    default: return false;
    }
}

// A fifth of what they would take at the opening.
int Actions::DamageInFight(int action) {
    const int percent = action == Strike30 ? 30 : action == GhostStrike ? 50 : 40;
    const int opening = PercentUp(static_cast<float>(InPlay.foe.HealthMax), percent);
    return PercentUp(static_cast<float>(opening), 20);
}

void Actions::Spend(int place) {
    if (place == Slot) InPlay.hero.action = None;
    if (IsAbility(place)) InPlay.hero.charges[place - FirstAbility] = 0;
    if (IsWorn(place)) InPlay.hero.*worn[place - FirstWorn].charge = 0;
    if (InPlay.hero.armedPlace == place) InPlay.hero.armedPlace = Nowhere;
}

void Actions::ChargeByVictory() {
    const int* gains = InPlay.hard ? chargesInHardCourse : chargesByVictory;
    for (int i = 0; i < 3; ++i) {
        int& charge = InPlay.hero.charges[i];
        charge = std::min(charge + gains[i], fullCharge);
        ++(InPlay.hero.*worn[i].charge);
    }
}

int Actions::ChargesAtStart(const RuleSet& rules) {
    return rules.DiceFights && !InPlay.hard ? fullCharge : 0;
}
