#include "board/ailments.h"

void Ailments::Start() {}
void Ailments::TickPoison(int) {}
void Ailments::TickBurn(int) {}
void Ailments::TickAtCell(int, int, int) {}
void Ailments::TickAlongPath(int) {}
void Ailments::StartBurn() {}
void Ailments::QuenchBurn() {}
void Ailments::Regenerate() {}
