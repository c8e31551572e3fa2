#include "ui/hover_panel.h"

#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "ui/input_locks.h"

COMPONENT(HoverPanel)
    .field("panel", &HoverPanel::panel)
    .field("enter", &HoverPanel::enter)
    .field("fill", &HoverPanel::fill)
    .module("PointerTarget", &HoverPanel::pointer);

void HoverPanel::Start() {
    pointer.Prepare(gameObject);
    if (panel) panel->SetActive(false);
}

void HoverPanel::Update() {
    bool entered = !pointedAt;
    pointedAt = pointer.IsOver();
    if (panel) panel->SetActive(pointedAt);
    if (!pointedAt) return;
    if (entered && enter.target) enter.Send();
    if (fill.target) fill.Send();
}

// A press on this object is not meant for the board below it.
void HoverPanel::OnMouseDown() {
    ButtonLock::HoldTapUntilRelease();
}

void HoverPanel::OnDisable() {
    pointedAt = false;
    if (panel) panel->SetActive(false);
}
