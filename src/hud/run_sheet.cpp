#include "hud/run_sheet.h"

#include "data/prefabs/asset_catalog.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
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
    .field("worn", &RunSheet::worn);

std::string EndOfRun(const RunRecord& record) {
    if (record.finished) return "Finished the quest!";
    switch (record.endCause) {
    case EndCauses::Fire: return "Fell to the fire";
    case EndCauses::Poison: return "Fell to poison";
    case EndCauses::Spikes: return "Fell into a spike trap";
    case EndCauses::Monster: break;
    default: return "Went home";
    }
    if (record.monsterKind >= MonsterKinds::Person) return "Fell to a stranger";
    const std::string& monster =
        AssetCatalog.MonsterNames[record.monsterWorld - 1][record.monsterKind][record.monsterGrade - 1];
    return "Fell to: " + monster;
}

void RunSheet::Fill(const RunRecord& record) {
    portrait->SetSpriteAndCollection("portraits", "face-" + ToText(record.heroNumber) +
                                                      (record.figure == FigureSuffixB ? "-2" : "-1"));
    WriteWithin(250, name, record.name);
    Write(hero, record.heroClass + ", level " + ToText(record.heroLevel));
    Write(way, "Board " + ToText(record.board) + ", world " + ToText(record.world));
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
    add("Damage dealt", record.damageDealt, record.damageDealt);
    add("Damage taken", record.damageTaken, -record.damageTaken);
    Write(tallies, names);
    Write(counts, numbers);
    Write(points, worth);
    for (int i = 0; i < 3; ++i) {
        ::Show(worn[i]->gameObject, record.worn[i] != -1);
        if (record.worn[i] != -1)
            worn[i]->SetSpriteAndCollection("bag", ItemCatalogue::Items[record.worn[i]].FileName());
    }
}
