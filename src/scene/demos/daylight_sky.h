// A sky as the air makes it, painted anew some times a second, with a clock that runs five times as fast as
// the player's and sliders for all that it depends on.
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

    // Where a direction is seen in the picture, 0 .. 1: all around from left to right, up to the zenith.
    static Vector2 PlaceOf(const Sun& sun);

private:
    // How much of the light of each colour the air and the haze scatter on the way through a kilometre, in
    // all directions and into a single one.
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
    float glow = 0.67f; // how closely the haze lights up around the sun
    float exposure = 0.9f, contrast = 1;
    float airShare = 1, hazeShare = 1.5f;
    float thickness = 12; // of the air, in kilometres
    float sunStrength = 13;
};
