/*
 * Numbers objects in the order of their creation and reports them to the index only while they are
 * enabled.
 */
#include "engine/drawing/drawn.h"

#include "engine/drawing/drawn_index.h"

namespace {
std::uint32_t made = 0;
}

Drawn::Drawn() : born(++made) {}

void Drawn::OnEnable() {
    shown = true;
    Refresh();
}

void Drawn::OnDisable() {
    shown = false;
    DrawnIndex::Get().Remove(*this);
}

void Drawn::Refresh() {
    if (shown) DrawnIndex::Get().Changed(*this);
}
