// Shows the card of a monster on the panel, and updates it during a fight.
#pragma once

#include "data/state/foe.h"
#include "engine/objects/ref.h"

class MonsterCard;
class StatusPanel;

class MonsterStatus {
public:
    explicit MonsterStatus(StatusPanel& panel) : panel(panel) {}

    void Show(const Foe& foe);
    void Refresh(); // for the monster in the fight

private:
    void ShowStrength(const Foe& foe);

    StatusPanel& panel;
    Ref<MonsterCard> card;
};
