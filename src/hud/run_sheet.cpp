#include "hud/run_sheet.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/asset_names.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/monster_catalogue.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/end_words.h"
#include "ui/fitting_text.h"
#include "ui/scene_parts.h"

#include <numeric>

COMPONENT(RunSheet)
    .field("portrait", &RunSheet::portrait)
    .field("name", &RunSheet::name)
    .field("hero", &RunSheet::hero)
    .field("way", &RunSheet::way)
    .field("end", &RunSheet::end)
    .field("score", &RunSheet::score)
    .field("tallies", &RunSheet::tallies)
    .field("counts", &RunSheet::counts)
    .field("points", &RunSheet::points)
    .field("finds", &RunSheet::finds)
    .field("advice", &RunSheet::advice)
    .field("monsters", &RunSheet::monsters)
    .field("skills", &RunSheet::skills)
    .field("worn", &RunSheet::worn)
    .field("learned", &RunSheet::learned);

// The last board of a world leads to the next one.
std::string WayOfRun(const RunRecord& record) {
    const int world = record.world;
    const bool last = world >= 1 && world <= 5 && record.specialLevels[world - 1];
    return "Board " + ToText(record.board) +
           (record.finished && world == 5 ? ", through all worlds"
            : last                        ? ", the last of world " + ToText(world)
                                          : ", world " + ToText(world));
}

std::string EndOfRun(const RunRecord& record) {
    if (record.finished) return "Finished the quest!";
    if (record.endCause != EndCauses::Monster || record.monsterKind == MonsterKinds::Person)
        return WordsOfEnd(record.endCause).words;
    return std::string("Beaten by: ") +
           KindOfMonster(record.monsterKind).Name(record.monsterWorld, record.monsterGrade);
}

Color ColorOfEnd(const RunRecord& record) {
    constexpr Color red = {1, 0.5f, 0.53f, 1};
    return record.finished ? red : Color::White;
}

void RunSheet::Fill(const RunRecord& record, const std::string& words) {
    portrait->SetSpriteAndCollection("portraits", FaceOf(record.heroNumber, record.figure));
    WriteWithin(228, name, record.name);
    Write(hero, record.heroClass + ", level " + ToText(record.heroLevel));
    Write(way, WayOfRun(record));
    end->SetColor(ColorOfEnd(record));
    Write(end, EndOfRun(record));
    Write(score, ToText(record.score));

    std::string names, numbers, worth;
    const auto add = [&](const char* what, int count, int value) {
        names += std::string(what) + "\n";
        numbers += ToText(count) + "\n";
        worth += ToText(value) + "\n";
    };
    add("Monsters beaten", std::accumulate(record.beaten.begin(), record.beaten.end(), 0),
        record.PointsForMonsters());
    add("Skills used", std::accumulate(record.skillsUsed.begin(), record.skillsUsed.end(), 0),
        record.PointsForSkills());
    add("Actions used", record.actionsUsed, 10 * record.actionsUsed);
    // Poison, fire, actions, flasks and scrolls don't count.
    add("Dealt by blows", record.damageDealt, record.damageDealt);
    add("Taken by blows, traps, walls", record.damageTaken, -record.damageTaken);
    Write(tallies, names);
    Write(counts, numbers);
    Write(points, worth);
    Write(finds, "Found: swords " + ToText(record.attackItems) + ", shields " + ToText(record.defenceItems) +
                     ", extra books " + ToText(record.extraAbilities));
    WriteWithin(552, advice, words);
    FillPictures(record);
}

static void WriteCount(const Ref<KitTextLabel>& label, int count) {
    constexpr Color dim = {1, 1, 1, 0.6f};
    label->SetColor(count > 0 ? Color::White : dim);
    Write(label, ToText(count));
}

void RunSheet::FillPictures(const RunRecord& record) {
    using namespace MonsterKinds;
    for (int i = 0; i < monsters.Count(); ++i) {
        const int kind = i <= Hoard ? i : i + 1;
        WriteCount(monsters[i], record.beaten[kind] + (kind == Hoard ? record.beaten[WallFace] : 0));
    }
    for (int i = 0; i < 3; ++i) WriteCount(skills[i], record.skillsUsed[i]);
    for (int i = 0; i < 3; ++i) {
        ::Show(worn[i]->gameObject, record.worn[i] != -1);
        if (record.worn[i] != -1)
            worn[i]->SetSpriteAndCollection("bag", ItemCatalogue::Items[record.worn[i]].Picture());
    }
    ShowLearned(record);
}

void RunSheet::ShowLearned(const RunRecord& record) {
    constexpr float rowHeight = 32;
    for (const Ref<GameObject>& sign : learnedSigns) DestroyNow(sign);
    learnedSigns.clear();
    const std::string path = "run-skills/" + std::string(HeroClassNames[record.heroNumber]) +
                             (record.skillTree == 1 ? "-a" : "-b");
    for (int step = 0; step < record.stepsOnPath; ++step) {
        const auto prefab = Resources::Load<Prefab>(path + (step == 0 ? "" : ToText(step)));
        learnedSigns.Add(Instantiate(prefab));
        learnedSigns.back()->transform.SetParent(learned);
        learnedSigns.back()->transform.SetLocalPosition({0, -rowHeight * static_cast<float>(step), 0});
    }
}
