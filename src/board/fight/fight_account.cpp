#include "board/fight/fight_account.h"

#include "engine/base/maths.h"
#include "engine/base/text.h"

void FightAccount::Open(const FightBegun& begun) {
    *this = {};
    heroHealth = CeilToInt(begun.heroHealth);
    monsterHealth = begun.foe.health;
    monsterBegan = begun.monsterBegan;
}

void FightAccount::Begin(const Game& game) {
    *this = {};
    heroHealth = CeilToInt(game.hero.health);
    monsterHealth = game.foe.health;
}

void FightAccount::Count(const BeforeThrow& turn) {
    ailments += turn.ailments;
    regenerated += turn.regenerated;
    venom += turn.venom;
    firstStrike += turn.openingStrike.damage;
    Count(turn.victory);
}

void FightAccount::Count(const SkillBlow& blow) {
    strike += blow.damage;
    Count(blow.victory);
}

void FightAccount::Count(const ActionBlow& blow) {
    extraBlow += blow.damage;
    Count(blow.victory);
}

void FightAccount::Count(const std::optional<Victory>& victory) {
    if (victory) healed += victory->healed;
}

int FightAccount::HeroChange(const Game& game) const {
    return CeilToInt(game.hero.health) - heroHealth;
}

int FightAccount::MonsterChange(const Game& game) const {
    return game.foe.health - monsterHealth;
}

std::string FightAccount::Words() const {
    std::string text = monsterBegan ? "It attacks you! " : "";
    if (ailments.loss > 0) {
        const int byPoison = ailments.loss - ailments.byFire;
        text += std::string(ailments.byFire == 0 ? "The poison"
                            : byPoison == 0      ? "The fire"
                                                 : "Poison and fire") +
                " took " + ToText(ailments.loss) + " of your health. ";
    }
    if (regenerated > 0) text += "Regrow heals " + ToText(regenerated) + ". ";
    std::string blows; // "Your venom did 3 damage, first strike 20, Strike 9. "
    const auto tell = [&](const char* what, int damage) {
        if (damage == 0) return;
        blows += blows.empty() ? std::string("Your ") + what + " did " + ToText(damage) + " damage"
                               : std::string(", ") + what + " " + ToText(damage);
    };
    tell("venom", venom);
    tell("first strike", firstStrike);
    tell("Strike", strike);
    tell("extra blow", extraBlow);
    if (!blows.empty()) text += blows + ". ";
    if (healed > 0) text += "Your victory heals you for " + ToText(healed) + ". ";
    return text;
}
