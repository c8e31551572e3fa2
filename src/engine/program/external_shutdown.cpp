#include "engine/program/external_shutdown.h"

#include <csignal>
#include <cstdlib>
#include <ctime>
#include <dlfcn.h>
#include <utility>

namespace {

// Some desktops ask twice at once. The game ends without saving only if it hangs, and the player asks again.
constexpr std::time_t patience = 5; // seconds

volatile std::sig_atomic_t isAsked = 0;
volatile std::time_t askedAt = 0;

void Ask(int signal) {
    const std::time_t now = std::time(nullptr);
    if (!isAsked) askedAt = now;
    isAsked = 1;
    if (now - askedAt < patience) return;
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}
std::function<void()> saveAtLoss;

int LoseDisplay(void*) {
    // Saving must not use the lost display. If it does, this function is called again and ends the program.
    if (auto save = std::exchange(saveAtLoss, nullptr)) save();
    std::_Exit(1);
}

} // namespace

namespace ExternalShutdown {

void WatchSignals() {
    struct sigaction asks = {}, old = {};
    asks.sa_handler = Ask;
    for (int signal : {SIGHUP, SIGTERM, SIGINT}) {
        // Keeps signals ignored if the game was started to go on without its terminal.
        if (sigaction(signal, nullptr, &old) == 0 && old.sa_handler != SIG_IGN)
            sigaction(signal, &asks, nullptr);
    }
    std::signal(SIGPIPE, SIG_IGN); // the terminal of the log may be closed
}

bool IsAskedFor() {
    return isAsked;
}

void WatchDisplay(std::function<void()> save) {
    using Handler = int (*)(void* display);
    saveAtLoss = std::move(save);
    void* library = dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD); // only if the program already uses it
    if (!library) return;
    auto set = reinterpret_cast<Handler (*)(Handler)>(dlsym(library, "XSetIOErrorHandler"));
    if (set) set(LoseDisplay);
    dlclose(library);
}

} // namespace ExternalShutdown
