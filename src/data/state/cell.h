// The content of a cell, in the form that levels, saved boards and rewards store as text: a word and some
// numbers. During play, the hero and the monsters are kept elsewhere, and a cell holds only its Thing.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"

#include <string>
#include <string_view>

struct Thing {
    static constexpr int Nothing = -1;
    int kind = Nothing; // of ItemKinds
    int number = 0;     // which item of the catalogue, sign or talking figure
    int loose = 0;      // 1: moves to a random place at each start
    bool IsNothing() const { return kind == Nothing; }
    bool operator==(const Thing&) const = default;
};

struct Piece {
    enum What { Free, Terrain, Hero, Monster, Item };

    What what = Free;
    int kind = 0;   // of MonsterKinds, ItemKinds or Terrains
    int level = 0;  // of a monster
    int number = 0; // which item of the catalogue, sign or talking figure
    int loose = 0;  // 1: moves to a random place at each start. Persons: which person
    int world = 0, grade = 0, strength = 0, boss = 0; // only of monsters that a quest generated
    int tier = -1; // colour of a monster that grew with the hero; not part of the text

    static Piece OfHero() { return {.what = Hero}; } // the hero's position; in a new level his start
    static Piece OfTerrain(int kind) { return {.what = Terrain, .kind = kind}; }
    static Piece OfMonster(int kind, int level, int loose = 0, int world = 0, int grade = 0, int strength = 0,
                           int boss = 0) {
        return {Monster, kind, level, 0, loose, world, grade, strength, boss};
    }
    static Piece OfItem(int kind, int number = 0, int loose = 0) {
        return {.what = Item, .kind = kind, .number = number, .loose = loose};
    }
    static Piece Of(const Thing& thing) {
        return thing.IsNothing() ? Piece() : OfItem(thing.kind, thing.number, thing.loose);
    }

    bool IsFree() const { return what == Free; }
    bool IsTerrain() const { return what == Terrain; }
    bool IsHero() const { return what == Hero; }
    bool IsMonster() const { return what == Monster; }
    bool IsItem() const { return what == Item; }
    bool operator==(const Piece&) const = default;
};

// Missing or unreadable numbers become 0, an unknown piece becomes a free cell.
Piece ReadPiece(std::string_view text);

// `fields` is how many numbers to write: 4 for the puzzle and journey board, 8 for the other two
// (RuleSet::cellTextFields), 2 or 3 for rewards.
std::string TextOf(const Piece& piece, int fields = 4);
void AddText(std::string& text, const Piece& piece, int fields); // appends the piece to the text
