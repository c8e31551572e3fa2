// Adds up what the present press has done in a fight: how much health both have lost or regained, and by
// what. The blows after a throw of the dice have their own words in FightView.
#pragma once

#include "data/state/game.h"
#include "rules/hero/ailments.h"
#include "rules/turn/turn_events.h"

#include <string>

class FightAccount {
public:
    void Open(const FightBegun& begun);
    void Begin(const Game& game); // call it before each press

    void Count(const BeforeThrow& turn);
    void Count(const SkillBlow& blow);
    void Count(const ActionBlow& blow);
    void Count(const std::optional<Victory>& victory);

    int HeroChange(const Game& game) const; // negative: lost
    int MonsterChange(const Game& game) const;
    std::string Words() const; // sentences that end with a space, or nothing

private:
    int heroHealth = 0, monsterHealth = 0; // before the press
    bool monsterBegan = false;
    AilmentTurn ailments;
    int regenerated = 0;                                       // health that the hero regained
    int venom = 0, firstStrike = 0, strike = 0, extraBlow = 0; // damage to the monster
    int healed = 0;                                            // by the victory
};
