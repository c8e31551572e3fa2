#include "data/tables/account_limits.h"

#include "data/state/account_state.h"

int LastLevel(int course) {
    constexpr int any = 999;
    constexpr int levels[] = {PuzzleLevels, JourneyLevels, JourneyLevels, any, any, any};
    constexpr int ofRestricted[] = {PuzzleLevels, 20, 0, 20, 0, 0};
    return (Player.restricted ? ofRestricted : levels)[course];
}

int LastOnMaps(int course) {
    return course == Courses::Puzzles && Player.restricted ? 10 : LastLevel(course);
}

bool MayPlayAs(int heroClass) {
    return heroClass == 0 || !Player.restricted;
}
