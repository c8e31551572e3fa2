#include "board/level_digits.h"

#include "board/board_controller.h"
#include "data/game_state.h"
#include "engine/sprite.h"
#include "engine/text.h"
#include "hud/digit_sprites.h"

void LevelDigits::ShowOnMonster(const Ref<GameObject>& monster, int level, int kind) {
    const int shown = level + (board.rules.DigitsAddWorld ? 20 * (GameState.World - 1) : 0);
    // Its sprites: the body, the three digits, the colour of its strength. The first digit carries the
    // others.
    const List<Ref<KitSprite>> sprites = monster->GetComponentsInChildren<KitSprite>();
    DigitSprites::Show({sprites[1], sprites[2], sprites[3]}, shown);

    const int missingDigits = shown < 10 ? 2 : shown < 100 ? 1 : 0;
    Vector3 place = {4 + 6.0f * missingDigits, -16, -5};
    if (level >= GameState.BossLevel) {
        const bool large = kind == 8 || kind == 9;
        place.y = large ? -42 : -22;
        if (large)
            place.x += 24;
        else if (missingDigits == 2)
            place.x = 22;
    }
    sprites[1]->gameObject->transform.SetLocalPosition(place);
}

void LevelDigits::ShowOnHero() {
    const Transform& figure = board.mover.heroFigure->transform;
    List<Ref<KitSprite>> digits;
    for (const char* name : {"HeroLevelDigit1", "HeroLevelDigit2", "HeroLevelDigit3"}) {
        digits.Add(figure.FindChild(name)->GetComponent<KitSprite>());
    }
    DigitSprites::Show(digits, GameState.HeroLevel);
    if (GameState.HeroLevel < 10) return;
    const float left = GameState.HeroLevel < 100 ? 10 : 6;
    for (int i = 0; i < 3; ++i) digits[i]->gameObject->transform.SetLocalPosition({left + 14 * i, -16, -1});
}
