#include "audio/materials.h"

#include <cmath>
#include <map>

namespace {

constexpr float Pi = 3.14159265f;

// Plucked at a fifth of its length, so every fifth overtone is missing. The high overtones are a little
// sharp, because the string is stiff.
std::vector<Partial> PluckedString() {
    std::vector<Partial> partials;
    for (int k = 1; k <= 14; ++k) {
        float n = static_cast<float>(k);
        partials.push_back({n * std::sqrt(1 + 0.0004f * n * n),
                            std::fabs(std::sin(n * Pi / 5)) / std::pow(n, 1.2f), 1 / (1 + 0.35f * (n - 1))});
    }
    return partials;
}

} // namespace

const std::vector<Partial>& PartialsOf(Material material) {
    static const std::map<Material, std::vector<Partial>> all = {
        {Material::Wood, {{1, 1, 1}, {2.57f, 0.5f, 0.55f}, {4.64f, 0.35f, 0.35f}, {6.98f, 0.2f, 0.2f}}},
        {Material::Stone,
         {{1, 1, 1},
          {1.42f, 0.8f, 0.8f},
          {1.97f, 0.7f, 0.6f},
          {2.71f, 0.6f, 0.5f},
          {3.9f, 0.4f, 0.3f},
          {5.3f, 0.3f, 0.2f}}},
        {Material::Skin,
         {{1, 1, 1},
          {1.59f, 0.55f, 0.6f},
          {2.14f, 0.35f, 0.45f},
          {2.3f, 0.3f, 0.4f},
          {2.92f, 0.2f, 0.3f},
          {3.6f, 0.12f, 0.2f}}},
        {Material::Metal,
         {{1, 0.7f, 1},
          {1.58f, 0.9f, 0.9f},
          {2.24f, 1, 0.8f},
          {2.92f, 0.7f, 0.7f},
          {3.46f, 0.7f, 0.6f},
          {4.61f, 0.5f, 0.5f},
          {5.93f, 0.4f, 0.4f},
          {7.7f, 0.25f, 0.25f}}},
        {Material::Coin,
         {{1, 1, 1},
          {1.015f, 0.6f, 0.9f},
          {2.19f, 0.7f, 0.6f},
          {2.83f, 0.5f, 0.5f},
          {3.72f, 0.45f, 0.4f},
          {4.9f, 0.3f, 0.3f}}},
        {Material::Glass,
         {{1, 1, 1}, {2.32f, 0.5f, 0.6f}, {4.25f, 0.3f, 0.35f}, {6.63f, 0.16f, 0.2f}, {9.38f, 0.08f, 0.1f}}},
        {Material::Bell, // like a hand bell: clear, with a strong twelfth
         {{1, 1, 1},
          {1.003f, 0.5f, 0.9f},
          {2, 0.2f, 0.5f},
          {3.01f, 0.45f, 0.45f},
          {4.2f, 0.15f, 0.25f},
          {5.43f, 0.1f, 0.18f}}},
        {Material::Gong, // heavy and dark, with a minor third in it
         {{0.5f, 0.35f, 1},
          {1, 1, 0.7f},
          {1.19f, 0.45f, 0.6f},
          {1.5f, 0.3f, 0.45f},
          {2, 0.7f, 0.4f},
          {2.51f, 0.25f, 0.25f},
          {3.01f, 0.2f, 0.2f},
          {4.17f, 0.15f, 0.14f}}},
        {Material::Bar, {{1, 1, 1}, {3.98f, 0.28f, 0.3f}, {9.2f, 0.1f, 0.1f}}},
        {Material::String, PluckedString()}};
    static const std::vector<Partial> none;
    auto found = all.find(material);
    return found == all.end() ? none : found->second;
}

Vowel VowelOf(char letter) {
    switch (letter) {
    case 'e': return {{490, 1820, 2550}, {1, 0.4f, 0.25f}};
    case 'i': return {{310, 2250, 3000}, {1, 0.3f, 0.25f}};
    case 'o': return {{450, 800, 2600}, {1, 0.5f, 0.08f}};
    case 'u': return {{330, 700, 2300}, {1, 0.25f, 0.04f}};
    default: return {{750, 1200, 2600}, {1, 0.6f, 0.2f}};
    }
}
