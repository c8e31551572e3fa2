// A quick hash to compare things; not for secrets. It continues from the hash of the values before, so their
// order counts.
#pragma once

#include <cstddef>
#include <cstdint>
#include <cstring>

inline std::uint64_t Fingerprint(std::uint64_t before, std::uint64_t number) {
    number = (before ^ number) * 0x9E3779B97F4A7C15u;
    return number ^ number >> 32;
}

inline std::uint64_t Fingerprint(std::uint64_t before, const void* bytes, std::size_t count) {
    const auto* place = static_cast<const char*>(bytes);
    for (; count > 0; place += 8) {
        std::uint64_t eight = 0;
        const std::size_t part = count < 8 ? count : 8;
        std::memcpy(&eight, place, part);
        before = Fingerprint(before, eight);
        count -= part;
    }
    return before;
}
