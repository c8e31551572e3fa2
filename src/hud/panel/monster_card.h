// The card of a monster on the panel. An InfoCard on the same object says what its kind does.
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
