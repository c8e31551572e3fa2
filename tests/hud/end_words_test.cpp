/*
 * Deals the hero one last blow for each row of a table and compares the advice that follows with
 * the words expected. A row is a base case with a few changes: a foe of level 5, a fight begun at
 * 100 health, and 10 left before a blow of 12. The blow goes through TakeHealth, so AdviceAfter
 * works from the state that the defeat itself leaves.
 */
#include "data/state/fixed_texts.h"
#include "data/state/kinds.h"
#include "hud/end_words.h"
#include "rules/hero/hero_strength.h"

#include <gtest/gtest.h>

// The hero has level 5 and a maximum of 100.
TEST(Advice, NamesWhatCountedMost) {
    const struct {
        const char* advice;
        int cause = EndCauses::Monster;
        int levelOfFoe = 5;
        float beforeFight = 100, beforeBlow = 10, blow = 12;
        int potions = 1;
        int healthOfFoe = 9, kindOfFoe = MonsterKinds::Blob, mode = Modes::Journey;
    } cases[] = {
        {.advice = "An even fight"},
        {.advice = "It was level 9", .levelOfFoe = 9},
        {.advice = "It was level 9", .levelOfFoe = 9, .beforeFight = 80},
        {.advice = "You still had a potion. Drink before a fight", .levelOfFoe = 6, .beforeFight = 50},
        {.advice = "You were hurt already", .levelOfFoe = 6, .beforeFight = 50, .potions = 0},
        {.advice = "An even fight", .beforeFight = 50, .blow = 70}, // deadly even in full health
        {.advice = "A single blow!", .beforeBlow = 100, .blow = 120},
        {.advice = "An even fight can go wrong. Shields don't help", .kindOfFoe = MonsterKinds::Beetle},
        {.advice = "It was stronger than you", .mode = Modes::Puzzle}, // there is no luck
        {.advice = "You both fell", .levelOfFoe = 9, .healthOfFoe = 0},
        {.advice = "Breaking a wall", .cause = EndCauses::Wall, .levelOfFoe = 9},
        {.advice = "You still had a potion. Drink in time", .cause = EndCauses::Poison, .levelOfFoe = 9},
        {.advice = "Poison costs health", .cause = EndCauses::Poison, .levelOfFoe = 9, .potions = 0},
    };
    // A new Game for each row, so that no defeat or fight carries over to the next.
    for (const auto& each : cases) {
        Game game;
        game.hero.level = 5;
        game.hero.healthMax = 100;
        game.hero.health = each.beforeBlow;
        game.hero.healPotions = each.potions;
        game.mode = each.mode;
        game.foe.kind = each.kindOfFoe;
        game.foe.level = each.levelOfFoe;
        game.foe.health = each.healthOfFoe;
        // A wall or poison kills outside a fight. healthBefore decides between causes: with a foe
        // of level 9 a start at 80 still blames the level, while with level 6 a start at 50 blames
        // the missing health.
        game.fight = {.on = each.cause == EndCauses::Monster, .healthBefore = each.beforeFight};
        TakeHealth(game, static_cast<int>(each.blow), each.cause);
        // Just the beginning is compared, so a row may stop where its point is made.
        EXPECT_TRUE(AdviceAfter(game, each.beforeBlow).starts_with(each.advice))
            << each.advice << ", but: " << AdviceAfter(game, each.beforeBlow);
    }
}
