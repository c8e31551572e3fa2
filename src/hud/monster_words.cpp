#include "hud/monster_words.h"

#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"
#include "rules/fight/foe_strength.h"
#include "rules/hero/ailments.h"
#include "rules/monsters/monster_states.h"

// People are asleep until they are woken; on some boards they are awake from the start.
static bool IsWokenPerson(const Game& game, const Foe& foe) {
    const Monster* monster = game.MonsterAt(foe.cell);
    return foe.kind == MonsterKinds::Person && game.Rules().monstersMove && monster &&
           monster->state != MonsterStates::Idle;
}

// Health that its poison would cost the hero with each turn, besides any poison that he has already.
static int PoisonBy(const Game& game, const Foe& foe) {
    Game trial = game;
    PoisonHero(trial, PoisonOf(game, foe));
    return PoisonDose(trial) - PoisonDose(game);
}

std::string WordsAbout(const Game& game, const Foe& foe) {
    if (IsWokenPerson(game, foe)) return "Awake, and comes for you";
    const MonsterKind& kind = KindOfMonster(foe.kind);
    if (kind.weakens && !kind.poisons && game.hero.wardsOffWeakening)
        return "You are warded: its blow won't weaken you";
    if (kind.poisons && !kind.weakens && game.hero.wardsOffPoison)
        return "You are warded: its blow won't poison you";
    const int number = kind.drains    ? HealthDrainedBy(game, foe)
                       : kind.poisons ? PoisonBy(game, foe)
                                      : BurnLoss(game, false);
    if (kind.poisons && number == 0) return "Its poison can't harm you"; // he has learned to stomach it
    const bool adds = kind.poisons && PoisonDose(game) > 0;
    return Replaced(kind.words, "#", ToText(number) + (adds ? " more" : ""));
}
