#include "board/view/number_popup.h"

#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/state/level_data.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

namespace {

// Of AssetCatalog.PopupPrefabs.
enum Slot { Loss = 4, Gain = 5, MonsterNumber = 8, HealNumber = 15, EnergyNumber = 20 };

constexpr int firstIcon = 3, heroHitsIcon = 2; // of LevelData.HeroPrefabs

NumberPopup::Style HeroStyle(int value) {
    return value < 0 ? NumberPopup::Style{Loss, "minus-"} : NumberPopup::Style{Gain, "plus-"};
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
    if (icon != NoIcon) style.iconSlot = firstIcon + icon;
    Show(board.mover.heroFigure, value, style);
}

void NumberPopup::ShowHeroChangeLow(int value) {
    Style style = HeroStyle(value);
    style.above = -16;
    Show(board.mover.heroFigure, value, style);
}

void NumberPopup::ShowHeroRestore(int value, Restored what) {
    if (what == Restored::Health) return ShowHeroChange(value);
    Show(board.mover.heroFigure, value, {EnergyNumber, "energy-"});
}

void NumberPopup::ShowVictoryHeal(int value) {
    if (!victoryHeal) victoryHeal = Show(board.mover.heroFigure, value, {HealNumber, "amount-"});
}

void NumberPopup::ShowMonsterDamage(int value) {
    Show(board.fight.monsterObject, value, {MonsterNumber, "amount-", 16, heroHitsIcon});
}

void NumberPopup::ShowMonsterGain(int value) {
    Show(board.fight.monsterObject, value, {Gain, "plus-", -9});
}
