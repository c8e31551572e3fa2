#include "board/view/level_digits.h"

#include "board/board.h"
#include "data/state/in_play.h"
#include "engine/drawing/sprite.h"
#include "hud/digit_sprites.h"

namespace {

// The first of a monster's digits carries the others.
Transform& FirstDigit(const Ref<GameObject>& monster) {
    return monster->GetComponentsInChildren<KitSprite>()[1]->gameObject->transform;
}

} // namespace

void LevelDigits::ShowOnBody(const Ref<GameObject>& monster, int level) {
    // A monster's sprites are its body, three digits, and the colour of its strength.
    const List<Ref<KitSprite>> sprites = monster->GetComponentsInChildren<KitSprite>();
    DigitSprites::Show({sprites[1], sprites[2], sprites[3]}, level);
    FirstDigit(monster).SetLocalPosition({level < 10 ? 16.0f : level < 100 ? 10.0f : 4.0f, -16, -5});
}

void LevelDigits::ShowOnMonster(const Ref<GameObject>& monster, int level) {
    ShowOnBody(monster, level + (board.rules.digitsAddWorld ? LevelsBefore(InPlay.world) : 0));
}

void LevelDigits::ShowOnHero() {
    ShowOnFigure(board.mover.heroFigure, InPlay.hero.level);
}

void LevelDigits::ShowOnFigure(const Ref<GameObject>& hero, int level) {
    List<Ref<KitSprite>> digits;
    for (const char* name : {"HeroLevelDigit1", "HeroLevelDigit2", "HeroLevelDigit3"}) {
        digits.Add(hero->transform.FindChild(name)->GetComponent<KitSprite>());
    }
    DigitSprites::Show(digits, level);
    if (level < 10) return;
    const float left = level < 100 ? 10 : 6;
    for (int i = 0; i < 3; ++i) digits[i]->gameObject->transform.SetLocalPosition({left + 14 * i, -16, -1});
}
