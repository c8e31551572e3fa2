// Finds out whether a window on a Wayland desktop is minimised. The desktop does not report that, but it asks
// for no more pictures.
#pragma once

struct SDL_Window;

namespace HiddenWindow {

void BeforeShowing(SDL_Window* window); // call it before each picture is shown
bool IsHidden();                        // true: the desktop has asked for no picture for a while
void Forget();                          // call it when the window closes

} // namespace HiddenWindow
