// Shows a number of up to three digits on three sprites, from the left. Unused sprites stay empty.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class GameObject;
class KitSprite;

namespace DigitSprites {

// `pictures` is how the sprite names in the collection "digits" begin: "digit-" levels, "minus-" losses,
// "plus-" gains, "energy-", "amount-". Numbers above 999 show as 999, the sign is not shown.
void Show(const List<Ref<KitSprite>>& sprites, int number, const char* pictures = "digit-");
// The same on a popup. Its first sprite is the background and shows no digit.
void ShowOnPopup(const Ref<GameObject>& popup, int number, const char* pictures);

// The number on a stack of items: from two on, at most 20.
void ShowCount(const Ref<KitSprite>& sprite, int count);

} // namespace DigitSprites
