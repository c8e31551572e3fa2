// Part of --check: whoever adds a thing to the game hears of the picture that it lacks.
#include "data/state/game_state.h"
#include "data/tables/item_catalogue.h"
#include "engine/drawing/sprite.h"
#include "engine/program/app.h"
#include "hud/bag/item_words.h"
#include "screens/catalogue/catalogue_entries.h"

#include <set>

static const bool checksThings = App::AddCheck([](List<std::string>& mistakes) {
    std::set<std::string> missing;
    const auto look = [&](const std::string& picture) {
        if (!Resources::Load<SpriteAsset>(picture)) missing.insert(picture);
    };
    using enum CatalogueSection;
    for (const CatalogueSection section : {Dice, Scrolls, Flasks, Heroes}) {
        for (const CatalogueEntry& entry : EntriesOf(section, 1)) look(entry.picture);
    }
    for (const bool hard : {false, true}) {
        InPlay.hard = hard;
        for (const CatalogueEntry& entry : EntriesOf(Monsters, AllWorlds)) look(entry.picture);
    }
    for (int item = 0; item < ItemCatalogue::Items.Count(); ++item) look("bag/" + PictureOf({.item = item}));
    for (const std::string& picture : missing)
        mistakes.Add("The game shows " + picture + ", and there is no such picture.");
    return std::string(missing.empty() ? "All" : "Not all") + " things in the game have a picture";
});
