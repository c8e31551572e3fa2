#include "scene/demos/sun.h"

#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

Color LightAfterAir(float zenith, float turbidity) {
    const float haze = 0.04608366f * turbidity - 0.04586026f;
    const float air = 1 / (std::cos(zenith) + 0.15f * (93.885f - zenith * 180 / Pi));
    const auto passes = [&](float wave) {
        if (air < 0) return 0.0f;
        return std::exp(-air * 0.008735f * std::pow(wave, -4.08f)) *
               std::exp(-air * haze * std::pow(wave, -1.3f));
    };
    return {passes(0.65f), passes(0.57f), passes(0.475f), 1};
}

} // namespace

Sun SunFor(const SunView& view) {
    const float latitude = view.latitude * Pi / 180;
    const float solarTime = view.hours + 0.17f * std::sin(4 * Pi * (view.day - 80) / 373) -
                            0.129f * std::sin(2 * Pi * (view.day - 8) / 355) +
                            12 * (view.timeZone * 15 - view.longitude) / Pi;
    const float declination = 0.4093f * std::sin(2 * Pi * (view.day - 81) / 368);
    const float hour = Pi * solarTime / 12;
    const float height = std::sin(latitude) * std::sin(declination) -
                         std::cos(latitude) * std::cos(declination) * std::cos(hour);
    Sun sun;
    sun.altitude = std::asin(Clamp(height, -1.0f, 1.0f));
    sun.zenith = Pi / 2 - sun.altitude;
    sun.azimuth = std::atan2(-std::cos(declination) * std::sin(hour),
                             -(std::cos(latitude) * std::sin(declination) +
                               std::sin(latitude) * std::cos(declination) * std::cos(hour)));
    const float around = 2 * Pi - sun.azimuth;
    sun.direction = {std::cos(sun.altitude) * std::cos(around), std::sin(sun.altitude),
                     std::cos(sun.altitude) * std::sin(around)};
    sun.light = LightAfterAir(sun.zenith, view.turbidity);
    return sun;
}
