// What a player knows of the board: what he has uncovered, who moves there, and how he gets to it.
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
        int distance = -1; // steps from the hero, -1 out of reach
        GridPoint from;    // the cell before on the way
        bool danger = false;
        float feared = 0; // the health with which it would have been his end to go there
    };

    explicit KnownBoard(Hands& hands) : hands(hands) {}

    void Look();     // around the hero, and at all that moves
    void FindWays(); // over the floor, and round the dangers if he can
    void ForgetDangers();
    void MarkDanger(GridPoint monster, int reach); // the cells around it
    bool HasDangers() const { return !dangers.empty(); }

    Seen& At(GridPoint cell) { return seen[cell.x][cell.y]; }
    const Seen& At(GridPoint cell) const { return seen[cell.x][cell.y]; }
    const List<GridPoint>& Monsters() const { return monsters; } // of boards where they move

    // Those that he can go to and dares to.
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

    Hands& hands; // the board that they hold: some charms open it anew
    Grid<Seen, 36, 32> seen;
    List<GridPoint> monsters, dangers;
};

bool HasCovers(GridPoint cell); // around it
