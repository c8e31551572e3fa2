#include "board/skill_tree.h"

void SkillTree::ChooseTree(int) {}
void SkillTree::Learn(int) {}
void SkillTree::BuyCure() {}
