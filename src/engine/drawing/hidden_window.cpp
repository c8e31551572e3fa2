/*
 * Asks the Wayland desktop for one answer at a time and takes a long silence as a sign that the
 * window is hidden. While a question is open no second one is asked, so the waiting time counts
 * from the first unanswered picture. The answer, or closing the window, clears the question.
 * Without Wayland nothing is asked, and the window never counts as hidden.
 */
#include "engine/drawing/hidden_window.h"

#include <SDL_syswm.h>
#include <dlfcn.h>

#include <chrono>
#include <cstdint>

// Calls only functions that the window has already loaded, so the game also starts without Wayland.
struct wl_proxy;
struct wl_interface;

namespace {

using Clock = std::chrono::steady_clock;
constexpr auto Patience = std::chrono::milliseconds(1500);

struct Library {
    wl_proxy* (*request)(wl_proxy*, std::uint32_t opcode, const wl_interface*, ...) = nullptr;
    int (*listen)(wl_proxy*, void (**)(), void*) = nullptr;
    void (*destroy)(wl_proxy*) = nullptr;
    const wl_interface* callback = nullptr;

    Library() {
        // RTLD_NOLOAD finds the library only if the process has loaded it already; otherwise the
        // pointers stay null and IsThere is false.
        void* library = dlopen("libwayland-client.so.0", RTLD_LAZY | RTLD_NOLOAD);
        if (!library) return;
        const auto find = [=](auto& symbol, const char* name) {
            symbol = reinterpret_cast<std::remove_reference_t<decltype(symbol)>>(dlsym(library, name));
        };
        find(request, "wl_proxy_marshal_constructor");
        find(listen, "wl_proxy_add_listener");
        find(destroy, "wl_proxy_destroy");
        find(callback, "wl_callback_interface");
    }
    bool IsThere() const { return request && listen && destroy && callback; }
};
// Looks for the library only once, at the first call, so the window must be open by then.
const Library& Wayland() {
    static const Library library;
    return library;
}

wl_proxy* awaited = nullptr; // the desktop answers here when it wants the next picture
Clock::time_point askedAt;

void TakeAnswer(void*, wl_proxy*, std::uint32_t) {
    HiddenWindow::Forget();
}

wl_proxy* SurfaceOf(SDL_Window* window) {
#ifdef SDL_VIDEO_DRIVER_WAYLAND
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (SDL_GetWindowWMInfo(window, &info) && info.subsystem == SDL_SYSWM_WAYLAND)
        return reinterpret_cast<wl_proxy*>(info.info.wl.surface);
#endif
    static_cast<void>(window);
    return nullptr;
}

} // namespace

void HiddenWindow::BeforeShowing(SDL_Window* window) {
    if (awaited || !Wayland().IsThere()) return;
    wl_proxy* surface = SurfaceOf(window);
    if (!surface) return;
    constexpr std::uint32_t Frame = 3; // number of the request "tell me when to draw again"
    awaited = Wayland().request(surface, Frame, Wayland().callback, nullptr);
    if (!awaited) return;
    // Static, because Wayland keeps the pointer to this list until the answer comes.
    static void (*listener[])() = {reinterpret_cast<void (*)()>(TakeAnswer)};
    Wayland().listen(awaited, listener, nullptr);
    askedAt = Clock::now();
}

bool HiddenWindow::IsHidden() {
    return awaited && Clock::now() - askedAt > Patience;
}

void HiddenWindow::Forget() {
    if (awaited) Wayland().destroy(awaited);
    awaited = nullptr;
}
