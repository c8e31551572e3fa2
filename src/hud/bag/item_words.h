// Names, descriptions and pictures of found items and of actions.
#pragma once

#include "data/state/bag.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

#include <string>

class KitSprite;

std::string NameOf(const HeldItem& item);
std::string WordsAbout(const HeldItem& item); // what it does, if that is known
std::string PictureOf(const HeldItem& item);  // a sprite of the collection "bag"
Color TintOf(const HeldItem& item);           // red if the item is known to be cursed
// Sets picture and tint. Gear that is not identified also shows the child "Unknown", a question mark.
void ShowThing(const HeldItem& item, const Ref<KitSprite>& picture);
const char* NameOfAction(int action);
const char* WordsAboutAction(int action); // one of Actions
