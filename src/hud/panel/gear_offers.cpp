#include "hud/panel/gear_offers.h"

#include "data/state/in_play.h"
#include "data/tables/balance.h"
#include "data/tables/item_catalogue.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/finds.h"
#include "rules/hero/shop.h"
#include "ui/kit_button.h"
#include "ui/placing.h"
#include "ui/scene_parts.h"

COMPONENT(GearOffers)
    .field("alwaysAnchor", &GearOffers::alwaysAnchor)
    .field("foundAnchor", &GearOffers::foundAnchor)
    .field("title", &GearOffers::title)
    .field("words", &GearOffers::words)
    .message("PointAt", &GearOffers::PointAt);

namespace {

constexpr int columns = 9;
constexpr float width = 75, height = 70;

struct PotionCard {
    const char* picture;
    const char* name;
    const char* words;
};
constexpr PotionCard potions[3] = {
    {"items/heal-potion", "Health potion", "Restores # health"},
    {"items/energy-potion", "Energy potion", "Restores # energy"},
    {"pictures/revive", "Heart of hope", "Restores half your health, any time"},
};

std::string WordsWhenWorn(const HeldItem& item) {
    const HeldItem* worn = InPlay.hero.bag.At(item.WornPlace());
    if (worn && !worn->cursed && worn->item == item.item && worn->world >= item.world)
        return "\nYou wear one already";
    Game trial = InPlay;
    Bag& bag = trial.hero.bag;
    if (FitOf(trial, item) != Fit::Good) return "\nYou can't wear it now: what you wear is cursed";
    if (worn) bag.Remove(item.WornPlace());
    if (!bag.Add(item)) return "";
    PutOn(trial, bag.items.back().cell);
    return ShopOffer::WordsAboutStrength(trial, worn != nullptr);
}

} // namespace

void GearOffers::Start() {
    const int hero = InPlay.hero.heroClass;
    for (int place = 0; place < 3; ++place) Place({.potion = place}, alwaysAnchor, place);
    int always = 3, found = 0;
    for (int item = 0; item < ItemCatalogue::Items.Count(); ++item) {
        const CatalogueItem& entry = ItemCatalogue::Items[item];
        if (!entry.forClass[hero]) continue;
        if (entry.Grade() == ItemCatalogue::OfOneClass)
            Place({.item = item}, alwaysAnchor, always++);
        else
            Place({.item = item}, foundAnchor, found++);
    }
    PointAt(-1);
}

void GearOffers::Place(Offer offer, const Ref<GameObject>& anchor, int place) {
    const Vector3 where = {width * static_cast<float>(place % columns),
                           -height * static_cast<float>(place / columns), 0};
    Ref<GameObject> tile = PlaceAt(anchor, Resources::Load<Prefab>("widgets/gear-offer"),
                                   StatusPanel::Instance->buttonTarget, where);
    Ref<KitButton> button = tile->GetComponent<KitButton>();
    button->point.target = gameObject;
    button->point.argument = offers.Count();
    Ref<KitSprite> picture = tile->transform.FindChild("Picture")->GetComponent<KitSprite>();
    offer.tile = tile->GetComponent<ShopOffer>();
    if (offer.item != -1) {
        button->press.argument = offer.item;
        picture->SetSpriteAndCollection("bag", ItemCatalogue::Items[offer.item].Picture());
        offer.tile->price = ItemCatalogue::Items[offer.item].price;
    } else {
        button->press.method = "BoardShop.Buy";
        button->press.argument = offer.potion;
        picture->SetSprite(Resources::Load<SpriteAsset>(potions[offer.potion].picture));
        offer.tile->price = PriceOf(static_cast<Potion>(offer.potion));
    }
    offers.Add(offer);
}

void GearOffers::Update() {
    if (shownCoins == InPlay.hero.coins && shownBag == InPlay.hero.bag) return;
    shownCoins = InPlay.hero.coins;
    shownBag = InPlay.hero.bag;
    Refresh();
}

void GearOffers::Refresh() {
    using enum ShopOffer::State;
    for (const Offer& offer : offers) {
        const bool taken = offer.item == -1 && !IsAvailable(InPlay, static_cast<Potion>(offer.potion));
        offer.tile->Show(taken ? Taken : offer.item != -1 && !IsSold(InPlay, offer.item) ? Locked : Open);
    }
}

void GearOffers::PointAt(int number) {
    if (number < 0) {
        Write(title, "Market stall");
        Write(words, "To read what an item does, point at it with the mouse or the arrow keys, or hold a "
                     "finger on it and slide off. A press buys it.");
        return;
    }
    const Offer& offer = offers[number];
    if (offer.item != -1) {
        const HeldItem item = BoughtItem(InPlay, offer.item);
        Write(title, NameOf(item));
        Write(words, IsSold(InPlay, offer.item)
                         ? Replaced(WordsAbout(item) + WordsWhenWorn(item), "\n", ". ")
                         : "Try on a good one in this world, and stalls will sell it.");
        return;
    }
    const int world = InPlay.worldInPlay - 1;
    const int amount = offer.potion == 0 ? BalanceOf(InPlay).healPotionAmount[world]
                                         : BalanceOf(InPlay).energyPotionAmount[world];
    Write(title, potions[offer.potion].name);
    Write(words, Replaced(potions[offer.potion].words, "#", ToText(amount)));
}
