// The five heroes of the main menu: who goes out, in which of two figures, and under what name.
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

    void Start();
    void SelectCharacter(int heroClass);
    void SetVariant(int figure); // 0 or 1

    void BeginNaming();
    void TakeOverName(); // empty: the player's own is shown

private:
    void Show();
    void ShowCard(int heroClass);
    void ShowStranger(int heroClass); // and how to meet him
    void ShowCharacterName();
};
