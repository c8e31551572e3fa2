#include "hud/skill_panel.h"

void SkillPanel::Open() {}
void SkillPanel::ShowEmblem() {}
