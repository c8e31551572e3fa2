// Part of --check: names the pictures, cards and sounds that something new in the game still lacks.
#include "audio/sound_catalogue.h"
#include "data/state/in_play.h"
#include "data/state/player_settings.h"
#include "data/tables/asset_names.h"
#include "data/tables/item_catalogue.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/player_options.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/prefab.h"
#include "engine/program/app.h"
#include "hud/bag/item_words.h"
#include "screens/catalogue/catalogue_entries.h"

#include <set>

namespace {

// Prefabs for all grounds and walls that boards and the editor can show, in every world and look.
std::set<std::string> Grounds() {
    std::set<std::string> prefabs;
    const auto add = [&](const std::string& world) {
        for (int ground = 0; ground <= Terrains::Water; ++ground) {
            const std::string name = NameOfGround(InPlay, ground, world);
            prefabs.insert({"hud/" + name + "-preview", "editor/" + name + "-button"});
            for (const char* shape : tileShapes) prefabs.insert("tiles/" + name + shape);
        }
    };
    Settings.tileScheme = 0;
    for (InPlay.level.tileTheme = 1; InPlay.level.tileTheme <= 6; ++InPlay.level.tileTheme) add("1");
    Settings.tileScheme = 1;
    for (const char* variant : {TileVariantA, TileVariantB}) {
        InPlay.level.tileVariant = variant;
        for (const char* world : {"1", "2", "3", "4", "5"}) {
            add(world);
            for (int look = 1; look <= 6; ++look)
                prefabs.insert(std::string("tiles/floor-") + world + variant + ToText(look));
        }
    }
    return prefabs;
}

} // namespace

static const bool checksThings = App::AddCheck([](List<std::string>& mistakes) {
    std::set<std::string> missing;
    const auto look = [&](const std::string& picture) {
        if (!Resources::Load<SpriteAsset>(picture)) missing.insert("picture " + picture);
    };
    const auto want = [&](const std::string& prefab) {
        if (!Resources::Load<Prefab>(prefab)) missing.insert("prefab " + prefab);
    };
    using enum CatalogueSection;
    for (const CatalogueSection section : {Dice, Scrolls, Flasks, Heroes}) {
        for (const CatalogueEntry& entry : EntriesOf(section, 1)) look(entry.picture);
    }
    for (const PlayerOption& option : PlayerOptions()) {
        for (const PlayerOption::Choice& choice : option.choices) look(std::string("menu/") + choice.picture);
    }
    for (int kind = 0; kind < MonsterKinds::Count; ++kind) {
        const std::string cry = "monster-cry-" + ToText(kind);
        if (!SoundCatalogue::Has(cry)) missing.insert("sound " + cry);
        for (int world = 1; world <= 4; ++world) {
            for (int grade = 1; grade <= 3; ++grade) {
                const MonsterNature monster = {.kind = kind, .world = world, .grade = grade};
                for (const bool hard : {false, true}) look(PictureOf(monster, hard));
            }
        }
    }
    for (const std::string& prefab : Grounds()) want(prefab);
    for (int hero = 0; hero < 5; ++hero) {
        for (const char* figure : {FigureSuffixA, FigureSuffixB})
            want("hero/figure-" + ToText(hero) + figure);
    }
    for (int kind = 0; kind < ItemKinds::Count; ++kind) {
        const std::string name = NameOfThing(kind);
        if (name.empty()) continue;
        want("items/" + name);
        if (kind != ItemKinds::Ability) want("hud/" + name + "-preview"); // each skill has its own card
        if (kind != ItemKinds::Exit) want("editor/" + name + "-preview");
    }
    for (int item = 0; item < ItemCatalogue::Items.Count(); ++item) look("bag/" + PictureOf({.item = item}));
    for (const std::string& each : missing) mistakes.Add("There is no " + each + ", and the game wants it.");
    constexpr std::size_t roomForOptions = 9;
    if (PlayerOptions().size() > roomForOptions)
        mistakes.Add("The options panel of the boards has room for 9 rows only (assets/scenes/Board.yaml).");
    return std::string(missing.empty() ? "All" : "Not all") + " things in the game can be seen and heard";
});
