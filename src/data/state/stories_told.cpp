#include "data/state/stories_told.h"

#include "engine/program/app.h"

List<int> StoriesTold = List<int>(3);
int IntroducedLevel = 0;

[[maybe_unused]] static const bool forgets = App::AtStart([] {
    StoriesTold = List<int>(3);
    IntroducedLevel = 0;
});
