#include "rules/fight/die_faces.h"

#include "data/state/game.h"
#include "data/tables/rule_set.h"

ThrownSides DrawSides(Game& game) {
    ThrownSides sides;
    for (int& side : sides) side = game.luck.Range(1, 7);
    return sides;
}

const List<ThrownSides>& AllThrows() {
    static const List<ThrownSides> all = [] {
        List<ThrownSides> throws;
        for (int thrown = 0; thrown < 6 * 6 * 6 * 6; ++thrown)
            throws.Add({thrown % 6 + 1, thrown / 6 % 6 + 1, thrown / 36 % 6 + 1, thrown / 216 + 1});
        return throws;
    }();
    return all;
}

ThrownFaces FacesOf(const ThrownSides& sides, const DiceSet& hero, const DiceSet& monster) {
    using namespace BoardTables;
    return {DieFacesA[hero.faceRowA][sides[0] - 1], DieFacesB[hero.faceRowB][sides[1] - 1],
            DieFacesA[monster.faceRowA][sides[2] - 1], DieFacesB[monster.faceRowB][sides[3] - 1]};
}

FaceEffects EffectsOf(const ThrownFaces& faces, int monsterKind) {
    FaceEffects effects;
    for (const DieFace& face : {faces.heroFirst, faces.heroSecond}) {
        if (face.onlyOn == AnyMonster || face.onlyOn == monsterKind) effects.dealtPercent += face.blow;
        effects.takenPercent += face.answer;
        effects.steps.heroAttack += face.attackSteps;
        effects.steps.heroDefence += face.defenceSteps;
        effects.heroHeals |= face.heals;
        effects.heroHasLastWord |= face.hasLastWord;
        effects.givesEnergy |= face.givesEnergy;
        effects.coins += face.coins;
        effects.skillPoints += face.skillPoints;
        if (face.action != Actions::None) effects.action = face.action;
    }
    for (const DieFace& face : {faces.monsterFirst, faces.monsterSecond}) {
        if (face.onlyOn == AnyMonster) effects.takenPercent += face.blow;
        effects.dealtPercent += face.answer;
        effects.steps.monsterAttack += face.attackSteps;
        effects.steps.monsterDefence += face.defenceSteps;
        effects.monsterHeals |= face.heals;
    }
    return effects;
}

int DrawMonsterDice(Game& game, int tier) {
    // Each tier has 7 sets of dice. Only the first 6 are used, in the last tier 4, and in the lowest tier of
    // a quest 2.
    constexpr int perTier = 7;
    const int drawn[] = {game.Rules().weakestDice, 6, 6, 4};
    return perTier * tier + game.luck.Range(0, drawn[tier]);
}
