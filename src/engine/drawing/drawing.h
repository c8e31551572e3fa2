// The window and what is drawn in it. The main loop calls, each frame:
//
//   World::RunFrame();
//   Drawing::Begin();  // the world, as its cameras see it
//   World::RunGui();   // dialogs are drawn over it
//   Drawing::End();    // shows the picture
//
// Without a window only frames that are needed for pictures are drawn.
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

// False: there is no display. The log says why.
bool OpenWindow(const std::string& title, PixelImage icon = {});
// Draws into memory instead, with the size of the game's screen unless another one is given.
void OpenWithoutWindow(int width = 0, int height = 0);
void Close();
void KeepScreenOn(); // no screen saver until the game ends

// Call it when the window was resized or uncovered, or the graphics device was lost. Everything is created
// again.
void HandleEvent(const SDL_Event& event);

void Begin();
void End();
// While nobody plays, only half of the frames are drawn on machines without a graphics device. Only small
// animations run then.
void SetCalm(bool isCalm);
// True if the frame between Begin and End is drawn.
bool IsDrawn();

// Asks for a picture of the next frame, as a PNG of the window's size. Failures are logged.
void SaveScreenshot(const std::string& path);
// Draws the world now and returns the picture, for tests and previews.
PixelImage Snapshot();

// For dialogs, which use the same renderer. Null: nothing is open.
SDL_Renderer* Device();
int DeviceNumber(); // changes when the device was lost or replaced, with everything in it
// Draws over the world; call it between Begin and End. Without a graphics device `draw` is called in End, and
// only if `looks` or something behind has changed. So `looks` must change whenever the result looks
// different.
void Over(const SDL_Rect& place, std::uint64_t looks, std::function<void()> draw);
SDL_Window* Window();

} // namespace Drawing
