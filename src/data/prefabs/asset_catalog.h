// The prefabs that boards and status panels make copies of while they run, by fixed places, and the names of
// talking figures.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"

#include <string>
#include <unordered_map>

class Prefab;
struct Game;

struct AssetCatalogRecord {
    AssetCatalogRecord(); // fills the names

    Array<Ref<Prefab>, 4> GroundCards;
    Array<Ref<Prefab>, 21>
        PopupPrefabs; // numbers over hero and monster, healing of uncovered cells, defeat title
    Array<Ref<Prefab>, 23> PanelPrefabs; // banners, results, shops, help pages, unlock notices

    void LoadAll(const Game& game); // for its mode, world and course

    std::unordered_map<std::string, std::string> LookNames; // by the look that a figure's record ends with
    // An unknown look has the name of the first figure, whose picture it shows.
    const std::string& LookName(const std::string& look) const;
};

extern AssetCatalogRecord AssetCatalog;
