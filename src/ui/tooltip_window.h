// Lines of text beside an object, visible while the pointer is on it or the arrow keys have reached it.
//
//   TooltipWindow: {lines: [{text: "Health potion", value: "4"}, {text: "Restores 30 % of your health"}]}
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"
#include "ui/pointer_target.h"

#include <string>

struct TooltipLine {
    std::string text;
    std::string value; // at the right edge of the same line
    Color color;
};

class TooltipWindow : public Component {
public:
    // Set by scenes; code may change them at any time.
    List<TooltipLine> lines;
    bool followCursor = false; // beside the pointer, not below or above the object
    Vector2 offset = {10, 8};  // from the pointer to the right, and down; from the object only down
    float width = 0;           // 0: as wide as its longest line
    float lineHeight = 20, spacing = 6;
    PointerTarget pointer;

    bool IsVisible() const { return !lines.empty() && pointed; }
    Rect Place() const; // from the upper left corner of the screen

    void Start() override;
    void Update() override;
    void OnGui() override;
    void OnDisable() override { pointed = false; }

private:
    float Width() const;
    bool pointed = false;
};
