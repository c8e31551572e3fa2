#include "engine/program/machine.h"

#include "engine/drawing/drawing.h"

#include <SDL.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <fstream>

namespace {

const auto pageSize = static_cast<std::size_t>(sysconf(_SC_PAGESIZE));

std::string FirstLine(const char* path) {
    std::string line;
    std::getline(std::ifstream(path) >> std::ws, line);
    return line;
}

} // namespace

std::size_t Machine::MemoryInUse() {
    std::size_t whole = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> whole >> resident;
    return resident * pageSize;
}

Machine::Facts Machine::Describe() {
    Facts facts;
    facts.model = FirstLine("/sys/devices/virtual/dmi/id/product_name");
    facts.memory = static_cast<std::size_t>(sysconf(_SC_PHYS_PAGES)) * pageSize;
    if (utsname system; uname(&system) == 0) {
        facts.name = system.nodename;
        facts.system = std::string(system.sysname) + " " + system.release + ", " + system.machine;
    }
    if (SDL_RendererInfo device; SDL_GetRendererInfo(Drawing::Device(), &device) == 0) {
        facts.graphics = device.name;
        facts.largestTexture = device.max_texture_width;
    }
    return facts;
}
