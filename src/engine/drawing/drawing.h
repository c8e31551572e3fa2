// The window and what is drawn in it. The main loop calls, each frame:
//
//   World::RunFrame();
//   Drawing::Begin();  // the world, as its cameras see it
//   World::RunGui();   // dialogs are drawn over it
//   Drawing::End();    // shows the picture
//
// Without a window only frames that are needed as pictures are drawn.
#pragma once

#include "engine/pictures/pixel_image.h"

#include <cstdint>
#include <functional>
#include <string>

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Window;
union SDL_Event;

namespace Drawing {

// False when there is no display; the log says why.
bool OpenWindow(const std::string& title, PixelImage icon = {});
// The same drawing on a surface in memory, as large as the game's screen unless told otherwise.
void OpenWithoutWindow(int width = 0, int height = 0);
void Close();

// Resized, uncovered, or the graphics device was lost: everything it held is made anew.
void HandleEvent(const SDL_Event& event);

void Begin();
void End();
// Nobody is playing: half as many frames are drawn where no graphics device does it, for they show no more
// than small life.
void SetCalm(bool isCalm);
// True if the frame between Begin and End is drawn.
bool IsDrawn();

// Asks for a picture of the next frame, as a PNG of the window's size. Failures are logged.
void SaveScreenshot(const std::string& path);
// Draws the world now and gives it back; for tests and previews.
PixelImage Snapshot();

// For the dialogs, which draw through the same renderer. Null when nothing is open.
SDL_Renderer* Device();
int DeviceNumber(); // another one when it was lost or replaced, with everything that it held
// Between Begin and End: draws over the world. Without a graphics device that happens in End, and only when
// something has changed there: give another number when it looks different.
void Over(const SDL_Rect& place, std::uint64_t looks, std::function<void()> draw);
SDL_Window* Window();

} // namespace Drawing
