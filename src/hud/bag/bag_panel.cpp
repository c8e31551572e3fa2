#include "hud/bag/bag_panel.h"

#include "audio/audio_kit.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/worn_effects.h"
#include "rules/hero/purse.h"
#include "save/progress_store.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/placing.h"
#include "ui/scene_parts.h"

COMPONENT(BagPanel)
    .order(Order::Bag)
    .field("panel", &BagPanel::panel)
    .field("placesAnchor", &BagPanel::placesAnchor)
    .field("hand", &BagPanel::hand)
    .field("preview", &BagPanel::preview)
    .field("title", &BagPanel::title)
    .field("words", &BagPanel::words)
    .field("notice", &BagPanel::notice)
    .field("identifyPrice", &BagPanel::identifyPrice)
    .field("liftPrice", &BagPanel::liftPrice)
    .field("sellPrice", &BagPanel::sellPrice)
    .message("Toggle", &BagPanel::Toggle)
    .message("OpenOverOffers", &BagPanel::OpenOverOffers)
    .message("OpenOverSkills", &BagPanel::OpenOverSkills)
    .message("TapPlace", &BagPanel::TapPlace)
    .message("PointAt", &BagPanel::PointAt)
    .message("Use", &BagPanel::Use)
    .message("Identify", &BagPanel::Identify)
    .message("LiftCurse", &BagPanel::LiftCurse)
    .message("Sell", &BagPanel::Sell);

namespace {

constexpr int firstWornPlace = 41, allSeeingEye = 41;
constexpr Color cursed = {1, 0.45f, 0.45f, 1};

} // namespace

Bag& BagPanel::bag() {
    return BoardHooks::Current->bag;
}

HeldItem* BagPanel::Picked() {
    return picked == 0 ? nullptr : bag().At(picked);
}

void BagPanel::Start() {
    MakePlaces();
    Show(panel, false);
}

// Eight in a row; below them what he wears.
void BagPanel::MakePlaces() {
    constexpr int columns = 8;
    constexpr float distance = 46, gap = 18;
    for (int place = 0; place < Bag::Places + 3; ++place) {
        const int column = place % columns, row = place / columns;
        const float y = -distance * static_cast<float>(row) - (place < Bag::Places ? 0 : gap);
        Ref<GameObject> slot = PlaceAt(placesAnchor, Resources::Load<Prefab>("bag/place"), gameObject,
                                       {distance * static_cast<float>(column), y, 0});
        const Ref<KitButton> button = slot->GetComponent<KitButton>();
        button->press.argument = button->point.argument = place + 1;
        places.Add(slot);
    }
}

void BagPanel::Toggle() {
    if (Panels::Shows(panel)) return Panels::Dismiss();
    if (BoardHooks::Current->MakesWayForPanel()) Open(30, 80);
}

void BagPanel::AddButton(const Ref<GameObject>& shop, const char* call) {
    const Vector2 size = shop->GetComponent<StretchedSprite>()->size;
    const Ref<GameObject> button = PlaceAt(shop, Resources::Load<Prefab>("widgets/bag-button"), gameObject,
                                           {28 - size.x / 2, size.y / 2 - 30, -2});
    button->GetComponent<KitButton>()->press.method = call;
}

void BagPanel::Open(int identifies, int lifts) {
    identifyCost = identifies;
    liftCost = lifts;
    picked = 0;
    AudioKit::Play("rustle");
    Panels::Open({.object = panel});
    Write(identifyPrice, ToText(identifyCost));
    Write(liftPrice, ToText(liftCost));
    Draw();
}

void BagPanel::Draw() {
    for (const Ref<GameObject>& picture : pictures) Destroy(picture);
    pictures.clear();
    for (const HeldItem& item : bag().items) {
        Ref<GameObject> picture = Instantiate(Resources::Load<Prefab>("bag/thing"));
        picture->transform.SetParent(places[item.Cell - 1]);
        picture->transform.SetLocalPosition({0, 0, -1});
        Ref<KitSprite> sprite = picture->GetComponent<KitSprite>();
        sprite->SetSpriteAndCollection("bag", PictureOf(item));
        if (item.Cursed && item.Identified) sprite->SetColor(cursed);
        pictures.Add(picture);
    }
    Show(hand, picked != 0);
    if (picked != 0)
        hand->transform.SetPosition(places[picked - 1]->transform.Position() + Vector3{0, 0, -2});
    ShowPreview(Picked());
}

void BagPanel::PointAt(int place) {
    if (picked == 0) ShowPreview(bag().At(place));
}

void BagPanel::ShowPreview(const HeldItem* item) {
    Show(preview->gameObject, item != nullptr);
    Write(title, item ? NameOf(*item) : "Your bag");
    Write(words,
          item ? WordsAbout(*item) : "Tap a thing to pick it up, then a place to put it there, or a button.");
    Write(notice, !item                                   ? ""
                  : item->Cursed && item->Identified      ? "Cursed! It takes what it should give"
                  : item->IsWearable() && !MayWear(*item) ? "Not for a " + GameState.HeroClassName
                                                          : "");
    Write(sellPrice, item ? ToText(PriceOf(*item)) : "a quarter");
    if (item) preview->SetSpriteAndCollection("bag", PictureOf(*item));
}

void BagPanel::Refuse(const char* why) {
    AudioKit::Play("refuse");
    Write(notice, why);
}

void BagPanel::TapPlace(int place) {
    if (picked == 0)
        PickUp(place);
    else
        PutDown(place);
}

void BagPanel::PickUp(int place) {
    if (!bag().At(place)) return;
    AudioKit::Play("item-take");
    picked = place;
    Draw();
}

void BagPanel::PutDown(int place) {
    HeldItem& item = *Picked();
    const HeldItem* there = bag().At(place);
    if (place == picked) {
        picked = 0;
        AudioKit::Play("click");
        return Draw();
    }
    if (place >= firstWornPlace) {
        if (place != item.WornPlace()) return Refuse("That does not belong there");
        if (Wear(picked)) picked = 0;
        return Draw();
    }
    if (there) return Refuse("Something lies there already");
    if (item.IsWorn() && item.Cursed) return Refuse("It won't come off. Sell it, or have its curse lifted");
    const bool rebuilds = item.IsWorn() && item.Item == allSeeingEye;
    ChangeWorn(BoardHooks::Current->rules, bag(), [&] { item.Cell = place; });
    picked = 0;
    AudioKit::Play("click");
    Draw();
    AfterChange(rebuilds);
}

bool BagPanel::Wear(int from) {
    HeldItem& item = *bag().At(from);
    const Fit fit = FitOf(bag(), item);
    if (fit != Fit::Good) {
        Refuse(fit == Fit::NotForHim ? "That is not for you"
                                     : "What you wear there is cursed, and won't come off");
        return false;
    }
    const HeldItem* worn = bag().At(item.WornPlace());
    const bool rebuilds = item.Item == allSeeingEye || (worn && worn->Item == allSeeingEye);
    Learn(item);
    PutOn(BoardHooks::Current->rules, bag(), from);
    AudioKit::Play(item.Cursed ? "curse" : "blessing");
    AfterChange(rebuilds);
    return true;
}

// The first sound one of its kind in this world is worth a notice: the stands sell it from now on.
void BagPanel::Learn(HeldItem& item) {
    MakeKnown(item);
    if (!NoteFind(item)) return;
    AudioKit::Play("blessing");
    StatusPanel::Instance->ShowNotice("hud/find-notice");
    ProgressStore::SaveProgress();
}

void BagPanel::AfterChange(bool rebuildsBoard) {
    StatusPanel::Instance->hero.Refresh();
    BoardHooks::Current->ShowWorn();
    if (rebuildsBoard) BoardHooks::Current->ReloadBoard();
}

void BagPanel::Use() {
    HeldItem* item = Picked();
    if (!item) return Refuse("Pick something up first");
    if (item->IsWearable()) {
        if (item->IsWorn()) return Refuse("You wear it already");
        if (Wear(picked)) picked = 0;
        return Draw();
    }
    const HeldItem used = *item;
    Learn(*item);
    bag().Remove(picked);
    picked = 0;
    while (Panels::AnyOpen()) Panels::Close(); // a shop below it, too: he may be elsewhere now
    if (used.Kind == HeldKinds::Flask)
        BoardHooks::Current->Drink(used.Item);
    else
        BoardHooks::Current->Read(used.Item);
}

void BagPanel::Identify() {
    HeldItem* item = Picked();
    if (!item) return Refuse("Pick something up first");
    if (IsKnown(*item)) return Refuse("You know it already");
    if (!StatusPanel::Instance->hero.Accept(Pay(Currency::Coins, identifyCost), Currency::Coins))
        return Refuse("You lack the coins");
    AudioKit::Play("coins");
    Learn(*item);
    bag().Store();
    StatusPanel::Instance->hero.Refresh();
    Draw();
}

void BagPanel::LiftCurse() {
    HeldItem* item = Picked();
    if (!item) return Refuse("Pick something up first");
    if (!item->Cursed || !item->Identified) return Refuse("There is no curse on it that you know of");
    if (!StatusPanel::Instance->hero.Accept(Pay(Currency::SkillPoints, liftCost), Currency::SkillPoints))
        return Refuse("You lack the skill points");
    AudioKit::Play("blessing");
    ChangeWorn(BoardHooks::Current->rules, bag(), [&] {
        item->Cursed = false;
        item->Value = -1;
    });
    Learn(*item);
    Draw();
    AfterChange(item->IsWorn() && item->Item == allSeeingEye);
}

void BagPanel::Sell() {
    HeldItem* item = Picked();
    if (!item) return Refuse("Pick something up first");
    const bool rebuilds = item->IsWorn() && item->Item == allSeeingEye && !item->Cursed;
    SellThing(BoardHooks::Current->rules, bag(), picked);
    picked = 0;
    AudioKit::Play("coins");
    Draw();
    AfterChange(rebuilds);
}

// What he buys he knows, and wears at once when nothing is there.
bool BagPanel::TakeBought(int number) {
    const HeldItem item = BoughtItem(number);
    if (!bag().Add(item)) return false;
    if (!bag().At(item.WornPlace())) Wear(bag().items.back().Cell);
    return true;
}
