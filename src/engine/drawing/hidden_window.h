// Finds out that a window on a Wayland desktop is minimised: the desktop does not report it, but wants no
// more pictures.
#pragma once

struct SDL_Window;

namespace HiddenWindow {

void BeforeShowing(SDL_Window* window); // each time that a picture is handed on
bool IsHidden();                        // no picture was wanted for a while
void Forget();                          // the window closes

} // namespace HiddenWindow
