// Facts about the computer, for reports of faults.
#pragma once

#include <cstddef>
#include <string>

namespace Machine {

std::size_t MemoryInUse(); // bytes used by this program

// Unknown values are empty or 0.
struct Facts {
    std::string model, name, system, graphics;
    std::string kind;                           // "Laptop" or "Desktop"
    std::size_t memory = 0, graphicsMemory = 0; // bytes
    int largestTexture = 0;                     // pixels along a side
};
Facts Describe();

} // namespace Machine
