// The board as a player knows it: uncovered cells, moving monsters, and the ways to them.
#pragma once

#include "data/state/in_play.h"
#include "engine/base/containers.h"
#include "hands.h"

#include <cstdint>
#include <optional>

class KnownBoard {
public:
    enum class What : std::uint8_t {
        Unknown,
        Floor,
        Blocked,
        Wall,
        Monster,
        Thing,
        Door,
        Trap,
        Portal,
        Figure,
        Shop
    };
    struct Seen {
        What what = What::Unknown;
        int distance = -1; // steps from the hero; -1: can't be reached
        GridPoint from;    // the previous cell on the way
        bool danger = false;
        float feared = 0; // health with which a step there would have killed the hero
    };

    explicit KnownBoard(Hands& hands) : hands(hands) {}

    void Look();     // at the cells around the hero and at everything that moves
    void FindWays(); // over floor, around dangers if possible
    void ForgetDangers();
    void MarkDanger(GridPoint monster, int reach); // and the cells around it
    bool HasDangers() const { return !dangers.empty(); }

    Seen& At(GridPoint cell) { return seen[cell.x][cell.y]; }
    const Seen& At(GridPoint cell) const { return seen[cell.x][cell.y]; }
    const List<GridPoint>& Monsters() const { return monsters; } // only on boards where they move

    // Visits all cells that the hero can reach, except those where a step would kill him.
    template<class Visit> void ForEachInReach(Visit visit) const {
        for (int column = 1; column < InPlay.level.width - 1; ++column) {
            for (int row = 1; row < InPlay.level.height - 1; ++row) {
                const Seen& look = seen[column][row];
                if (look.distance > 0 && look.feared < InPlay.hero.health)
                    visit(GridPoint{column, row}, look);
            }
        }
    }
    template<class Accept> std::optional<GridPoint> Nearest(Accept accept) const {
        std::optional<GridPoint> nearest;
        ForEachInReach([&](GridPoint cell, const Seen& look) {
            if ((!nearest || look.distance < At(*nearest).distance) && accept(cell, look.what))
                nearest = cell;
        });
        return nearest;
    }

private:
    void LookAt(GridPoint cell);

    Hands& hands; // use these to read the board, because some charms open it again
    Grid<Seen, 36, 32> seen;
    List<GridPoint> monsters, dangers;
};

bool HasCovers(GridPoint cell); // true: a neighbouring cell is covered
