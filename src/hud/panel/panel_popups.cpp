#include "hud/panel/panel_popups.h"

#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "ui/scene_parts.h"

#include <algorithm>

MODULE(PanelPopups)
    .field("heroAnchor", &PanelPopups::heroAnchor)
    .field("monsterAnchor", &PanelPopups::monsterAnchor);

namespace {

constexpr float rowHeight = 32;

} // namespace

// Places the popup below those that are still shown.
Ref<GameObject> PanelPopups::Show(const std::string& prefab, const Ref<GameObject>& anchor,
                                  const std::string& text) {
    std::erase_if(shown, [](const Shown& one) { return !one.popup; });
    int row = 0;
    while (
        std::ranges::any_of(shown, [&](const Shown& one) { return one.anchor == anchor && one.row == row; }))
        ++row;
    Ref<GameObject> popup =
        panel.Place(Resources::Load<Prefab>(prefab), anchor, {0, -rowHeight * static_cast<float>(row), 0});
    shown.Add({popup, anchor, row});
    const List<Ref<KitTextLabel>> labels = popup->GetComponentsInChildren<KitTextLabel>();
    if (!text.empty()) Write(labels[0], text);
    return popup;
}

void PanelPopups::ShowHeroDamage(int value) {
    if (value == 0) return;
    DestroyNow(heroPopup);
    heroPopup = Show("hud/hero-damage-popup", heroAnchor, ToText(value));
}

void PanelPopups::ShowHeroHeal(int value) {
    Show("hud/heal-popup", heroAnchor, "+" + ToText(value));
}

void PanelPopups::ShowEnergyGain(int value) {
    Show("hud/energy-popup", heroAnchor, "+" + ToText(value));
}

void PanelPopups::ShowMonsterDamage(int value) {
    panel.monster.Refresh();
    if (monsterPopupShown || !panel.inspector.HasPreview()) return;
    DestroyNow(monsterPopup);
    monsterPopup = Show("hud/monster-damage-popup", monsterAnchor, ToText(value));
    monsterPopupShown = true;
    HoldMonsterPopups();
}

void PanelPopups::ShowMonsterHeal(int value) {
    DestroyNow(monsterPopup);
    monsterPopup = Show("hud/monster-heal-popup", monsterAnchor, "+" + ToText(value));
    HoldMonsterPopups();
}

void PanelPopups::HoldMonsterPopups() {
    panel.After(panel.hooks->rules.popupGuard, [this] { monsterPopupShown = false; });
}

void PanelPopups::ShowGain(const std::string& popup) {
    Show(popup, heroAnchor);
}
