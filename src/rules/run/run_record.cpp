#include "rules/run/run_record.h"

#include "data/levels/separators.h"
#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/text.h"
#include "rules/hero/hero_strength.h"

#include <algorithm>

namespace {

constexpr int fields = 48, olderFields = 39, nothing = 999, mostRecords = 15;
constexpr int pointsOfMonster[10] = {10, 20, 30, 20, 40, 50, 30, 30, 100, 100},
              pointsOfSkill[3] = {30, 50, 75};

template<class Numbers, std::size_t Count> int PointsFor(const Numbers& numbers, const int (&points)[Count]) {
    int sum = 0;
    for (std::size_t i = 0; i < Count; ++i) sum += numbers[static_cast<int>(i)] * points[i];
    return sum;
}

// Calls visit(place in the text, number) for the numbers of a record.
template<class Record, class Visit> void VisitNumbers(Record& r, Visit visit) {
    visit(2, r.heroLevel), visit(3, r.board), visit(4, r.score);
    visit(5, r.endCause), visit(6, r.monsterGrade), visit(7, r.monsterKind), visit(8, r.monsterWorld);
    visit(10, r.attackItems), visit(11, r.defenceItems), visit(12, r.extraAbilities);
    visit(19, r.world);
    for (int i = 0; i < 10; ++i) visit(21 + i, r.beaten[i]);
    for (int i = 0; i < 3; ++i) visit(31 + i, r.skillsUsed[i]);
    visit(34, r.actionsUsed), visit(35, r.damageDealt), visit(36, r.damageTaken);
    visit(37, r.heroNumber), visit(38, r.skillTree);
}

} // namespace

int RunRecord::PointsForMonsters() const {
    return PointsFor(beaten, pointsOfMonster);
}

int RunRecord::PointsForSkills() const {
    return PointsFor(skillsUsed, pointsOfSkill);
}

std::string RunRecord::ToText() const {
    std::vector<std::string> parts(fields, "0");
    parts[0] = heroClass;
    parts[1] = figure;
    parts[9] = Replaced(name, std::string(1, Separators::Kind), "");
    VisitNumbers(*this,
                 [&](int field, int value) { parts[static_cast<std::size_t>(field)] = ::ToText(value); });
    parts[20] = ::ToText(board - 1);
    parts[39] = finished ? "1" : "0";
    for (int i = 0; i < 5; ++i) parts[static_cast<std::size_t>(40 + i)] = specialLevels[i] ? "1" : "0";
    for (int i = 0; i < 3; ++i) {
        parts[static_cast<std::size_t>(13 + i)] = worn[i] == -1 ? "0" : "1";
        parts[static_cast<std::size_t>(16 + i)] = stepsOnPath > i ? "1" : "0";
        parts[static_cast<std::size_t>(45 + i)] = ::ToText(worn[i] == -1 ? nothing : worn[i]);
    }
    std::string text;
    for (const std::string& part : parts)
        text += (&part == &parts[0] ? "" : std::string(1, Separators::Kind)) + part;
    return text;
}

std::optional<RunRecord> RunRecord::Parse(const std::string& text) {
    const std::vector<std::string> parts = Split(text, Separators::Kind);
    if (parts.size() < olderFields) return {};
    bool sound = true;
    const auto number = [&](int field, int missing) {
        int value = missing;
        if (static_cast<std::size_t>(field) < parts.size())
            sound = sound && TryParseInt(parts[static_cast<std::size_t>(field)], value);
        return value;
    };
    RunRecord record;
    record.heroClass = parts[0];
    record.figure = parts[1];
    record.name = parts[9];
    VisitNumbers(record, [&](int field, int& value) { value = number(field, 0); });
    record.finished = number(39, 0) != 0;
    for (int i = 0; i < 5; ++i) record.specialLevels[i] = number(40 + i, 0) != 0;
    for (int i = 0; i < 3; ++i) {
        record.stepsOnPath += number(16 + i, 0) != 0;
        record.worn[i] = number(45 + i, nothing);
        if (record.worn[i] < 0 || record.worn[i] >= ItemCatalogue::Items.Count()) record.worn[i] = -1;
    }
    record.monsterWorld = std::clamp(record.monsterWorld, 1, 4);
    record.monsterKind = std::clamp(record.monsterKind, 0, MonsterKinds::Count - 1);
    record.monsterGrade = std::clamp(record.monsterGrade, 1, 3);
    record.heroNumber = std::clamp(record.heroNumber, 0, 4);
    if (!sound) return {};
    return record;
}

static int StepsOnPath(const Game& game) {
    if (game.hero.skillTree == 0) return 0;
    const int first = 2 * (game.hero.skillTree - 1);
    if (!game.hero.skillsTaken[first]) return 1;
    return game.hero.skillsTaken[first + 1] ? 3 : 2;
}

RunRecord RunRecords::OfThisRun(const Game& game, bool finished) {
    RunRecord record;
    record.heroClass = game.hero.ClassName();
    record.figure = game.hero.figure;
    record.name = game.hero.name;
    record.heroLevel = game.hero.level;
    record.board = game.run.place + 1;
    record.endCause = CauseOfEnd(game);
    record.monsterGrade = game.foe.grade;
    record.monsterKind = game.foe.kind;
    record.monsterWorld = game.foe.world;
    if (finished) {
        record.endCause = EndCauses::Monster; // the last boss, whom the hero has defeated
        record.monsterGrade = 3;
        record.monsterKind = MonsterKinds::Shadow;
        record.monsterWorld = 4;
    }
    record.attackItems = game.run.attackItems;
    record.defenceItems = game.run.defenceItems;
    record.extraAbilities = std::max(game.hero.energySkills - 3, 0);
    record.world = game.worldInPlay;
    for (int i = 0; i < 10; ++i) record.beaten[i] = game.run.defeated[i];
    for (int i = 0; i < 3; ++i) record.skillsUsed[i] = game.run.skillsUsed[i];
    record.actionsUsed = game.run.actionsUsed;
    record.damageDealt = game.run.damageDealt;
    record.damageTaken = game.run.damageTaken;
    record.heroNumber = game.hero.heroClass;
    record.skillTree = game.hero.skillTree;
    record.stepsOnPath = StepsOnPath(game);
    record.finished = finished;
    for (int i = 0; i < 5; ++i) record.specialLevels[i] = game.run.specialLevelsTaken[i];
    for (int i = 0; i < 3; ++i) {
        const HeldItem* thing = game.hero.bag.At(Bag::FirstWorn + i);
        record.worn[i] = thing ? thing->item : -1;
    }
    record.score = std::max(record.PointsForMonsters() + record.PointsForSkills() + 10 * record.actionsUsed +
                                record.damageDealt - record.damageTaken,
                            0);
    return record;
}

// A record goes before older ones with the same score, but never before the last one.
int RunRecords::File(const RunRecord& record, List<std::string>& records) {
    const auto scoreOf = [&](int place) {
        const auto there = RunRecord::Parse(records[place]);
        return there ? there->score : -1;
    };
    int place = records.Count();
    if (place > 0 && scoreOf(place - 1) < record.score) {
        for (place = 0; scoreOf(place) > record.score;) ++place;
    }
    if (place >= mostRecords) return 0;
    records.insert(records.begin() + place, record.ToText());
    if (records.Count() > mostRecords) records.pop_back();
    return place + 1;
}
