// The arrow keys go through a list of a dialog, while nobody types.
#pragma once

// The row that is chosen after the keys of this frame; -1 is none yet.
int StepByArrows(int chosen, int rows);
