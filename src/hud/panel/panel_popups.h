// Shows numbers and pictures over the hero and the monster on the panel for a moment.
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
    void ShowGain(const std::string& popup, const std::string& text = ""); // text: if it is not the usual one

private:
    Ref<GameObject> Show(const std::string& prefab, const Ref<GameObject>& anchor,
                         const std::string& text = "");
    void HoldMonsterPopups();

    struct Shown {
        Ref<GameObject> popup, anchor;
        int place; // 0 at the anchor
    };

    StatusPanel& panel;
    List<Shown> shown;
    Ref<GameObject> heroPopup, monsterPopup; // each is replaced by the next
    bool monsterPopupShown = false;          // until it is false again, further damage isn't shown
};
