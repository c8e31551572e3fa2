// A number of up to three digits on three sprites, from the left. What is left over shows nothing.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

class GameObject;
class KitSprite;

namespace DigitSprites {

// The pictures of the collection "digits" begin so: "digit-" levels, "minus-" losses, "plus-" gains,
// "energy-", "amount-". Numbers above 999 show as 999, the sign is not shown.
void Show(const List<Ref<KitSprite>>& sprites, int number, const char* pictures = "digit-");
// The same on the sprites of a popup, whose first one is its ground.
void ShowOnPopup(const Ref<GameObject>& popup, int number, const char* pictures);

// The number on a stack of things: from two on, at most 20.
void ShowCount(const Ref<KitSprite>& sprite, int count);

} // namespace DigitSprites
