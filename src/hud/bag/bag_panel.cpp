#include "hud/bag/bag_panel.h"

#include "audio/audio_kit.h"
#include "data/state/board_origin.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/asset_names.h"
#include "data/tables/flasks_and_scrolls.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
#include "rules/actions/actions.h"
#include "rules/bag/worn_effects.h"
#include "rules/turn/action_turn.h"
#include "rules/turn/turn.h"
#include "save/progress_store.h"
#include "ui/key_cursor.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/placing.h"
#include "ui/scene_parts.h"

COMPONENT(BagPanel)
    .order(Order::Bag)
    .field("panel", &BagPanel::panel)
    .field("buttons", &BagPanel::buttons)
    .field("placesAnchor", &BagPanel::placesAnchor)
    .field("wornAnchor", &BagPanel::wornAnchor)
    .field("hand", &BagPanel::hand)
    .field("portrait", &BagPanel::portrait)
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

// The hero holds one found action at a time, and a scroll may replace it.
std::string WarningOfLoss(const HeldItem& item) {
    if (item.kind != HeldKinds::Scroll || InPlay.hero.action == Actions::None) return "";
    if (item.identified && KindOfScroll(item.item).action == Actions::None) return "";
    return Input::WithPrintedKeys(item.identified ? "It replaces your action ([F])"
                                                  : "It may replace your action ([F])");
}

// Only an identified item gives a warning.
bool WouldKillHero(const HeldItem& item) {
    return item.identified && ::WouldKillHero(InPlay, [&](Game& trial) { return UseUp(trial, item.cell); });
}

constexpr const char *slide = "bag-slide", *question = "This would kill you! Press again to do it";

// A curse has changed what the hero sees, so the board is being loaded again before the player could read
// that it is one.
bool hidesCurse = false;
[[maybe_unused]] const bool forgets = App::AtStart([] { hidesCurse = false; });

} // namespace

HeldItem* BagPanel::Picked() {
    return picked == 0 ? nullptr : InPlay.hero.bag.At(picked);
}

void BagPanel::Start() {
    MakePlaces();
    Show(panel, false);
    if (std::exchange(hidesCurse, false)) StatusPanel::Instance->TellNews("hud/curse-notice");
}

// 40 places in rows of eight, and three for worn items.
void BagPanel::MakePlaces() {
    constexpr int columns = 8;
    constexpr float distance = 46;
    for (int place = 1; place < Bag::LastWorn + 1; ++place) {
        const bool worn = place >= Bag::FirstWorn;
        const int index = worn ? place - Bag::FirstWorn : place - 1;
        Ref<GameObject> slot =
            PlaceAt(worn ? wornAnchor : placesAnchor, Resources::Load<Prefab>("bag/place"), gameObject,
                    {distance * static_cast<float>(index % columns),
                     -distance * static_cast<float>(index / columns), 0});
        const Ref<KitButton> button = slot->GetComponent<KitButton>();
        button->press.argument = button->point.argument = place;
        places.Add(slot);
    }
}

void BagPanel::Update() {
    if (awaitsDice && !BoardHooks::Current->DiceRoll()) {
        awaitsDice = false;
        if (!Panels::AnyOpen() && InPlay.hero.health > 0) Toggle();
    }
    if (!carried) return;
    const Ref<KitButton> reached = KeyCursor::Button();
    const Vector3 place = reached ? reached->gameObject->transform.Position()
                                  : Camera::For(panel)->ScreenToWorld(Input::PointerPosition());
    carried->transform.SetPosition({place.x, place.y, panel->transform.Position().z - 5});
}

void BagPanel::Toggle() {
    if (Panels::Shows(panel)) return Panels::Dismiss();
    awaitsDice = BoardHooks::Current->DiceRoll();
    if (awaitsDice)
        AudioKit::Play("click");
    else if (BoardHooks::Current->MakesWayForBag())
        Open({});
}

void BagPanel::AddButton(const Ref<GameObject>& shop, const char* call) {
    const Vector2 size = shop->GetComponent<StretchedSprite>()->size;
    const Ref<GameObject> button = PlaceAt(shop, Resources::Load<Prefab>("widgets/bag-button"), gameObject,
                                           {28 - size.x / 2, size.y / 2 - 30, -2});
    button->GetComponent<KitButton>()->press.method = call;
}

void BagPanel::Open(const BagPrices& current) {
    prices = current;
    picked = 0;
    closesSoon = false;
    AudioKit::Play("rustle");
    shopBelow = Panels::Number();
    Panels::Open(
        {.object = panel, .closes = [this] { picked = 0; }, .stepsBack = [this] { return PutBack(); }});
    portrait->SetSpriteAndCollection("portraits", FaceOf(InPlay.hero.heroClass, InPlay.hero.figure));
    Draw();
    ShowPreview(nullptr);
    // The card may be out of date when the bag closes. That of the monster in a fight is kept up to date.
    if (!InPlay.fight.on) StatusPanel::Instance->inspector.Clear();
    SlideIn();
}

void BagPanel::SlideIn() {
    constexpr float seconds = 0.2f, way = 600;
    Tweens::Complete(slide);
    for (const auto& [part, from] : {std::pair(panel, way), std::pair(buttons, -2 * way)}) {
        const Vector3 home = part->transform.LocalPosition();
        part->transform.SetLocalPosition(home + Vector3{from, 0, 0});
        Tweens::MoveLocallyTo(part, home, seconds).Snapping().Id(slide).Apart();
    }
}

Ref<GameObject> BagPanel::DrawThing(const HeldItem& item) {
    Ref<GameObject> picture = Instantiate(Resources::Load<Prefab>("bag/thing"));
    Ref<KitSprite> sprite = picture->GetComponent<KitSprite>();
    ShowThing(item, sprite);
    pictures.Add(picture);
    return picture;
}

void BagPanel::Draw() {
    for (const Ref<GameObject>& picture : pictures) Destroy(picture);
    pictures.clear();
    carried = nullptr;
    for (const HeldItem& item : InPlay.hero.bag.items) {
        const Ref<GameObject> picture = DrawThing(item);
        picture->transform.SetParent(item.cell == picked ? panel : places[item.cell - 1]);
        picture->transform.SetLocalPosition({0, 0, -1});
        if (item.cell == picked) carried = picture;
    }
    Show(hand, picked != 0);
    if (picked != 0)
        hand->transform.SetPosition(places[picked - 1]->transform.Position() + Vector3{0, 0, -0.5f});
    Update();
    ShopOffer::WritePrice(identifyPrice, prices.identify, Currency::Coins);
    ShopOffer::WritePrice(liftPrice, prices.liftCurse, Currency::SkillPoints);
}

bool BagPanel::PointsNow() const {
    return Time::FrameNumber() - pointedFrame <= 1;
}

// An item that was just put on or put back stays in the preview until the player points at another place.
void BagPanel::PointAt(int place) {
    const bool isNew = place != pointed || !PointsNow();
    if (picked == 0 && !closesSoon && isNew) ShowPreview(InPlay.hero.bag.At(place));
    pointed = place;
    pointedFrame = Time::FrameNumber();
}

// With no item picked up, the key of a button acts on the item under the pointer.
HeldItem* BagPanel::Chosen() {
    if (picked == 0 && !closesSoon && PointsNow() && InPlay.hero.bag.At(shown)) PickUp(shown);
    return Picked();
}

void BagPanel::ShowPreview(const HeldItem* item) {
    shown = item ? item->cell : 0;
    Show(preview->gameObject, item != nullptr);
    Write(title, item ? NameOf(*item) : "Your bag");
    Write(words, item ? WordsOn(*item) : "Press an item to pick it up, then press a slot or a button.");
    Write(notice, !item                                           ? ""
                  : item->cursed && item->identified              ? "Cursed! It takes what it should give"
                  : item->IsWearable() && !MayWear(InPlay, *item) ? "Not for a " + InPlay.hero.ClassName()
                                                                  : WarningOfLoss(*item));
    Write(sellPrice, item ? ToText(PriceOf(*item)) : "¼ price");
    if (!item) return;
    ShowThing(*item, preview);
}

std::string BagPanel::WordsOn(const HeldItem& item) const {
    const bool isKnownFree = std::ranges::any_of(notCursed, [&](HeldItem known) {
        known.cell = item.cell; // it may have been moved
        return known == item;
    });
    const std::string text = WordsAbout(item);
    return isKnownFree ? Replaced(text, ": it may be cursed", ", but not cursed") : text;
}

void BagPanel::Explain(const std::string& why) {
    Write(notice, why);
}

void BagPanel::Refuse(const std::string& why) {
    AudioKit::Play("refuse");
    Explain(why);
}

void BagPanel::TapPlace(int place) {
    if (closesSoon) return;
    if (picked == 0)
        PickUp(place);
    else
        PutDown(place);
}

void BagPanel::PickUp(int place) {
    const HeldItem* item = InPlay.hero.bag.At(place);
    ShowPreview(item);
    if (!item) return;
    AudioKit::Play("click");
    picked = place;
    Draw();
}

bool BagPanel::PutBack() {
    if (picked == 0) return false;
    AudioKit::Play("click");
    ShowPreview(Picked());
    picked = 0;
    Draw();
    return true;
}

void BagPanel::PutDown(int place) {
    const HeldItem& item = *Picked();
    const bool fits = place == item.WornPlace() && item.IsWearable();
    if (place == picked) {
        PutBack();
    } else if (!fits && InPlay.hero.bag.At(place)) {
        AudioKit::Play("refuse");
    } else if (place >= Bag::FirstWorn) {
        if (!fits) return Explain("That doesn't go there");
        if (!MayWear(InPlay, item)) return Explain("That is not for you");
        WearPicked();
    } else if (item.IsWorn()) {
        TakeOff(place);
    } else {
        InPlay.hero.bag.Move(picked, place);
        picked = place;
        PutBack();
    }
}

void BagPanel::TakeOff(int place) {
    HeldItem& item = *Picked();
    if (item.cursed) return Explain("It won't come off. Sell it, or lift its curse");
    AudioKit::Play("stats-down");
    const auto change = [&] { item.cell = place; };
    Change([&] { ChangeWorn(InPlay, change, item.cell); });
    picked = place;
    PutBack();
}

bool BagPanel::Wear(int from) {
    HeldItem& item = *InPlay.hero.bag.At(from);
    if (FitOf(InPlay, item) == Fit::CursedThere) {
        Explain("What you wear there is cursed and won't come off");
        return false;
    }
    if (item.cursed) AudioKit::Play("curse");
    AudioKit::Play(item.cursed ? "stats-down" : "stats-up");
    Learn(item);
    const bool isCursed = item.cursed;
    Change([&] { PutOn(InPlay, from); });
    hidesCurse = isCursed && IsSceneLoading();
    return true;
}

// Leaves the worn item in the preview: wearing it has revealed whether it is cursed.
void BagPanel::WearPicked() {
    const int place = Picked()->WornPlace();
    if (!Wear(picked)) return;
    picked = place;
    PutBack();
}

void BagPanel::Change(const std::function<void()>& change) {
    const int attack = InPlay.hero.attackBonus, defence = InPlay.hero.defenceBonus,
              points = InPlay.hero.skillPoints;
    const bool sawAll = InPlay.hero.bonuses.seesAll;
    change();
    StatusPanel& status = *StatusPanel::Instance;
    if (InPlay.hero.attackBonus > attack) status.popups.ShowGain("hud/attack-up-popup");
    if (InPlay.hero.defenceBonus > defence) status.popups.ShowGain("hud/defence-up-popup");
    if (InPlay.hero.skillPoints != points) AudioKit::Play("blessing");
    status.Refresh();
    BoardHooks::Current->ShowWorn();
    if (InPlay.hero.bonuses.seesAll != sawAll) BoardHooks::Current->ReloadBoard();
}

// Identifies the item. The first uncursed one of its kind in this world gets a notice: market stalls sell it
// from now on.
void BagPanel::Learn(HeldItem& item) {
    MakeKnown(InPlay, item);
    if (!FindsCount() || !NoteFind(InPlay, Progress, item)) return;
    AudioKit::Play("discovery");
    StatusPanel::Instance->ShowNotice("hud/find-notice",
                                      MayWear(InPlay, item) ? "" : "New! Stalls sell it to other heroes");
    ProgressStore::SaveProgress();
}

void BagPanel::Use() {
    HeldItem* item = Chosen();
    if (!item) return Explain("Pick up an item first");
    if (item->IsWearable()) {
        if (item->IsWorn()) return Explain("You already wear it");
        if (!MayWear(InPlay, *item)) return Refuse("That is not for you");
        return WearPicked();
    }
    if (notice->GetText() != question) end.Forget();
    if (WouldKillHero(*item) && !end.Means(item->cell)) return Refuse(question);
    UseUp(*item);
}

// The bag closes a moment later. A shop below it closes at once: a scroll may move the hero away from there.
// The item's card stays beside the board, because there was only a moment to read it. In a fight the
// monster's card is more important.
void BagPanel::UseUp(HeldItem used) {
    AudioKit::Play("use-kind-" + ToText(used.kind));
    used.identified = true;
    picked = 0;
    closesSoon = true;
    After(SecondsToClose, [bag = Panels::Number()] { Panels::CloseWithThoseBelow(bag); });
    ShowPreview(&used);
    StatusPanel::Instance->HideNotice();        // one that the bag hid would seem to be about this item
    const std::string about = WordsAbout(used); // what it does to the hero as he is now
    Panels::CloseWithThoseBelow(shopBelow);
    BoardHooks::Current->UseUp(used.cell);
    Draw();
    if (!InPlay.fight.on) StatusPanel::Instance->inspector.ShowThing(used, about);
}

void BagPanel::Identify() {
    HeldItem* item = Chosen();
    if (!item) return Refuse("Pick up an item first");
    const Sale sale = PayToIdentify(InPlay, *item, prices);
    if (sale == Sale::NotToBeHad) return Explain("Already identified");
    if (sale == Sale::TooDear) return Explain("Not enough coins");
    AudioKit::Play("identify");
    Learn(*item);
    StatusPanel::Instance->hero.Refresh();
    PutBack();
}

void BagPanel::LiftCurse() {
    HeldItem* item = Chosen();
    if (!item) return Refuse("Pick up an item first");
    const Sale sale = PayToLiftCurse(InPlay, *item, prices);
    if (sale == Sale::NotToBeHad) {
        notCursed.Add(*item);
        Write(words, WordsOn(*item));
        return Explain("There is no curse on it");
    }
    if (sale == Sale::TooDear) return Explain("Not enough skill points");
    AudioKit::Play("uncurse");
    if (item->IsWorn()) AudioKit::Play("stats-up");
    Change([&] { FreeOfCurse(InPlay, picked); });
    PutBack();
}

void BagPanel::Sell() {
    HeldItem* item = Chosen();
    if (!item) return Refuse("Pick up an item first");
    if (item->IsWorn() && !item->cursed) return Refuse("Take it off first");
    AudioKit::Play(PriceOf(*item) > 0 ? "coins" : "vanish");
    if (item->IsWorn()) AudioKit::Play("stats-up"); // what the curse took comes back
    Change([&] { SellThing(InPlay, picked); });
    picked = 0;
    Draw();
    ShowPreview(nullptr);
}

// Bought items are identified, and put on at once if nothing is worn in their place.
bool BagPanel::TakeBought(int number) {
    const HeldItem item = BoughtItem(InPlay, number);
    return InPlay.hero.bag.Add(item) && !InPlay.hero.bag.At(item.WornPlace()) &&
           Wear(InPlay.hero.bag.items.back().cell);
}
