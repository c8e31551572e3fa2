#include "engine/drawing/screen.h"

#include <algorithm>
#include <cmath>

namespace {

int width = 960, height = 640;
int windowWidth = 0, windowHeight = 0; // 0: the size of the game's screen

} // namespace

namespace Screen {

int Width() {
    return width;
}
int Height() {
    return height;
}

void SetSize(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
}

void SetWindow(int newWidth, int newHeight) {
    windowWidth = newWidth;
    windowHeight = newHeight;
}

float Scale() {
    if (windowWidth <= 0 || windowHeight <= 0) return 1;
    return std::min(static_cast<float>(windowWidth) / static_cast<float>(width),
                    static_cast<float>(windowHeight) / static_cast<float>(height));
}

Rect Picture() {
    float scale = Scale();
    Rect picture = {0, 0, std::round(static_cast<float>(width) * scale),
                    std::round(static_cast<float>(height) * scale)};
    if (windowWidth > 0) picture.x = std::floor((static_cast<float>(windowWidth) - picture.width) / 2);
    if (windowHeight > 0) picture.y = std::floor((static_cast<float>(windowHeight) - picture.height) / 2);
    return picture;
}

Vector2 FromWindow(float x, float y) {
    Rect picture = Picture();
    return {(x - picture.x) / Scale(), static_cast<float>(height) - (y - picture.y) / Scale()};
}

} // namespace Screen
