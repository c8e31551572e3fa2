// What is left of a run: who it was, how far he came and what he did there. The fifteen best are kept, as
// texts.
#pragma once

#include "data/state/game.h"

#include "engine/base/containers.h"

#include <optional>
#include <string>

struct RunRecord {
    std::string heroClass, figure, name;
    int heroLevel = 1, board = 1, score = 0;
    int endCause = 0, monsterGrade = 1, monsterKind = 0, monsterWorld = 1; // of EndCauses; who beat him
    int attackItems = 0, defenceItems = 0, extraAbilities = 0;
    int world = 1;
    Array<int, 10> beaten = {}; // by monster kind
    Array<int, 3> skillsUsed = {};
    int actionsUsed = 0, damageDealt = 0, damageTaken = 0;
    int heroNumber = 0, skillTree = 0;
    int stepsOnPath = 0; // of the skill tree: 1 chosen, 2 and 3 with its skills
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
// Puts it in its place, from 1, among the others, the best first. 0: fifteen were better.
int File(const RunRecord& record, List<std::string>& records);

} // namespace RunRecords
