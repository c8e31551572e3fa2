// The fight with dice. A turn has two halves, with the throw between them: what happens before, and the blows
// that the faces decide.
#pragma once

#include "data/state/game.h"
#include "rules/fight/blows.h"
#include "rules/fight/die_faces.h"
#include "rules/fight/fight_formula.h"
#include "rules/fight/opening_strike.h"
#include "rules/fight/victory.h"
#include "rules/hero/ailments.h"

#include <optional>

// With the monster engaged. The dice are thrown when both still stand.
struct BeforeThrow {
    int venom = 0;        // health that his poison in its blood takes from the monster
    AilmentTurn ailments; // and his own from him; he may fall
    int regenerated = 0;  // health that comes back to him
    OpeningStrike openingStrike;
    std::optional<Victory> victory;
};
BeforeThrow PrepareThrow(Game& game);

struct DiceTurn {
    bool monsterStrikes = false; // else it came nearer, and only the hero's dice count
    ThrownFaces faces;
    FaceEffects effects;
    BlowFigures dealt, taken;
    bool heroIsHit = false;                // a fallen monster may have no answer
    int drained = 0;                       // health that the draining kind drinks with its blow
    int heroHealed = 0, monsterHealed = 0; // by their dice: what they lacked
    int energy = 0;                        // as well
    BlowEffects firstBlow;
    std::optional<Victory> victory;
};
DiceTurn ExchangeBlows(Game& game, const ThrownSides& sides);
