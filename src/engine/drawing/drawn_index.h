// Finds visible objects by their place. The world is divided into squares; each object is listed in the
// square that contains its middle.
#pragma once

#include "engine/drawing/drawn.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

class DrawnIndex {
public:
    struct Entry {
        float left, bottom, right, top;
        std::uint32_t layerBit;
        std::uint64_t depth; // sorts from back to front; with equal z the newer object is in front
        Drawn* drawn;
    };
    using Square = std::vector<Entry>;

    static DrawnIndex& Get();

    void Changed(Drawn& drawn);
    void Remove(Drawn& drawn);

    // The objects of these layers in this area, from back to front. Valid until something changes.
    const std::vector<std::pair<std::uint64_t, Drawn*>>& Find(const Rect& view, std::uint32_t layerBits);

private:
    void UpdateChanged();
    void TakeOut(Drawn& drawn);
    Square& SquareFor(const Entry& entry);
    static bool Measure(Drawn& drawn, Entry& entry);

    std::vector<Drawn*> changed; // since the last search
    std::unordered_map<std::uint64_t, Square> squares;
    Square large; // objects larger than a square
    std::vector<std::pair<std::uint64_t, Drawn*>> found;
};
