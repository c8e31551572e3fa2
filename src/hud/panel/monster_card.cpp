#include "hud/panel/monster_card.h"

#include "engine/objects/class_table.h"
#include "ui/gauge.h"

COMPONENT(MonsterCard)
    .field("levelLabel", &MonsterCard::levelLabel)
    .field("healthLabel", &MonsterCard::healthLabel)
    .field("healthBar", &MonsterCard::healthBar)
    .field("attack", &MonsterCard::attack)
    .field("defence", &MonsterCard::defence)
    .field("badgeAnchor", &MonsterCard::badgeAnchor);
