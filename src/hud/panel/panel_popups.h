// Short-lived numbers and pictures over hero and monster on the panel. They go by themselves.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

#include <string>

class GameObject;
class StatusPanel;

class PanelPopups {
public:
    explicit PanelPopups(StatusPanel& panel) : panel(panel) {}

    // Set by scenes.
    Ref<GameObject> heroAnchor, monsterAnchor;

    void ShowHeroDamage(int value);
    void ShowHeroHeal(int value);
    void ShowEnergyGain(int value);
    void ShowMonsterDamage(int value);
    void ShowMonsterHeal(int value);
    void ShowGain(const std::string& popup); // over the hero

private:
    Ref<GameObject> Show(const std::string& prefab, const Ref<GameObject>& anchor,
                         const std::string& text = "");
    void HoldMonsterPopups();

    struct Shown {
        Ref<GameObject> popup, anchor;
        int row; // from above
    };

    StatusPanel& panel;
    List<Shown> shown;
    Ref<GameObject> heroPopup, monsterPopup; // each gives way to the next
    bool monsterPopupShown = false;          // the next damage waits
};
