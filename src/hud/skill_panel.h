// The skill tree, paid with skill points.
#pragma once

class StatusPanel;

class SkillPanel {
public:
    explicit SkillPanel(StatusPanel& panel) : panel(panel) {}

    void Open();
    void ShowEmblem(); // of the skill bought last

private:
    StatusPanel& panel;
};
