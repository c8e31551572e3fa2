#include "texts_in_place.h"

#include "contrast.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/clip_area.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/scene.h"

#include <cmath>

namespace {

constexpr Rect window = {0, 0, 960, 640};

struct SeenText {
    KitTextLabel* label;
    std::string name;
    Rect box; // on the screen
};

Rect OnScreen(const Drawn& drawn) {
    GameObject& object = *drawn.gameObject;
    const Ref<Camera> camera = Camera::For(drawn.gameObject);
    const Rect box = drawn.LocalBox();
    const Vector2 low = camera->WorldToScreen(object.transform.ToWorld({box.x, box.y, 0}));
    const Vector2 high =
        camera->WorldToScreen(object.transform.ToWorld({box.x + box.width, box.y + box.height, 0}));
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// How far the inner box reaches beyond the outer one.
float Overhang(const Rect& inner, const Rect& outer) {
    return std::max({outer.x - inner.x, outer.y - inner.y, inner.x + inner.width - outer.x - outer.width,
                     inner.y + inner.height - outer.y - outer.height});
}

// The panel or button to which the label belongs: the smallest one around it, on the nearest level of its
// parents.
const StretchedSprite* GroundOf(const KitTextLabel& label) {
    const Rect text = OnScreen(label);
    for (Ref<Transform> up = label.gameObject->transform.Parent(); up; up = up->Parent()) {
        const StretchedSprite* best = nullptr;
        for (const Ref<StretchedSprite>& ground :
             up->gameObject->GetComponentsInChildren<StretchedSprite>()) {
            const Rect box = OnScreen(*ground);
            if (!box.Contains(text.x + text.width / 2, text.y + text.height / 2)) continue;
            if (!best || box.width * box.height < OnScreen(*best).width * OnScreen(*best).height)
                best = &*ground;
        }
        if (best) return best;
    }
    return nullptr;
}

// How much a panel or shade hides this place of the text: 0 not at all, 1 completely.
float CoverOver(const KitTextLabel& label, Vector2 place) {
    const Ref<Camera> camera = Camera::For(label.gameObject);
    float most = 0;
    FindComponentWhere([&](Component& component) {
        const auto* panel = dynamic_cast<StretchedSprite*>(&component);
        const auto* shade = dynamic_cast<Renderer*>(&component);
        if (!panel && !shade) return false;
        const Drawn& drawn = panel ? static_cast<const Drawn&>(*panel) : *shade;
        if (!drawn.IsEnabled() || !drawn.gameObject->IsActive()) return false;
        const Ref<Camera> other = Camera::For(drawn.gameObject);
        const bool inFront = other == camera ? drawn.gameObject->transform.Position().z <
                                                   label.gameObject->transform.Position().z
                                             : other->order > camera->order;
        if (inFront && OnScreen(drawn).Contains(place.x, place.y))
            most = std::max(most, (panel ? panel->color.a : shade->color.a) * drawn.Fade());
        return false;
    });
    return most;
}
bool IsCovered(const KitTextLabel& label, Vector2 place) {
    return CoverOver(label, place) >= 0.9f;
}

bool LieOnOneAnother(const SeenText& a, const SeenText& b) {
    const float left = std::max(a.box.x, b.box.x), low = std::max(a.box.y, b.box.y);
    const float width = std::min(a.box.x + a.box.width, b.box.x + b.box.width) - left;
    const float height = std::min(a.box.y + a.box.height, b.box.y + b.box.height) - low;
    if (width < 3 || height < 0.3f * std::min(a.box.height, b.box.height)) return false;
    const Vector2 middle = {left + width / 2, low + height / 2};
    return !IsCovered(*a.label, middle) && !IsCovered(*b.label, middle);
}

// All visible texts, except those that scroll or are covered.
List<SeenText> TextsInSight() {
    List<SeenText> seen;
    FindComponentWhere([&](Component& component) {
        auto* label = dynamic_cast<KitTextLabel*>(&component);
        if (!label || !label->IsEnabled() || !label->gameObject->IsActive()) return false;
        if (label->GetText().empty() || label->GetColor().a * label->Fade() < 0.1f) return false;
        if (ClipArea::For(*label->gameObject)) return false;
        const Rect box = OnScreen(*label);
        const Vector2 middle = {box.x + box.width / 2, box.y + box.height / 2};
        if (!window.Contains(middle.x, middle.y) || IsCovered(*label, middle)) return false;
        seen.Add({label, "\"" + label->GetText() + "\" (" + label->gameObject->Name() + ")", box});
        return false;
    });
    return seen;
}

// The contrast in the quarter of the background where the text is hardest to read.
float ContrastOf(const SeenText& text, const PixelImage& ground) {
    const Color ink = text.label->GetColor();
    const float alpha = ink.a * text.label->Fade();
    std::vector<float> contrasts;
    const int left = std::max(0, static_cast<int>(text.box.x)),
              right = std::min(ground.width, static_cast<int>(text.box.x + text.box.width)),
              top = std::max(0, ground.height - static_cast<int>(text.box.y + text.box.height)),
              bottom = std::min(ground.height, ground.height - static_cast<int>(text.box.y));
    for (int y = top; y < bottom; ++y) {
        for (int x = left; x < right; ++x) {
            const Color behind = ColorOf(ground.At(x, y));
            const Color letter = {Lerp(behind.r, ink.r, alpha), Lerp(behind.g, ink.g, alpha),
                                  Lerp(behind.b, ink.b, alpha), 1};
            contrasts.push_back(Contrast(letter, behind));
        }
    }
    if (contrasts.empty()) return 21;
    const auto quarter = contrasts.begin() + std::ssize(contrasts) / 4;
    std::nth_element(contrasts.begin(), quarter, contrasts.end());
    return *quarter;
}

} // namespace

List<std::string> TextsOutOfPlace() {
    List<std::string> faults;
    const List<SeenText> texts = TextsInSight();
    for (int i = 0; i < texts.Count(); ++i) {
        const SeenText& text = texts[i];
        if (Overhang(text.box, window) > 1) faults.Add(text.name + " is cut off at the window's edge");
        const StretchedSprite* ground = GroundOf(*text.label);
        if (ground && Overhang(text.box, OnScreen(*ground)) > 1)
            faults.Add(text.name + " hangs over " + ground->gameObject->Name());
        for (int other = 0; other < i; ++other)
            if (LieOnOneAnother(text, texts[other])) faults.Add(text.name + " lies on " + texts[other].name);
    }
    return faults;
}

List<std::string> TextsHardToRead() {
    const List<SeenText> texts = TextsInSight();
    std::vector<Color> colors;
    for (const SeenText& text : texts) {
        colors.push_back(text.label->GetColor());
        text.label->SetColor(Color::Clear);
        text.label->Commit();
    }
    const PixelImage ground = Drawing::Snapshot();
    List<std::string> faults;
    for (int i = 0; i < texts.Count(); ++i) {
        const SeenText& text = texts[i];
        text.label->SetColor(colors[static_cast<std::size_t>(i)]);
        text.label->Commit();
        const float size = text.label->size * text.label->gameObject->transform.Scale().y;
        const float needed = size >= 24 || (text.label->bold && size >= 18.6f) ? 3 : 4.5f;
        const float contrast = ContrastOf(text, ground);
        const Vector2 middle = {text.box.x + text.box.width / 2, text.box.y + text.box.height / 2};
        if (contrast < needed && CoverOver(*text.label, middle) < 0.1f)
            faults.Add(text.name + " is hard to read: contrast " + ToText(std::round(contrast * 10) / 10));
    }
    return faults;
}
