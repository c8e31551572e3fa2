#include "engine/input/clipboard.h"

#include "engine/drawing/drawing.h"

#include <SDL_clipboard.h>

namespace {
std::string own;
}

std::string Clipboard::Text() {
    if (!Drawing::Window()) return own;
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void Clipboard::SetText(const std::string& text) {
    if (Drawing::Window())
        SDL_SetClipboardText(text.c_str());
    else
        own = text;
}
