#include "editor/piece_pictures.h"

#include "data/state/in_play.h"
#include "data/tables/asset_names.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/thing_catalogue.h"

std::string MonsterPicture(int kind, int level) {
    return PictureOf({.kind = kind, .world = InPlay.world, .grade = GradeOfLevel(level)}, false);
}

std::string ItemPicture(int kind) {
    return "items/" + NameOfThing(kind);
}

Ref<Prefab> CardOfItem(int kind) {
    return Resources::Load<Prefab>("editor/" + NameOfThing(kind) + "-preview");
}
