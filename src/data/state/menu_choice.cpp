#include "data/state/menu_choice.h"

#include "data/state/game_state.h"
#include "data/state/hero_looks.h"

#include <utility>

static MenuChoice ChoiceInForce() {
    MenuChoice choice = {
        GameState.HeroClass, GameState.HeroClassName, GameState.HeroVoiceSuffix, GameState.VoicePitch, {},
        GameState.HardModeOn};
    for (int hero = 0; hero < 5; ++hero) choice.FirstLooks[hero] = GameState.*HeroFirstLooks[hero];
    return choice;
}

void SetMenuChoiceAside() {
    if (!GameState.ChosenInMenu) GameState.ChosenInMenu = ChoiceInForce();
}

void SwapMenuChoice() {
    if (!GameState.ChosenInMenu) return;
    const MenuChoice choice = std::exchange(*GameState.ChosenInMenu, ChoiceInForce());
    GameState.HeroClass = choice.HeroClass;
    GameState.HeroClassName = choice.HeroClassName;
    GameState.HeroVoiceSuffix = choice.HeroVoiceSuffix;
    GameState.VoicePitch = choice.VoicePitch;
    for (int hero = 0; hero < 5; ++hero) GameState.*HeroFirstLooks[hero] = choice.FirstLooks[hero];
    GameState.HardModeOn = choice.HardModeOn;
}

void TakeMenuChoiceBack() {
    SwapMenuChoice();
    GameState.ChosenInMenu.reset();
}
