// Ends that come from outside: a closed terminal, the end of the session, a display that is gone. The game
// then saves what it must not lose, as when its window is closed.
#pragma once

#include <functional>

namespace ExternalShutdown {

// From now on the usual signals only ask for the end; the second one ends the program at once.
void WatchSignals();
bool IsAskedFor();

// Without its display the program is ended by the library that draws there; the call comes before that.
void WatchDisplay(std::function<void()> save);

} // namespace ExternalShutdown
