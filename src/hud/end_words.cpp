#include "hud/end_words.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/rule_set.h"
#include "engine/base/text.h"
#include "rules/bag/flasks.h"
#include "rules/hero/hero_strength.h"

#include <algorithm>
#include <iterator>

namespace {

struct Row {
    int cause;
    EndWords words;
};
// clang-format off
constexpr Row rows[] = { // the first one is for any other number
    {EndCauses::None,    {"Went home",               "menu",     "Every cell that you uncover heals you. Do that while you are weak."}},
    {EndCauses::Monster, {"Beaten by a stranger",    "player",   ""}},
    {EndCauses::Fire,    {"Killed by fire",          "burning",  "You burn for four turns. Water puts the fire out."}},
    {EndCauses::Poison,  {"Died of poison",          "poisoned", "Poison costs health with every step and blow. Cure it in time."}},
    {EndCauses::Spikes,  {"Killed by a trap",        "trap",     "Traps cost health. Keep enough for the next one."}},
    {EndCauses::Wall,    {"Died breaking a wall",    "wall",     "Breaking a wall costs health. Make sure you have enough first."}},
    {EndCauses::Flask,   {"Drank the wrong flask",   "flask",    "Some flasks hurt. Have more than # health to try an unknown one."}},
    {EndCauses::Rock,    {"Killed by a falling rock", "rock",    "Scrolls and strangers can bring a falling rock. It takes # health."}},
};
// clang-format on

std::string AdviceAfterFight(const Game& game, float before) {
    constexpr float worthOfLevel = 0.2f; // this share of full health is worth a level of the monster
    const Hero& hero = game.hero;
    const int above = game.foe.level - hero.level;
    if (game.foe.health <= 0) return "You both fell. So close! To win, you must still be standing.";
    const float missing = hero.healthMax - game.fight.healthBefore;
    const bool wouldStand = hero.health + missing > 0; // if he had begun the fight in full health
    if (missing > 0 && wouldStand && missing >= worthOfLevel * static_cast<float>(above) * hero.healthMax)
        return hero.healPotions > 0
                   ? "You still had a potion. Drink before a fight: during one it gives a fifth."
                   : "You were hurt already. Uncover some cells first: each one heals you.";
    if (above > 0)
        return "It was level " + ToText(game.foe.level) + ", and you were only level " + ToText(hero.level) +
               ". Beat some weaker ones first!";
    const bool shieldsHelp = !KindOfMonster(game.foe.kind).goesThroughGear;
    if (before >= hero.healthMax && shieldsHelp) return "A single blow! Shields make the next one lighter.";
    return std::string(game.Rules().diceFights ? "An even fight can go wrong. " : "It was stronger than you. ") +
           (shieldsHelp ? "Swords and shields help." : "Shields don't help against it, but swords do.");
}

} // namespace

const EndWords& WordsOfEnd(int cause) {
    const auto row = std::ranges::find(rows, cause, &Row::cause);
    return (row == std::end(rows) ? rows[0] : *row).words;
}

std::string AdviceAfter(const Game& game, float before) {
    const int cause = CauseOfEnd(game);
    if (cause == EndCauses::Monster) return AdviceAfterFight(game, before);
    const bool cameSlowly = cause == EndCauses::Poison || cause == EndCauses::Fire;
    if (cameSlowly && !game.fight.on && game.hero.healPotions > 0 && before < game.hero.healthMax)
        return "You still had a potion. Drink in time!";
    return Replaced(WordsOfEnd(cause).advice, "#", ToText(WorstLoss(game)));
}
