// Vectors, rotations, colours and rectangles, and arithmetic with the rounding of the rules.
#pragma once

struct Vector2 {
    float x = 0, y = 0;
    bool operator==(const Vector2&) const = default;
    Vector2 operator+(Vector2 b) const { return {x + b.x, y + b.y}; }
    Vector2 operator-(Vector2 b) const { return {x - b.x, y - b.y}; }
    Vector2 operator*(float f) const { return {x * f, y * f}; }
    float Length() const;
};

struct Vector3 {
    float x = 0, y = 0, z = 0;
    bool operator==(const Vector3&) const = default;
    Vector3 operator+(Vector3 b) const { return {x + b.x, y + b.y, z + b.z}; }
    Vector3 operator-(Vector3 b) const { return {x - b.x, y - b.y, z - b.z}; }
    Vector3 operator-() const { return {-x, -y, -z}; }
    Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
    Vector3& operator+=(Vector3 b) { return *this = *this + b; }
    Vector3& operator-=(Vector3 b) { return *this = *this - b; }
    float Length() const;
    Vector3 Normalised() const; // zero stays zero

    static constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
    static Vector3 Cross(Vector3 a, Vector3 b);
    static Vector3 Lerp(Vector3 a, Vector3 b, float t); // t is held within 0 .. 1, which gives exactly b
};

// Multiplies component by component, as scales do.
inline Vector3 Scaled(Vector3 a, Vector3 b) {
    return {a.x * b.x, a.y * b.y, a.z * b.z};
}

struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;
    bool operator==(const Quaternion&) const = default;
    Quaternion operator*(Quaternion b) const; // first b, then this
    Vector3 operator*(Vector3 v) const;
    Quaternion Inverse() const;
    Quaternion Normalised() const;
    Vector3 EulerAngles() const; // degrees, the inverse of Euler

    // Degrees; turns about z first, then x, then y.
    static Quaternion Euler(float x, float y, float z);
    static Quaternion Euler(Vector3 angles) { return Euler(angles.x, angles.y, angles.z); }
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    static Quaternion Slerp(Quaternion a, Quaternion b, float t);
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
    Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    static Color Lerp(Color a, Color b, float t);
    static const Color White, Black, Red, Green, Blue, Yellow, Grey, Clear;
};
inline constexpr Color Color::White = {1, 1, 1, 1}, Color::Black = {0, 0, 0, 1}, Color::Red = {1, 0, 0, 1},
                       Color::Green = {0, 1, 0, 1}, Color::Blue = {0, 0, 1, 1},
                       Color::Yellow = {1, 0.92f, 0.016f, 1}, Color::Grey = {0.5f, 0.5f, 0.5f, 1},
                       Color::Clear = {0, 0, 0, 0};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
    bool operator==(const Rect&) const = default;
    bool Contains(float px, float py) const {
        return px >= x && px < x + width && py >= y && py < y + height;
    }
};

struct Ray {
    Vector3 origin, direction;
};

int RoundToInt(float value); // halves go to the even number: 2.5 -> 2, 3.5 -> 4
// The value must be a float: the result of a calculation with double is rounded to float before it is rounded
// up or down.
int CeilToInt(float value);
int FloorToInt(float value);
int PercentUp(float value, int percent); // this share of the value, rounded up
float Clamp(float value, float low, float high);
int Clamp(int value, int low, int high);
float Clamp01(float value);
float Lerp(float a, float b, float t); // t is held within 0 .. 1
inline float Sign(float value) {
    return value < 0 ? -1.0f : 1.0f;
}
