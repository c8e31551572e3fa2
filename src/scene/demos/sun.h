// Computes the place of the sun, and the colour of its light after passing through the air.
#pragma once

#include "engine/base/maths.h"

struct SunView {
    float day = 150, hours = 8;                      // day of the year; hour of the day
    float latitude = 0, longitude = 0, timeZone = 0; // degrees; hours
    float turbidity = 2;                             // how hazy the air is
};

struct Sun {
    float azimuth = 0, altitude = 0, zenith = 0; // radians
    Vector3 direction;                           // towards it; y is up
    Color light;
};

Sun SunFor(const SunView& view);
