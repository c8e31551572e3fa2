#include "hud/digit_sprites.h"

#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/game_object.h"

#include <cstdlib>

void DigitSprites::Show(const List<Ref<KitSprite>>& sprites, int number, const char* pictures) {
    const std::string digits = ToText(std::min(std::abs(number), 999));
    for (int i = 0; i < std::min(sprites.Count(), 3); ++i) {
        const bool used = i < static_cast<int>(digits.size());
        const std::string name = used ? std::string(pictures) + digits[i] : "digit-blank";
        sprites[i]->SetSpriteId(sprites[i]->GetSpriteIdByName(name));
    }
}

void DigitSprites::ShowOnPopup(const Ref<GameObject>& popup, int number, const char* pictures) {
    List<Ref<KitSprite>> sprites = popup->GetComponentsInChildren<KitSprite>();
    if (!sprites.empty()) sprites.RemoveAt(0);
    Show(sprites, number, pictures);
}

void DigitSprites::ShowCount(const Ref<KitSprite>& sprite, int count) {
    if (!sprite) return;
    const std::string name = count < 2 ? "digit-blank" : "count-" + ToText(std::min(count, 20));
    sprite->SetSpriteId(sprite->GetSpriteIdByName(name));
}
