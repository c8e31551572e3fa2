#include "rules/fight/die_faces.h"

#include "data/state/kinds.h"
#include "engine/base/random.h"

namespace {

constexpr int found = 10; // coins or skill points
constexpr int weakAnswer = -80, noAnswer = -100, kindPercent = 20;

// By the code of the first die.
struct Blow {
    int percent;
    bool weakensAnswer;
};
constexpr Blow blows[] = {{0, false},  {-80, false}, {-20, false}, {-10, false}, {0, false}, {10, false},
                          {20, false}, {50, false},  {100, false}, {-40, true},  {20, true}};

// The kinds that the second die knows, in its order.
constexpr int kinds[] = {MonsterKinds::Rat, MonsterKinds::Beetle, MonsterKinds::Snake, MonsterKinds::Leech,
                         MonsterKinds::Ghost};

void ApplyFirst(int face, int& own, int& answer) {
    own += blows[face].percent;
    if (blows[face].weakensAnswer) answer += weakAnswer;
}

// Faces that do the same for hero and monster.
void ApplySecond(int face, int& attackSteps, int& defenceSteps, bool& heals, int& answer) {
    using namespace SecondDie;
    switch (face) {
    case Fierce: ++attackSteps; break;
    case Tired: --attackSteps; break;
    case Guarded: ++defenceSteps; break;
    case Open: --defenceSteps; break;
    case Heal: heals = true; break;
    case Parry: answer += noAnswer; break;
    default: break;
    }
}

} // namespace

ThrownSides DrawSides(Game& game) {
    ThrownSides sides;
    for (int& side : sides) side = game.luck.Range(1, 7);
    return sides;
}

ThrownFaces FacesOf(const ThrownSides& sides, const DiceSet& hero, const DiceSet& monster) {
    using namespace BoardTables;
    return {DieFacesA[hero.faceRowA][sides[0] - 1], DieFacesB[hero.faceRowB][sides[1] - 1],
            DieFacesA[monster.faceRowA][sides[2] - 1], DieFacesB[monster.faceRowB][sides[3] - 1]};
}

FaceEffects EffectsOf(const ThrownFaces& faces, int monsterKind) {
    using namespace SecondDie;
    FaceEffects effects;
    FightSteps& steps = effects.steps;
    ApplyFirst(faces.heroFirst, effects.dealtPercent, effects.takenPercent);
    ApplyFirst(faces.monsterFirst, effects.takenPercent, effects.dealtPercent);
    ApplySecond(faces.heroSecond, steps.heroAttack, steps.heroDefence, effects.heroHeals,
                effects.takenPercent);
    ApplySecond(faces.monsterSecond, steps.monsterAttack, steps.monsterDefence, effects.monsterHeals,
                effects.dealtPercent);

    const int face = faces.heroSecond;
    if (face == First) effects.heroHasLastWord = true;
    if (face == Coins) effects.coins = found;
    if (face == Skill) effects.skillPoints = found;
    if (face == Spark) effects.givesEnergy = true;
    if (face > Brings) effects.action = face - Brings;
    if (face >= RatBane && face <= GhostFear && kinds[(face - RatBane) / 2] == monsterKind) {
        effects.dealtPercent += (face - RatBane) % 2 == 0 ? kindPercent : -kindPercent; // bane, then fear
    }
    return effects;
}

int DrawMonsterDice(Game& game, int tier) {
    // Of each colour but the last the seventh set is left to nobody.
    constexpr int perTier = 7, drawn[] = {6, 6, 6, 4};
    return perTier * tier + game.luck.Range(0, drawn[tier]);
}
