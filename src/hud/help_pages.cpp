#include "hud/help_pages.h"

void HelpPages::Open() {}
void HelpPages::Turn(int) {}
void HelpPages::Close() {}
