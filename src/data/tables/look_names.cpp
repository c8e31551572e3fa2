#include "data/tables/look_names.h"

#include "data/state/game.h"
#include "data/tables/monster_catalogue.h"
#include "engine/base/text.h"

static constexpr const char* townsfolk[6] = {"Hooded One", "Old Hermit", "Merchant",
                                             "Guard",      "Healer",     "Child"};

static std::unordered_map<std::string, std::string> Names() {
    std::unordered_map<std::string, std::string> names;
    for (int i = 0; i < 6; ++i) names["npc" + ToText(i + 1)] = townsfolk[i];
    for (int heroClass = 0; heroClass < 5; ++heroClass) {
        for (const char* figure : {"1", "1b", "2", "2b"}) {
            names["hero" + ToText(heroClass + 1) + figure] = HeroClassNames[heroClass];
        }
    }
    names["end191"] = KindOfMonster(MonsterKinds::Shadow).Name(1, 1);
    for (int world = 1; world <= 4; ++world) {
        const std::string look = "mon" + ToText(world);
        for (int kind = 0; kind < MonsterKinds::Hoard; ++kind) {
            for (int grade = 1; grade <= 3; ++grade)
                names[look + ToText(kind) + ToText(grade)] = KindOfMonster(kind).Name(world, grade);
        }
        names[look + "60"] = KindOfMonster(MonsterKinds::Hoard).Name(world, 1);
        names[look + "67"] = KindOfMonster(MonsterKinds::WallFace).Name(world, 1);
        names[look + "81"] = KindOfMonster(MonsterKinds::Giant).Name(world, 1);
    }
    return names;
}

const std::unordered_map<std::string, std::string>& LookNames() {
    static const std::unordered_map<std::string, std::string> names = Names();
    return names;
}

const std::string& NameOfLook(const std::string& look) {
    const auto found = LookNames().find(look);
    return found != LookNames().end() ? found->second : LookNames().at("npc1");
}
