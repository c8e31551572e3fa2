/*
 * Lets a view find its objects without looking at everything. Changes are only collected; the next
 * search measures each changed object once, however often it moved, and files it under the square
 * of its middle or among the large ones. Measuring also stores the pose used for drawing, so a
 * search must come first. Objects remember their list positions, which makes removal a swap with
 * the last entry.
 */
#include "engine/drawing/drawn_index.h"

#include "engine/objects/game_object.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace {

constexpr float SquareSize = 256;

// Rounding down instead of a plain cast keeps the squares around 0 equally large: -10 gives -1 and
// 10 gives 0. The limits keep the cast defined for places far away.
std::int32_t SquareNumber(float place) {
    return static_cast<std::int32_t>(std::clamp(std::floor(place / SquareSize), -1e8f, 1e8f));
}

// Going through unsigned numbers keeps the sign bits of a negative row out of the column's half.
std::uint64_t SquareKey(std::int32_t column, std::int32_t row) {
    return static_cast<std::uint64_t>(static_cast<std::uint32_t>(column)) << 32 |
           static_cast<std::uint32_t>(row);
}

// Turns a float into a whole number with the same order.
std::uint32_t Ordered(float value) {
    auto bits = std::bit_cast<std::uint32_t>(value + 0.0f); // turns -0 into 0
    // Positive floats already sort like their bits and only move above the negative ones. For
    // negative ones a larger magnitude means a smaller number, so all their bits are inverted.
    return bits & 0x80000000u ? ~bits : bits | 0x80000000u;
}

} // namespace

DrawnIndex& DrawnIndex::Get() {
    static DrawnIndex index;
    return index;
}

void DrawnIndex::Changed(Drawn& drawn) {
    if (drawn.changedAt >= 0) return;
    drawn.changedAt = static_cast<int>(changed.size());
    changed.push_back(&drawn);
}

void DrawnIndex::Remove(Drawn& drawn) {
    if (drawn.changedAt >= 0) {
        Drawn*& hole = changed[static_cast<std::size_t>(drawn.changedAt)];
        hole = changed.back();
        // If the object is itself the last entry, this writes its own number again, so changedAt
        // can be cleared only afterwards.
        hole->changedAt = drawn.changedAt;
        changed.pop_back();
        drawn.changedAt = -1;
    }
    TakeOut(drawn);
}

void DrawnIndex::TakeOut(Drawn& drawn) {
    auto* square = static_cast<Square*>(drawn.square);
    if (!square) return;
    Entry& hole = (*square)[static_cast<std::size_t>(drawn.slot)];
    hole = square->back();
    hole.drawn->slot = drawn.slot;
    square->pop_back();
    drawn.square = nullptr;
}

bool DrawnIndex::Measure(Drawn& drawn, Entry& entry) {
    const Transform& transform = drawn.gameObject->transform;
    Vector3 position = transform.Position(), scale = transform.Scale();
    Quaternion rotation = transform.Rotation();
    Drawn::Pose& pose = drawn.pose;
    pose = {{position.x, position.y}, {scale.x, 0}, {0, scale.y}};
    if (rotation != Quaternion{}) {
        Vector3 right = rotation * Vector3{scale.x, 0, 0}, up = rotation * Vector3{0, scale.y, 0};
        pose.right = {right.x, right.y};
        pose.up = {up.x, up.y};
    }
    Rect box = drawn.LocalBox();
    Vector2 corner = pose.At(box.x, box.y), right = pose.right * box.width, up = pose.up * box.height;
    // The lower bounds add the negative parts of both sides to the corner, the upper bounds the
    // positive parts. A box of 2 by 1 turned by 90 degrees has the sides (0, 2) and (-1, 0): it
    // reaches 1 to the left of the corner and 2 above it.
    entry.left = corner.x + std::min(right.x, 0.0f) + std::min(up.x, 0.0f);
    entry.right = corner.x + std::max(right.x, 0.0f) + std::max(up.x, 0.0f);
    entry.bottom = corner.y + std::min(right.y, 0.0f) + std::min(up.y, 0.0f);
    entry.top = corner.y + std::max(right.y, 0.0f) + std::max(up.y, 0.0f);
    if (float reach = drawn.Reach() * std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)});
        reach > 0) {
        entry.left -= reach;
        entry.right += reach;
        entry.bottom -= reach;
        entry.top += reach;
    }
    entry.layerBit = 1u << (drawn.gameObject->Layer() & 31);
    entry.depth = static_cast<std::uint64_t>(~Ordered(position.z)) << 32 | drawn.born;
    entry.drawn = &drawn;
    // False for bars whose maximum is 0: their size is not a number.
    return std::isfinite(entry.left + entry.right + entry.bottom + entry.top + position.z);
}

DrawnIndex::Square& DrawnIndex::SquareFor(const Entry& entry) {
    if (entry.right - entry.left > SquareSize || entry.top - entry.bottom > SquareSize) return large;
    // Creates the square if needed. Squares keep their address when the map grows, so objects can
    // point to them.
    return squares[SquareKey(SquareNumber((entry.left + entry.right) / 2),
                             SquareNumber((entry.bottom + entry.top) / 2))];
}

void DrawnIndex::UpdateChanged() {
    for (Drawn* drawn : changed) {
        drawn->changedAt = -1;
        Entry entry;
        if (!Measure(*drawn, entry)) {
            // Such an object stays out of all searches until it is reported again with finite
            // bounds.
            TakeOut(*drawn);
            continue;
        }
        Square& square = SquareFor(entry);
        if (drawn->square == &square) {
            square[static_cast<std::size_t>(drawn->slot)] = entry;
            continue;
        }
        TakeOut(*drawn);
        drawn->square = &square;
        drawn->slot = static_cast<int>(square.size());
        square.push_back(entry);
    }
    changed.clear();
}

const std::vector<std::pair<std::uint64_t, Drawn*>>& DrawnIndex::Find(const Rect& view,
                                                                      std::uint32_t layerBits) {
    UpdateChanged();
    found.clear();
    float right = view.x + view.width, top = view.y + view.height;
    auto search = [&](const Square& square) {
        for (const Entry& entry : square) {
            if (entry.left < right && entry.right > view.x && entry.bottom < top && entry.top > view.y &&
                (entry.layerBit & layerBits)) {
                found.emplace_back(entry.depth, entry.drawn);
            }
        }
    };
    search(large);
    // Objects can reach up to half a square beyond the edge of their square.
    std::int32_t firstColumn = SquareNumber(view.x - SquareSize / 2),
                 lastColumn = SquareNumber(right + SquareSize / 2);
    std::int32_t firstRow = SquareNumber(view.y - SquareSize / 2),
                 lastRow = SquareNumber(top + SquareSize / 2);
    // Counted in double, because the numbers reach 1e8 and the product would overflow an int. A
    // view from x 0 to 1000 asks for the columns -1 to 4. If more squares are asked for than
    // exist, going through the existing ones is shorter.
    double asked = (double(lastColumn) - firstColumn + 1) * (double(lastRow) - firstRow + 1);
    if (asked > static_cast<double>(squares.size())) {
        for (const auto& [key, square] : squares) search(square);
    } else {
        for (std::int32_t column = firstColumn; column <= lastColumn; ++column) {
            for (std::int32_t row = firstRow; row <= lastRow; ++row) {
                auto square = squares.find(SquareKey(column, row));
                if (square != squares.end()) search(square->second);
            }
        }
    }
    std::sort(found.begin(), found.end());
    return found;
}
