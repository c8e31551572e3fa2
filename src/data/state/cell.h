// What stands or lies on a cell of the board, as levels, saved boards and rewards write it: a word, and the
// piece's numbers. In play the hero and the monsters have places of their own, and a cell has but its thing.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"

#include <string>
#include <string_view>

struct Thing {
    static constexpr int Nothing = -1;
    int kind = Nothing; // of ItemKinds
    int number = 0;     // in the catalogue, among the signs or the talkers
    int loose = 0;      // 1: may lie elsewhere at each start
    bool IsNothing() const { return kind == Nothing; }
    bool operator==(const Thing&) const = default;
};

struct Piece {
    enum What { Free, Terrain, Hero, Monster, Item };

    What what = Free;
    int kind = 0;   // of MonsterKinds, ItemKinds or Terrains
    int level = 0;  // of a monster
    int number = 0; // of a thing: in the catalogue, among the signs or the talkers
    int loose = 0;  // 1: may lie elsewhere at each start. Of a person: who it is
    int world = 0, grade = 0, strength = 0, boss = 0; // of a monster that a run has rolled
    int tier = -1; // of a monster that grew with the hero: its colour as drawn. The text leaves it out

    static Piece OfHero() { return {.what = Hero}; } // where he stands; in a fresh level where he starts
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

// A missing or unreadable number is 0, an unknown piece a free cell.
Piece ReadPiece(std::string_view text);

// The puzzle and journey board write 4 fields, the other two 8 (RuleSet::cellTextFields), rewards 2 or 3.
std::string TextOf(const Piece& piece, int fields = 4);
void AddText(std::string& text, const Piece& piece, int fields); // at its end
