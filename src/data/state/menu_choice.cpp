#include "data/state/menu_choice.h"

#include "data/state/game_state.h"

#include <utility>

static MenuChoice ChoiceInForce() {
    return {InPlay.hero.heroClass, InPlay.hero.figure, Progress.firstLooks, InPlay.hard};
}

void SetMenuChoiceAside() {
    if (!Progress.chosenInMenu) Progress.chosenInMenu = ChoiceInForce();
}

void SwapMenuChoice() {
    if (!Progress.chosenInMenu) return;
    const MenuChoice choice = std::exchange(*Progress.chosenInMenu, ChoiceInForce());
    InPlay.hero.heroClass = choice.heroClass;
    InPlay.hero.figure = choice.figure;
    Progress.firstLooks = choice.firstLooks;
    InPlay.hard = choice.hard;
}

void TakeMenuChoiceBack() {
    SwapMenuChoice();
    Progress.chosenInMenu.reset();
}
