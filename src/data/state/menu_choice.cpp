#include "data/state/menu_choice.h"

#include "data/state/game_state.h"
#include "data/state/hero_looks.h"

#include <utility>

static MenuChoice ChoiceInForce() {
    MenuChoice choice = {InPlay.hero.heroClass,
                         InPlay.hero.className,
                         InPlay.hero.figure,
                         Progress.voicePitch,
                         {},
                         InPlay.hard};
    for (int hero = 0; hero < 5; ++hero) choice.firstLooks[hero] = Progress.*HeroFirstLooks[hero];
    return choice;
}

void SetMenuChoiceAside() {
    if (!Progress.chosenInMenu) Progress.chosenInMenu = ChoiceInForce();
}

void SwapMenuChoice() {
    if (!Progress.chosenInMenu) return;
    const MenuChoice choice = std::exchange(*Progress.chosenInMenu, ChoiceInForce());
    InPlay.hero.heroClass = choice.heroClass;
    InPlay.hero.className = choice.heroClassName;
    InPlay.hero.figure = choice.heroVoiceSuffix;
    Progress.voicePitch = choice.voicePitch;
    for (int hero = 0; hero < 5; ++hero) Progress.*HeroFirstLooks[hero] = choice.firstLooks[hero];
    InPlay.hard = choice.hardModeOn;
}

void TakeMenuChoiceBack() {
    SwapMenuChoice();
    Progress.chosenInMenu.reset();
}
