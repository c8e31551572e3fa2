// Text on the screen. Changes are shown after Commit.
#pragma once

#include "engine/drawing/drawn.h"
#include "engine/objects/field_value.h"

#include <memory>
#include <string>

struct TextLayout;

// The point of the text that is at the object's position.
enum class TextAnchor {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};

class KitTextLabel : public Drawn {
public:
    // Set by scenes; code uses the operations below.
    std::string text;
    float size = 20; // of the font, in world units; a line is a quarter higher
    Color color;
    TextAnchor anchor = TextAnchor::MiddleCenter;
    float wrap = 0; // breaks lines at this width; 0: only at line breaks of the text
    bool bold = false;

    KitTextLabel();
    ~KitTextLabel() override;
    void Awake() override;

    void SetText(const std::string& value) { text = value; }
    void SetColor(Color value) { color = value; }
    void SetSize(float value) { size = value; }
    void SetAnchor(TextAnchor value) { anchor = value; }
    void SetWrap(float value) { wrap = value; }
    const std::string& GetText() const { return text; }
    Color GetColor() const { return color; }
    void Commit();

    Rect LocalBox() const override;

    // Width and height that a text would take.
    static Vector2 Measure(const std::string& text, float size, float wrap = 0, bool bold = false);

protected:
    void Draw(Painter& painter) const override;

private:
    std::unique_ptr<TextLayout> shown;
    Color shownColor;
    float shownSize = 0;
    Vector2 corner;               // the upper left one
    mutable float lastGrowth = 0; // when it was last drawn
};

template<> struct EnumWords<TextAnchor> {
    static constexpr std::pair<const char*, TextAnchor> words[] = {
        {"upper-left", TextAnchor::UpperLeft},   {"upper", TextAnchor::UpperCenter},
        {"upper-right", TextAnchor::UpperRight}, {"left", TextAnchor::MiddleLeft},
        {"middle", TextAnchor::MiddleCenter},    {"right", TextAnchor::MiddleRight},
        {"lower-left", TextAnchor::LowerLeft},   {"lower", TextAnchor::LowerCenter},
        {"lower-right", TextAnchor::LowerRight},
    };
};
