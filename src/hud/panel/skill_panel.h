// The skill tree, paid with skill points.
#pragma once

#include "engine/objects/ref.h"

class GameObject;
class StatusPanel;

class SkillPanel {
public:
    explicit SkillPanel(StatusPanel& panel) : panel(panel) {}

    Ref<GameObject> emblemAnchor; // set by scenes

    void Open();       // the choice of a tree, or the page of the chosen one
    void ShowEmblem(); // of the skill bought last

private:
    StatusPanel& panel;
    Ref<GameObject> emblem;
};
