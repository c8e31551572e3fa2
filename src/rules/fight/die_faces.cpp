#include "rules/fight/die_faces.h"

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
    FaceEffects effects;
    const auto add = [](const DieFace& face, int foe, int& ownPercent, int& answerPercent) {
        if (face.onlyOn == AnyMonster || face.onlyOn == foe) ownPercent += face.blow;
        answerPercent += face.answer;
    };
    for (const DieFace& face : {faces.heroFirst, faces.heroSecond})
        add(face, monsterKind, effects.dealtPercent, effects.takenPercent);
    for (const DieFace& face : {faces.monsterFirst, faces.monsterSecond})
        add(face, AnyMonster, effects.takenPercent, effects.dealtPercent);
    const DieFace &own = faces.heroSecond, &other = faces.monsterSecond;
    effects.steps = {own.attackSteps, own.defenceSteps, other.attackSteps, other.defenceSteps};
    effects.heroHasLastWord = own.hasLastWord;
    effects.heroHeals = own.heals;
    effects.monsterHeals = other.heals;
    effects.givesEnergy = own.givesEnergy;
    effects.coins = own.coins;
    effects.skillPoints = own.skillPoints;
    effects.action = own.action;
    return effects;
}

int DrawMonsterDice(Game& game, int tier) {
    // Of each colour but the last the seventh set is left to nobody.
    constexpr int perTier = 7, drawn[] = {6, 6, 6, 4};
    return perTier * tier + game.luck.Range(0, drawn[tier]);
}
