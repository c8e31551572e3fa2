// Saves the game, as on closing its window, if it is ended from outside: by a closed terminal, the end of the
// session or a lost display.
#pragma once

#include <functional>

namespace ExternalShutdown {

// From now on a signal ends the program normally, and another one some seconds later at once.
void WatchSignals();
bool IsAskedFor();

// If the display is lost, a library ends the program. `save` runs before that.
void WatchDisplay(std::function<void()> save);

} // namespace ExternalShutdown
