// Draws the hero's values beside the board. It computes nothing.
#pragma once

#include <string>

#include "engine/base/containers.h"
#include "hud/panel/strength_labels.h"
#include "rules/hero/purse.h"

class GameObject;
class Gauge;
class KitSprite;
class StatusPanel;

class HeroStatus {
public:
    explicit HeroStatus(StatusPanel& panel) : panel(panel) {}

    // Set by scenes.
    Ref<KitTextLabel> nameLabel, levelLabel, classLabel;
    Ref<KitTextLabel> healthLabel, energyLabel, experienceLabel, coinsLabel, skillPointsLabel;
    Ref<GameObject> poisonAttackPanel; // shown while the hero's blows poison
    Ref<KitTextLabel> poisonAttackLabel;
    Ref<Gauge> healthBar, energyBar, experienceBar;
    StrengthLabels attack, defence;
    Array<Ref<GameObject>, 3> keyMarkers;
    Array<Ref<KitSprite>, 3> keyCounts; // from two keys on

    std::string ShownName() const;
    void InitLabels(); // what does not change on a board
    void Refresh();    // everything that changes
    void RefreshHealth();
    void RefreshLevel();
    void RefreshKey(int colour); // 0 to 2

    // For a hero who can't pay. Shakes the number that is too low, and shows a notice.
    enum class Means { Coins, SkillPoints, Energy };
    void ShowLackOf(Means means);
    // Call it with the result of a sale. False: it failed, and a notice says why. `whyNot` is the text for an
    // offer that isn't available.
    bool Accept(Sale sale, Currency currency, const std::string& whyNot = "");

private:
    void RefreshEnergy();
    void RefreshExperience();

    StatusPanel& panel;
};
