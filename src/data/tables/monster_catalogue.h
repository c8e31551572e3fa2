// The kinds of monsters, each in a row: its names, how strong it is, what it does to a hero, what does
// nothing to it, and what its card says of that.
#pragma once

#include "data/state/kinds.h"
#include "data/state/monster.h"

#include <string>

struct Game;

struct MonsterKind {
    const char* names[4][3];             // by world, and by grade; a single one holds for all
    const char* words;                   // # stands for what it takes
    const char* wordsWithDice = nullptr; // null: the same
    struct Weights {                     // how much more than others it has
        int health, attack, defence;
    } strength, strengthWithDice;

    // With its first blow
    bool weakens = false, poisons = false, burns = false;
    // With every blow
    bool drains = false; // and is healed by it
    bool goesThroughGear = false;

    bool isVenomProof = false; // venom does nothing to it
    // It keeps the others awake and is of the board's own world, and nothing is done to it from afar.
    bool leads = false;

    const char* Name(int world, int grade) const;
};

const MonsterKind& KindOfMonster(int kind); // of MonsterKinds

std::string NameOf(const MonsterNature& monster);
std::string PictureOf(const MonsterNature& monster, bool hasHorns); // a sprite
bool HasHorns(const Game& game);                                    // those of the hard course
