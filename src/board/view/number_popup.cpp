#include "board/view/number_popup.h"

#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/level_data.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

namespace {

NumberPopup::Style HeroStyle(int value) {
    return value < 0 ? NumberPopup::Style{PopupSlots::LossNumber, "minus-"}
                     : NumberPopup::Style{PopupSlots::GainNumber, "plus-"};
}

} // namespace

void NumberPopup::ShowIcon(const Ref<GameObject>& target, int slot) {
    Ref<GameObject> icon = Instantiate(LevelData.HeroPrefabs[slot]);
    icon->transform.SetParent(target);
    icon->transform.SetLocalPosition({0, 0, -5});
}

Ref<GameObject> NumberPopup::Show(const Ref<GameObject>& target, int value, const Style& style) {
    if (!target) return nullptr;
    const Vector3 place = target->transform.Position();
    Ref<GameObject> popup =
        Instantiate(AssetCatalog.PopupPrefabs[style.slot], {place.x - 8, place.y + style.above, -10});
    DigitSprites::ShowOnPopup(popup, value, style.pictures);
    if (style.iconSlot != 0) ShowIcon(target, style.iconSlot);
    return popup;
}

void NumberPopup::ShowHeroChange(int value, int icon) {
    Style style = HeroStyle(value);
    if (icon != NoIcon) style.iconSlot = HeroSlots::BumpIcon + icon;
    Show(board.mover.heroFigure, value, style);
}

void NumberPopup::ShowHeroChangeLow(int value) {
    Style style = HeroStyle(value);
    style.above = -16;
    Show(board.mover.heroFigure, value, style);
}

void NumberPopup::ShowHeroRestore(int value, Restored what) {
    if (what == Restored::Health) return ShowHeroChange(value);
    Show(board.mover.heroFigure, value, {PopupSlots::EnergyNumber, "energy-"});
}

void NumberPopup::ShowVictoryHeal(int value) {
    if (!victoryHeal) victoryHeal = Show(board.mover.heroFigure, value, {PopupSlots::HealNumber, "amount-"});
}

void NumberPopup::ShowMonsterDamage(int value) {
    Show(board.fight.monsterObject, value,
         {PopupSlots::MonsterNumber, "amount-", 16, HeroSlots::HeroHitIcon});
}

void NumberPopup::ShowMonsterGain(int value) {
    Show(board.fight.monsterObject, value, {PopupSlots::GainNumber, "plus-", -9});
}
