// A monster on the panel. What its kind does stands on an InfoCard of the same object.
#pragma once

#include "engine/objects/component.h"
#include "hud/panel/strength_labels.h"

class Gauge;

class MonsterCard : public Component {
public:
    // Set by scenes.
    Ref<KitTextLabel> levelLabel, healthLabel;
    Ref<Gauge> healthBar;
    StrengthLabels attack, defence;
    Ref<GameObject> badgeAnchor;
};
