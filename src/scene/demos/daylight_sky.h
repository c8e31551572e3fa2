// A realistic sky that is painted several times a second. Its clock is five times as fast as real time. A
// slider shows the hour, and begins a new day at its end; the others change how the sky looks.
#pragma once

#include "engine/drawing/texture.h"
#include "engine/objects/component.h"
#include "scene/demos/sun.h"

#include <memory>

class DaylightSky : public Component {
public:
    bool showControls = false;
    SunView view;
    Sun sun;

    void Start() override;
    void Update() override;
    void OnGui() override;

    // The place of a direction in the picture, 0 to 1: x around the horizon, y up to the zenith.
    static Vector2 PlaceOf(const Sun& sun);

private:
    // How much light of each colour the air and the haze scatter within a kilometre, in all directions and in
    // a single one.
    struct Scattering {
        Vector3 air, haze, airInto, hazeInto;
    };
    Scattering Scatters() const;
    void Paint();
    void AdvanceClock();
    Color ColorAt(float around, float altitude, const Scattering& scatters) const;

    std::unique_ptr<Texture2D> picture;
    float secondsOfDay = 60000;
    float airFactor = 989, hazeFactor = 0.5f;
    float glow = 0.67f; // how much the glow of the haze is concentrated around the sun
    float exposure = 0.9f, contrast = 1;
    float airShare = 1, hazeShare = 1.5f;
    float thickness = 12; // of the air, in kilometres
    float sunStrength = 13;
};
