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

std::string Kind() {
    const SDL_PowerState battery = SDL_GetPowerInfo(nullptr, nullptr);
    if (battery == SDL_POWERSTATE_UNKNOWN) return "";
    return battery == SDL_POWERSTATE_NO_BATTERY ? "Desktop" : "Laptop";
}

// Bytes of memory on the graphics device that draws the window. 0: the driver doesn't say.
std::size_t GraphicsMemory() {
    constexpr unsigned WholeMemory = 0x9048; // in kilobytes
    if (!SDL_GL_GetCurrentContext() || !SDL_GL_ExtensionSupported("GL_NVX_gpu_memory_info")) return 0;
    auto getInteger = reinterpret_cast<void (*)(unsigned, int*)>(SDL_GL_GetProcAddress("glGetIntegerv"));
    int kilobytes = 0;
    if (getInteger) getInteger(WholeMemory, &kilobytes);
    return static_cast<std::size_t>(kilobytes) * 1024;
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
    facts.kind = Kind();
    facts.graphicsMemory = GraphicsMemory();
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
