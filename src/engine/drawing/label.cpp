/*
 * Lays out the text in Commit and then draws the stored result in each frame. The setters change
 * only the wanted values; layout, colour and size on the screen stay as they were until the next
 * Commit. Before the first one the box is empty and nothing is drawn.
 */
#include "engine/drawing/label.h"

#include "engine/drawing/painter.h"
#include "engine/drawing/text_layout.h"
#include "engine/input/input.h"
#include "engine/objects/game_object.h"
#include "engine/pictures/letters.h"

#include <algorithm>
#include <cmath>
#include <utility>

COMPONENT(KitTextLabel)
    .field("text", &KitTextLabel::text)
    .field("size", &KitTextLabel::size)
    .field("color", &KitTextLabel::color)
    .field("anchor", &KitTextLabel::anchor)
    .field("wrap", &KitTextLabel::wrap)
    .field("bold", &KitTextLabel::bold);

KitTextLabel::KitTextLabel() = default;
KitTextLabel::~KitTextLabel() = default;

void KitTextLabel::Awake() {
    text = Input::WithPrintedKeys(text);
    Commit();
}

void KitTextLabel::Commit() {
    // The anchors are numbered row by row. LowerCenter is 7, so column is 0.5 and row is 1, and
    // the corner lies half the width to the left of the position and the full height above it.
    float column = static_cast<float>(static_cast<int>(anchor) % 3) / 2;
    float row = static_cast<float>(static_cast<int>(anchor) / 3) / 2;
    shown = std::make_unique<TextLayout>(text, size, wrap, bold, column);
    shownColor = color;
    shownSize = size;
    corner = {-shown->width * column, shown->height * row};
    Refresh();
}

Rect KitTextLabel::LocalBox() const {
    if (!shown) return {};
    return {corner.x, corner.y - shown->height, shown->width, shown->height};
}

Vector2 KitTextLabel::Measure(const std::string& text, float size, float wrap, bool bold) {
    TextLayout layout(text, size, wrap, bold);
    return {layout.width, layout.height};
}

void KitTextLabel::Draw(Painter& painter) const {
    if (!shown) return;
    const float growth = Seen().up.Length();
    if (!(growth > 0 && shownSize > 0)) return;
    // While a label grows or shrinks, letters of a few sizes are stretched, because drawing each size would
    // fill the pages. Once it stands still, they have their exact size and are sharp.
    constexpr float Steps = 4;
    // Rounds to quarter powers of two: a growth of 1.1 becomes two to the power of 0.25, about
    // 1.19.
    const float stepped = std::exp2(std::round(std::log2(growth) * Steps) / Steps);
    const float drawn = std::exchange(lastGrowth, growth) == growth ? growth : stepped;
    const float pixels = std::min(Letters::Largest, shownSize * painter.PixelsPerUnit() * drawn);
    // Dividing by pixels cancels the chosen letter size, so the text keeps its size in the world
    // whichever one was picked.
    for (const TextLayout::Spot& spot : shown->spots) {
        painter.Letter(spot.letter, pixels, Seen().At(corner.x + spot.x, corner.y + spot.y),
                       Seen().right * (shownSize / pixels), Seen().up * (shownSize / pixels), shownColor);
    }
}
