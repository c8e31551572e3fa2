#include "hud/panel/panel_popups.h"

#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "ui/fitting_text.h"

#include <algorithm>

MODULE(PanelPopups)
    .field("heroAnchor", &PanelPopups::heroAnchor)
    .field("monsterAnchor", &PanelPopups::monsterAnchor);

namespace {

constexpr float rowHeight = 32, columnWidth = 136, amountWidth = 36;

} // namespace

// Places the popup beside or below those that are still shown, so that two don't reach the bars below.
Ref<GameObject> PanelPopups::Show(const std::string& prefab, const Ref<GameObject>& anchor,
                                  const std::string& text) {
    std::erase_if(shown, [](const Shown& one) { return !one.popup; });
    int place = 0;
    while (std::ranges::any_of(shown,
                               [&](const Shown& one) { return one.anchor == anchor && one.place == place; }))
        ++place;
    Ref<GameObject> popup =
        panel.Place(Resources::Load<Prefab>(prefab), anchor,
                    {place % 2 == 0 ? 0 : -columnWidth, -rowHeight * static_cast<float>(place / 2), 0});
    shown.Add({popup, anchor, place});
    const List<Ref<KitTextLabel>> labels = popup->GetComponentsInChildren<KitTextLabel>();
    if (!text.empty()) WriteWithin(amountWidth, labels[0], text);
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

void PanelPopups::ShowGain(const std::string& popup, const std::string& text) {
    Show(popup, heroAnchor, text);
}
