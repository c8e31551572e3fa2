#include "board/view/number_popup.h"

#include "board/board.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/motion/tween.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

#include <cstdlib>

namespace {

constexpr float digitWidth = 15, lineHeight = 24, liftSeconds = 0.08f;

} // namespace

// Compares the cells, because the figures lean towards each other during a blow.
Vector3 NumberPopup::WayToOther(const Ref<GameObject>& target) const {
    if (!board.mover.heroFigure || !board.fight.monsterObject) return {};
    const GridPoint way = target == board.mover.heroFigure ? InPlay.foe.cell - InPlay.hero.cell
                                                           : InPlay.hero.cell - InPlay.foe.cell;
    return PlaceOfCell(way, 0);
}

// Shows the icon on the side where the blow came from.
void NumberPopup::ShowIcon(const Ref<GameObject>& target, const char* prefab) {
    Ref<GameObject> icon = Instantiate(Resources::Load<Prefab>(prefab));
    icon->transform.SetParent(target);
    const Vector3 way = WayToOther(target);
    icon->transform.SetLocalPosition({Clamp(way.x, -17.0f, 17.0f), Clamp(way.y, -17.0f, 17.0f), -5});
}

bool NumberPopup::HasOtherAbove(const Ref<GameObject>& target) const {
    const Vector3 way = WayToOther(target);
    return std::abs(way.x) < 32 && way.y > 32 && way.y < 96;
}

// Above the head, or beside it if the other fighter is above.
Vector3 NumberPopup::PlaceOver(const Ref<GameObject>& target) const {
    const bool isHero = target == board.mover.heroFigure;
    const Vector3 place = target->transform.Position();
    return HasOtherAbove(target) ? Vector3{place.x + (isHero ? -52.0f : 52.0f), place.y, -10}
                                 : Vector3{place.x, place.y + 38, -10};
}

void NumberPopup::Lift(const Ref<GameObject>& target) {
    std::erase_if(shown, [](const Shown& one) { return !one.popup; });
    for (Shown& one : shown) {
        if (one.target != target) continue;
        one.place.y += lineHeight;
        Tweens::MoveTo(one.popup, one.place, liftSeconds).Apart();
    }
}

Ref<GameObject> NumberPopup::Show(const Ref<GameObject>& target, int value, const Style& style) {
    if (!target) return nullptr;
    Lift(target);
    Vector3 place = PlaceOver(target);
    place.x -= digitWidth / 2 * static_cast<float>(ToText(std::min(std::abs(value), 999)).size() - 1);
    Ref<GameObject> popup = Instantiate(Resources::Load<Prefab>(style.prefab), place);
    DigitSprites::ShowOnPopup(popup, value, style.pictures);
    if (style.icon) ShowIcon(target, style.icon);
    shown.Add({popup, target, place});
    return popup;
}

void NumberPopup::ShowAfter(float seconds, const Ref<GameObject>& target, int value, const Style& style) {
    if (seconds == 0)
        Show(target, value, style);
    else
        board.After(seconds, [=, this] { Show(target, value, style); });
}

void NumberPopup::ShowHeroChange(int value, const char* icon, float after) {
    Style style = value < 0 ? Style{"popups/loss-number", "minus-"} : Style{"popups/gain-number", "plus-"};
    style.icon = icon;
    ShowAfter(after, board.mover.heroFigure, value, style);
}

void NumberPopup::ShowEnergyGain(int value) {
    Show(board.mover.heroFigure, value, {"popups/energy-number", "energy-"});
}

void NumberPopup::ShowVictoryHeal(int value) {
    if (!victoryHeal) victoryHeal = Show(board.mover.heroFigure, value, {"popups/heal-number", "amount-"});
}

void NumberPopup::ShowMonsterDamage(int value, float after) {
    ShowAfter(after, board.fight.monsterObject, value, {"popups/monster-number", "amount-", "hero/hit-icon"});
}

void NumberPopup::ShowMonsterGain(int value) {
    Show(board.fight.monsterObject, value, {"popups/gain-number", "plus-"});
}
