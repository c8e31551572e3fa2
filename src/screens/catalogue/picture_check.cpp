// Part of --check: whoever adds a thing to the game hears of the picture that it lacks.
#include "data/tables/item_catalogue.h"
#include "engine/pictures/pictures.h"
#include "engine/program/app.h"
#include "hud/bag/item_words.h"
#include "screens/catalogue/catalogue_entries.h"

#include <set>

static const bool checksThings = App::AddCheck([](List<std::string>& mistakes) {
    std::set<std::string> missing;
    const auto look = [&](const std::string& collection, const std::string& picture) {
        const SpriteCollection* pictures = Pictures::Collection(collection);
        if (!pictures || pictures->Id(picture) < 0) missing.insert(collection + "/" + picture);
    };
    using enum CatalogueSection;
    for (const CatalogueSection section : {Monsters, Dice, Scrolls, Flasks, Heroes}) {
        for (const CatalogueEntry& entry : EntriesOf(section, 1)) look(entry.pictures, entry.picture);
    }
    for (int item = 0; item < ItemCatalogue::Items.Count(); ++item) look("bag", PictureOf({.item = item}));
    for (const std::string& picture : missing)
        mistakes.Add("The game shows " + picture + ", and there is no such picture.");
    return std::string(missing.empty() ? "All" : "Not all") + " things in the game have a picture";
});
