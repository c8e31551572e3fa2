#include "hud/cell_inspector.h"

void CellInspector::Inspect() {}
void CellInspector::ShowDetail(const std::string&) {}
void CellInspector::ShowItem(int) {}
