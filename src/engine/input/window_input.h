// Hands what the window reports about mouse, keys and fingers to InputEvents.
#pragma once

union SDL_Event;

namespace WindowInput {

void Take(const SDL_Event& event);
// Opens and closes the screen keyboard with the text fields; call it once a frame.
void Refresh();

} // namespace WindowInput
