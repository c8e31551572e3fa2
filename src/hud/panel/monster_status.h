// A monster on the panel: its card, and what changes on it in a fight.
#pragma once

#include "data/state/foe.h"
#include "engine/objects/ref.h"

class MonsterCard;
class StatusPanel;

class MonsterStatus {
public:
    explicit MonsterStatus(StatusPanel& panel) : panel(panel) {}

    void Show(const Foe& foe);
    void Refresh(); // the one in the fight

private:
    void ShowStrength(const Foe& foe);

    StatusPanel& panel;
    Ref<MonsterCard> card;
};
