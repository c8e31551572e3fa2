// The kinds of monsters, one per row: names, strength, attacks, immunities and the text of the card.
#pragma once

#include "data/state/kinds.h"
#include "data/state/monster.h"

#include <string>

struct Game;

struct MonsterKind {
    const char* names[4][3]; // by world and grade; if there is only one row, it is for all worlds
    const char* words;       // for the card; # is replaced by the health it takes
    struct Weights {         // strength compared with other kinds
        int health, attack, defence;
    } strength, strengthWithDice;

    // Effects of the monster's first blow.
    bool weakens = false, poisons = false, burns = false;
    // Effects of each of its blows.
    bool drains = false; // takes health and heals itself with it
    bool goesThroughGear = false;

    bool isVenomProof = false; // can't be poisoned
    // A special boss: the other monsters are awake from the start, and nothing can affect it from a
    // distance. Its look is that of the board's own world.
    bool leads = false;

    const char* Name(int world, int grade) const;
};

const MonsterKind& KindOfMonster(int kind); // of MonsterKinds

std::string NameOf(const MonsterNature& monster);
std::string PictureOf(const MonsterNature& monster, bool hasHorns); // a sprite
bool HasHorns(const Game& game);                                    // those of the hard course
