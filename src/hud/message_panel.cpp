#include "hud/message_panel.h"

void MessagePanel::Show(int) {}
void MessagePanel::Hide() {}
