// Passes the window's events of mouse, keys and fingers to InputEvents.
#pragma once

union SDL_Event;

namespace WindowInput {

void Take(const SDL_Event& event);
// Opens and closes the screen keyboard for text fields. Call it once a frame.
void Refresh();

} // namespace WindowInput
