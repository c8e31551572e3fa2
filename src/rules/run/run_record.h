// The record of a run: the hero, how far he came and what he did. The best fifteen are stored, as texts.
#pragma once

#include "data/state/game.h"

#include "engine/base/containers.h"

#include <optional>
#include <string>

struct RunRecord {
    std::string heroClass, figure, name;
    int heroLevel = 1, board = 1, score = 0;
    // How the run ended, of EndCauses, and the monster that defeated the hero.
    int endCause = 0, monsterGrade = 1, monsterKind = 0, monsterWorld = 1;
    int attackItems = 0, defenceItems = 0, extraAbilities = 0;
    int world = 1;
    Array<int, 10> beaten = {}; // by monster kind
    Array<int, 3> skillsUsed = {};
    int actionsUsed = 0, damageDealt = 0, damageTaken = 0;
    int heroNumber = 0, skillTree = 0;
    int stepsOnPath = 0; // 1: a skill tree was chosen; 2 and 3: with its skills
    bool finished = false;
    Array<bool, 5> specialLevels = {};
    Array<int, 3> worn = {-1, -1, -1};

    std::string ToText() const;
    static std::optional<RunRecord> Parse(const std::string& text);

    int PointsForMonsters() const;
    int PointsForSkills() const;
};

namespace RunRecords {

RunRecord OfThisRun(const Game& game, bool finished);
// Inserts a record by its score, the best first. Returns its place from 1. 0: fifteen others were better.
int File(const RunRecord& record, List<std::string>& records);

} // namespace RunRecords
