#include "engine/program/external_shutdown.h"

#include <csignal>
#include <cstdlib>
#include <dlfcn.h>
#include <utility>

namespace {

volatile std::sig_atomic_t isAsked = 0;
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
    asks.sa_handler = [](int) { isAsked = 1; };
    asks.sa_flags = SA_RESETHAND;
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
