// What the player reads about things that he finds, and about actions.
#pragma once

#include "data/state/bag.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

#include <string>

class KitSprite;

std::string NameOf(const HeldItem& item);
std::string WordsAbout(const HeldItem& item); // what it does, if he knows
std::string PictureOf(const HeldItem& item);  // of the collection "bag"
Color TintOf(const HeldItem& item);           // red with a curse that he knows
// All of that, and a question mark, the child "Unknown", on what he would have to put on to know it.
void ShowThing(const HeldItem& item, const Ref<KitSprite>& picture);
const char* NameOfAction(int action);
const char* WordsAboutAction(int action); // of Actions
