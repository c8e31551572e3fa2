#include "engine/base/maths.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

constexpr double DegreesToRadians = 0.017453292519943295;

int ToInt(double value) {
    if (std::isnan(value)) return 0;
    return static_cast<int>(
        std::clamp<double>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

} // namespace

float Vector2::Length() const {
    return std::sqrt(x * x + y * y);
}

float Vector3::Length() const {
    return std::sqrt(Dot(*this, *this));
}

Vector3 Vector3::Normalised() const {
    float length = Length();
    return length > 0 ? *this / length : Vector3{};
}

Vector3 Vector3::Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

Vector3 Vector3::Lerp(Vector3 a, Vector3 b, float t) {
    return t < 1 ? a + (b - a) * Clamp01(t) : b;
}

Quaternion Quaternion::operator*(Quaternion b) const {
    return {w * b.x + x * b.w + y * b.z - z * b.y, w * b.y - x * b.z + y * b.w + z * b.x,
            w * b.z + x * b.y - y * b.x + z * b.w, w * b.w - x * b.x - y * b.y - z * b.z};
}

Vector3 Quaternion::operator*(Vector3 v) const {
    Vector3 axis = {x, y, z};
    Vector3 turned = Vector3::Cross(axis, v) * 2.0f;
    return v + turned * w + Vector3::Cross(axis, turned);
}

Quaternion Quaternion::Inverse() const {
    return {-x, -y, -z, w};
}

Quaternion Quaternion::Normalised() const {
    float length = std::sqrt(x * x + y * y + z * z + w * w);
    return length > 0 ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion{};
}

Vector3 Quaternion::EulerAngles() const {
    double sinX = 2.0 * (double(w) * x - double(y) * z);
    double angleX, angleY, angleZ;
    if (std::abs(sinX) > 0.999999) { // looking straight up or down: y and z turn about the same axis
        angleX = std::copysign(90 * DegreesToRadians, sinX);
        angleY =
            std::atan2(-2.0 * (double(x) * z - double(w) * y), 1 - 2.0 * (double(y) * y + double(z) * z));
        angleZ = 0;
    } else {
        angleX = std::asin(sinX);
        angleY = std::atan2(2.0 * (double(w) * y + double(x) * z), 1 - 2.0 * (double(x) * x + double(y) * y));
        angleZ = std::atan2(2.0 * (double(w) * z + double(x) * y), 1 - 2.0 * (double(x) * x + double(z) * z));
    }
    auto degrees = [](double radians) {
        double value = radians / DegreesToRadians;
        return static_cast<float>(value < 0 ? value + 360 : value);
    };
    return {degrees(angleX), degrees(angleY), degrees(angleZ)};
}

Quaternion Quaternion::Euler(float x, float y, float z) {
    return AngleAxis(y, {0, 1, 0}) * AngleAxis(x, {1, 0, 0}) * AngleAxis(z, {0, 0, 1});
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    axis = axis.Normalised();
    double half = degrees * DegreesToRadians / 2;
    float s = static_cast<float>(std::sin(half));
    return {axis.x * s, axis.y * s, axis.z * s, static_cast<float>(std::cos(half))};
}

Quaternion Quaternion::Slerp(Quaternion a, Quaternion b, float t) {
    t = Clamp01(t);
    float dot = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    if (dot < 0) {
        b = {-b.x, -b.y, -b.z, -b.w};
        dot = -dot;
    }
    float fromA = 1 - t, fromB = t;
    if (dot < 0.9995f) {
        float angle = std::acos(dot), sine = std::sin(angle);
        fromA = std::sin((1 - t) * angle) / sine;
        fromB = std::sin(t * angle) / sine;
    }
    return Quaternion{a.x * fromA + b.x * fromB, a.y * fromA + b.y * fromB, a.z * fromA + b.z * fromB,
                      a.w * fromA + b.w * fromB}
        .Normalised();
}

Color Color::Lerp(Color a, Color b, float t) {
    t = Clamp01(t);
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

int RoundToInt(float value) {
    return ToInt(std::nearbyint(value));
}
int CeilToInt(float value) {
    return ToInt(std::ceil(value));
}
int FloorToInt(float value) {
    return ToInt(std::floor(value));
}
int PercentUp(float value, int percent) {
    return CeilToInt(static_cast<float>(static_cast<double>(value) * percent / 100));
}
float Clamp(float value, float low, float high) {
    return value < low ? low : value > high ? high : value;
}
int Clamp(int value, int low, int high) {
    return value < low ? low : value > high ? high : value;
}
float Clamp01(float value) {
    return Clamp(value, 0.0f, 1.0f);
}
float Lerp(float a, float b, float t) {
    return t < 1 ? a + (b - a) * Clamp01(t) : b;
}
