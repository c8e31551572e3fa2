// The monster of the fight, or the one that the player points at: its values and its card.
#pragma once

#include "data/state/grid_point.h"
#include "data/state/records.h"
#include "engine/objects/ref.h"

class MonsterCard;
class StatusPanel;
struct RuleSet;

struct MonsterStrength {
    int health, attack, defence;
};
// By its level: within the world where the tables count, absolute where the formula does.
MonsterStrength StrengthOfMonster(const RuleSet& rules, int kind, int level, int grade);

class MonsterStatus {
public:
    explicit MonsterStatus(StatusPanel& panel) : panel(panel) {}

    bool engaged = false; // in a fight: nothing else is inspected, and potions give less

    void Engage(GridPoint cell); // nothing happens without a monster there
    void Inspect(GridPoint cell);
    void Refresh();

private:
    bool Measure(GridPoint cell);
    void CountSteps(bool boss, bool boosted);
    void Show();

    StatusPanel& panel;
    const MonsterEntry* entry = nullptr; // on boards that keep a list
    int tier = 1, variant = 0;
    Ref<MonsterCard> card;
};
