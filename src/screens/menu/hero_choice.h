// The player chooses one of five heroes in the main menu, one of two figures, and the hero's name.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

#include <string>

class GameObject;
class KitTextInput;
class KitTextLabel;
class Renderer;

class HeroChoice {
public:
    // Set by scenes: buttons with a portrait, and below it what shows when it is chosen ("Chosen") or still
    // locked ("Lock").
    List<Ref<GameObject>> cards;
    Array<Ref<GameObject>, 2> figures; // of the chosen hero
    Ref<Renderer> picture;             // the chosen hero, large
    Ref<KitTextLabel> nameLabel, classLabel;
    Ref<KitTextInput> nameInput;

    void Show();
    void SelectCharacter(int heroClass);
    void SetVariant(int figure); // 0 or 1

    void BeginNaming();
    void TakeOverName(); // if it is empty, the player's own name is shown

private:
    void ShowCard(int heroClass);
    void ShowStranger(int heroClass); // a locked hero, and how to unlock it
    void ShowCharacterName();
};
