#include "scene/demos/daylight_sky.h"

#include "engine/base/clock.h"
#include "engine/controls/gui.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "scene/demos/scene_light.h"

#include <cmath>
#include <cstdio>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;
constexpr float Red = 6.5e-7f, Green = 5.7e-7f, Blue = 4.75e-7f; // wavelengths in metres

Vector3 ForEachColor(float (*value)(float wave), float factor) {
    return Vector3{value(Red), value(Green), value(Blue)} * factor;
}
float Square(float wave) {
    return 1 / (wave * wave);
}
float Fourth(float wave) {
    return Square(wave) * Square(wave);
}

} // namespace

// The sunlight on everything below its quad, and on the mist at the horizon.
class SunLight : public Component {
public:
    Ref<DaylightSky> sky;
    Ref<Renderer> mist;
    Ref<GameObject> disc; // moves over the sky

    void Update() override {
        sky->view.latitude = Clamp(sky->view.latitude, -90.0f, 90.0f);
        const Sun& sun = sky->sun = SunFor(sky->view);
        gameObject->GetComponent<SceneLight>()->color = sun.light;
        mist->SetColor({sun.light.r, sun.light.g, sun.light.b, mist->color.a});
        const Vector2 place = DaylightSky::PlaceOf(sun);
        disc->SetActive(place.y > 0);
        disc->transform.SetLocalPosition({place.x - 0.5f, place.y - 0.5f, -1});
    }
};

COMPONENT(SunLight)
    .field("sky", &SunLight::sky)
    .field("mist", &SunLight::mist)
    .field("disc", &SunLight::disc);
COMPONENT(DaylightSky).field("showControls", &DaylightSky::showControls);

Vector2 DaylightSky::PlaceOf(const Sun& sun) {
    const float around = 1 - sun.azimuth / (2 * Pi);
    return {around - std::floor(around), sun.altitude / (Pi / 2)};
}

void DaylightSky::Start() {
    picture = std::make_unique<Texture2D>(240, 80);
    gameObject->GetComponent<Renderer>()->SetTexture(picture.get());
    sun = SunFor(view);
    AdvanceClock();
    Paint();
}

void DaylightSky::AdvanceClock() {
    secondsOfDay += 5;
    After(1, &DaylightSky::AdvanceClock);
}

void DaylightSky::Update() {
    constexpr float LastHour = 23;
    if (view.hours >= LastHour) secondsOfDay = 0;
    view.hours = secondsOfDay / 3600;
    constexpr int FramesForPicture = 6;
    if (Time::FrameNumber() % FramesForPicture == 0) Paint();
}

DaylightSky::Scattering DaylightSky::Scatters() const {
    constexpr float Molecules = 1.4646475e26f, Refraction = 0.0005801916f;
    const float air = airFactor * Pi * Pi * Refraction * Refraction * 6.105f / Molecules;
    const float density = (0.6544f * view.turbidity - 0.651f) * 1e-16f;
    const float haze = hazeFactor * 0.434f * density * 4 * Pi * Pi;
    const float all = 0.434f * density * Pi * 4 * Pi * Pi;
    const Vector3 towards = ForEachColor(Square, haze);
    return {ForEachColor(Fourth, 8 * air / 3), Scaled(towards, {0.685f, 0.679f, 0.670f}) * all,
            ForEachColor(Fourth, air / 2), towards / 2};
}

void DaylightSky::Paint() {
    const Scattering scatters = Scatters();
    const auto width = static_cast<float>(picture->Width()), height = static_cast<float>(picture->Height());
    for (int y = 0; y < picture->Height(); ++y) {
        for (int x = 0; x < picture->Width(); ++x) {
            const float around = (static_cast<float>(x) + 0.5f) / width * 2 * Pi;
            const float altitude = (static_cast<float>(y) + 0.5f) / height * Pi / 2;
            picture->SetPixel(x, y, ColorAt(around, altitude, scatters));
        }
    }
    picture->Apply();
}

Color DaylightSky::ColorAt(float around, float altitude, const Scattering& scatters) const {
    const Vector3 direction = {std::cos(altitude) * std::cos(around), std::sin(altitude),
                               std::cos(altitude) * std::sin(around)};
    const float towardsSun = Vector3::Dot(direction, sun.direction);
    const float way = thickness / (direction.y + 0.02f);
    constexpr float DayBlue = 3; // brightness of the day for eyes that are used to it
    const float airGlow = DayBlue * airShare * (1 + towardsSun * towardsSun);
    const float hazeGlow = hazeShare * (1 - glow * glow) /
                           std::pow(std::max(1 + glow * glow - 2 * glow * towardsSun, 0.001f), 1.5f);
    const auto shade = [&](float air, float haze, float airInto, float hazeInto, float light) {
        const float scattered = (airInto * airGlow + hazeInto * hazeGlow) / (air + haze);
        const float seen = sunStrength * light * scattered * (1 - std::exp(-(air + haze) * way));
        return std::pow(1 - std::exp(-seen * exposure), std::max(contrast, 0.01f));
    };
    const auto& [air, haze, airInto, hazeInto] = scatters;
    return {shade(air.x, haze.x, airInto.x, hazeInto.x, sun.light.r),
            shade(air.y, haze.y, airInto.y, hazeInto.y, sun.light.g),
            shade(air.z, haze.z, airInto.z, hazeInto.z, sun.light.b), 1};
}

void DaylightSky::OnGui() {
    if (!showControls) return;
    struct Row {
        const char* name;
        float& value;
        float from, to;
    };
    const Row rows[] = {{"Hour", view.hours, 0, 23},
                        {"Brightness", exposure, 0, 2},
                        {"Glow of the sun", glow, 0, 1},
                        {"Air", airFactor, 0, 10000},
                        {"Haze", hazeFactor, 0, 5},
                        {"Contrast", contrast, 0, 2},
                        {"Light of the air", airShare, 0, 6},
                        {"Light of the haze", hazeShare, 0, 6},
                        {"Depth of the air", thickness, 10, 20},
                        {"Strength of the sun", sunStrength, 10, 20}};
    const Gui::Area area({0, 10, 600, 400});
    float top = 12;
    for (const Row& row : rows) {
        char text[64];
        std::snprintf(text, sizeof text, "%s %.2f", row.name, row.value);
        Gui::Label({16, top + 4, 220, 24}, text);
        Gui::Slider({236, top, 340, 30}, row.value, row.from, row.to);
        top += 37;
    }
}
