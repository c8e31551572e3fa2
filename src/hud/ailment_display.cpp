#include "hud/ailment_display.h"

void AilmentDisplay::ShowWeakened() {}
void AilmentDisplay::ShowPoisoned() {}
void AilmentDisplay::HidePoisoned() {}
