#include "board/energy_skills.h"

void EnergySkills::Press(int) {}
void EnergySkills::ClearCell(int, int) {}
void EnergySkills::BlastCell(int, int) {}
void EnergySkills::RemoveEffect(int) {}
void EnergySkills::Spend(int) {}
