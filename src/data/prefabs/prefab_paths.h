// Fills arrays of prefabs from tables of paths. A path may hold names in braces, {world} or {half}, which
// stand for what the game's state makes of them.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/prefab.h"

#include <initializer_list>
#include <span>
#include <string>
#include <utility>
#include <vector>

struct Game;

class PathNames {
public:
    PathNames(std::initializer_list<std::pair<std::string, std::string>> names);
    std::string Fill(const char* path) const;

private:
    std::vector<std::pair<std::string, std::string>> names; // with their braces
};

// Whose tiles and covers the level has: special boards borrow those of the fifth world.
std::string TileWorld(const Game& game);

// Null when there is no file.
Ref<Prefab> LoadPrefab(const std::string& path);

struct PrefabSlot {
    int slot;
    const char* path;
};

// A path without a file empties its slot.
template<std::size_t N>
void LoadSlots(Array<Ref<Prefab>, N>& prefabs, std::span<const PrefabSlot> slots, const PathNames& names) {
    for (const PrefabSlot& each : slots) prefabs[each.slot] = LoadPrefab(names.Fill(each.path));
}

// The shapes of corner tiles, in the order in which they are numbered.
inline constexpr const char* tileShapes[15] = {
    "-lower-right",
    "-upper-right",
    "-upper-left",
    "-lower-left",
    "-no-lower-right",
    "-no-lower-left",
    "-no-upper-left",
    "-no-upper-right",
    "-left",
    "-upper",
    "-right",
    "-lower",
    "-diagonal-rising",
    "-diagonal-falling",
    "-full",
};

namespace PathEndings {
const char* Full(const Game& game); // "-full" in the hard course and on the puzzle board, else nothing
std::string
Points(const Game& game); // "-mode-3" where found items of attack and defence are worth points, else nothing
} // namespace PathEndings

// Every path that boards, panels and the editor may ask for in any world, mode and look, and that has no
// prefab yet.
List<std::string> MissingPrefabs();
