// The fight with dice. A turn has two halves: PrepareThrow before the throw of the dice, ExchangeBlows after
// it.
#pragma once

#include "data/state/game.h"
#include "rules/fight/blows.h"
#include "rules/fight/die_faces.h"
#include "rules/fight/opening_strike.h"
#include "rules/fight/victory.h"
#include "rules/hero/ailments.h"

#include <optional>

// The dice are thrown only if the hero and the monster are still alive after this.
struct BeforeThrow {
    int venom = 0;        // health that the monster loses to the hero's poison
    AilmentTurn ailments; // of the hero, who may die of them
    int regenerated = 0;  // health that the hero regained
    OpeningStrike openingStrike;
    std::optional<Victory> victory;
};
BeforeThrow PrepareThrow(Game& game);

struct DiceTurn {
    bool monsterStrikes = false; // false: it came nearer, and only the hero's dice count
    ThrownFaces faces;
    FaceEffects effects;
    DiceBlow dealt, taken;
    bool heroIsHit = false;                // false also if he defeated the monster before its blow
    int drained = 0;                       // health that a draining monster gains with its blow
    int heroHealed = 0, monsterHealed = 0; // by the dice, up to the maximum
    int energy = 0;                        // gained by the dice
    BlowEffects firstBlow;
    std::optional<Victory> victory;
};
DiceTurn ExchangeBlows(Game& game, const ThrownSides& sides);
// True if there is a throw with which the monster's blow would kill the hero. Gets a copy of the game.
bool BlowCouldKill(Game trial);
