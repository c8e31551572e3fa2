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
    int GameStateData::*action;
    int GameStateData::*charge;
};
constexpr WornPlace worn[3] = {{&GameStateData::WornActionA, &GameStateData::WornActionChargeA},
                               {&GameStateData::WornActionB, &GameStateData::WornActionChargeB},
                               {&GameStateData::WornActionC, &GameStateData::WornActionChargeC}};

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
    case GhostStrike: return GameState.Foe.Kind == MonsterKinds::Cursing;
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
    case Swap: return GameState.Fight.On;
    default: return false;
    }
}

// What an earlier use gave him still waits, or lasts.
bool StillHolds(int action) {
    switch (action) {
    case WardWeak: return GameState.WeakenGuardReady;
    case WardPoison: return GameState.PoisonGuardReady;
    case Reach: return GameState.ReachActionArmed;
    case Regrow: return GameState.RegenerationOn;
    case GhostStrike: return !GameState.Fight.On && GameState.OpeningStrikeKind5Ready;
    case Cloak: return GameState.HeroUnseen;
    default: return false;
    }
}

} // namespace

int Actions::At(int place) {
    if (place == Slot) return GameState.ActionCode;
    if (IsAbility(place)) return AbilityOf(GameState.HeroClass, place);
    if (!IsWorn(place)) return None;
    const int action = GameState.*worn[place - FirstWorn].action;
    return action == -1 ? None : action;
}

int Actions::AbilityOf(int heroClass, int place) {
    return abilities[heroClass][place - FirstAbility];
}

int Actions::ChargeOf(int place) {
    if (IsAbility(place)) return GameState.SkillCharges[place - FirstAbility];
    if (!IsWorn(place)) return fullCharge;
    return std::min(GameState.*worn[place - FirstWorn].charge, victoriesToRest) * fullCharge /
           victoriesToRest;
}

bool Actions::IsCharged(int place) {
    return At(place) != None && ChargeOf(place) >= fullCharge;
}

int Actions::Armed() {
    return At(GameState.ArmedPlace);
}

bool Actions::IsUsable(int action) {
    const bool skillReady = GameState.BreakAbilityArmed || GameState.OneShotArmed;
    if (GameState.ArmedPlace != Nowhere || (skillReady && !LeavesSkillsReady(action))) return false;
    return action != None && !StillHolds(action) && (!GameState.Fight.On || WorksInFight(action));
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
    case Torch: return !GameState.Fight.On;
    default: return false;
    }
}

bool Actions::AimsAtGround(int action) {
    return action == Torch || action == Jump;
}

bool Actions::NeedsFight(int action) {
    return !GameState.Fight.On && (action == Strike30 || action == Strike40 || action == Swap);
}

void Actions::Give(int action) {
    if (GameState.ArmedPlace == Slot) GameState.ArmedPlace = Nowhere;
    GameState.ActionCode = action;
}

bool Actions::MakeReady(int action) {
    switch (action) {
    case WardWeak: return GameState.WeakenGuardReady = true;
    case WardPoison: return GameState.PoisonGuardReady = true;
    case Reach: return GameState.ReachActionArmed = true;
    case Regrow: GameState.RegenerationTurns = 4; return GameState.RegenerationOn = true;
    case GhostStrike: return !GameState.Fight.On && (GameState.OpeningStrikeKind5Ready = true);
    default: return false;
    }
}

// A fifth of what they would take at the opening.
int Actions::DamageInFight(int action) {
    const int percent = action == Strike30 ? 30 : action == GhostStrike ? 50 : 40;
    const int opening = PercentUp(static_cast<float>(GameState.Foe.HealthMax), percent);
    return PercentUp(static_cast<float>(opening), 20);
}

void Actions::Spend(int place) {
    if (place == Slot) GameState.ActionCode = None;
    if (IsAbility(place)) GameState.SkillCharges[place - FirstAbility] = 0;
    if (IsWorn(place)) GameState.*worn[place - FirstWorn].charge = 0;
    if (GameState.ArmedPlace == place) GameState.ArmedPlace = Nowhere;
}

void Actions::ChargeByVictory() {
    const int* gains = GameState.HardModeOn ? chargesInHardCourse : chargesByVictory;
    for (int i = 0; i < 3; ++i) {
        int& charge = GameState.SkillCharges[i];
        charge = std::min(charge + gains[i], fullCharge);
        ++(GameState.*worn[i].charge);
    }
}

int Actions::ChargesAtStart(const RuleSet& rules) {
    return rules.DiceFights && !GameState.HardModeOn ? fullCharge : 0;
}
