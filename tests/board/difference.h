// Lists what has changed between two lists of facts, for tests that leave a board and come back.
#pragma once

#include "data/state/game_state.h"
#include "engine/base/text.h"

#include <set>
#include <string>

inline std::string Difference(const std::set<std::string>& before, const std::set<std::string>& after) {
    std::string text;
    for (const std::string& line : before) text += after.contains(line) ? "" : "\nwas: " + line;
    for (const std::string& line : after) text += before.contains(line) ? "" : "\nis: " + line;
    return text;
}

// All values of a board and its hero, except the view and the traces of the last action.
inline std::set<std::string> BoardFacts() {
    static const std::set<std::string> past = {"look.viewX", "look.viewY", "look.pointedAt",
                                               "progress.boardsOver"};
    std::set<std::string> facts;
    for (const std::string& line : Split(GameState.Describe(), '\n')) {
        if (!past.contains(line.substr(0, line.find(' '))) && !line.starts_with("game.foe."))
            facts.insert(line);
    }
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) {
            const GridPoint cell = {column, row};
            facts.insert(ToText(column) + "," + ToText(row) + " " + TextOf(PieceAt(cell)) +
                         (InPlay.cells.covered[cell] ? " covered" : "") +
                         (InPlay.cells.solid[cell] ? " solid" : ""));
        }
    }
    return facts;
}
