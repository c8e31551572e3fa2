#include "board/cells/choice_panels.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/levels/choice_records.h"
#include "data/levels/text_rules.h"
#include "data/state/cell.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
#include "rules/bag/finds.h"
#include "rules/cells/things.h"
#include "rules/hero/energy_skills.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

RECORD(ChoiceButton)
    .field("button", &ChoiceButton::button)
    .field("text", &ChoiceButton::text)
    .field("priceTag", &ChoiceButton::priceTag)
    .field("price", &ChoiceButton::price);

MODULE(ChoicePanels)
    .field("window", &ChoicePanels::window)
    .field("picture", &ChoicePanels::picture)
    .field("title", &ChoicePanels::title)
    .field("buttons", &ChoicePanels::buttons)
    .message("Choose", &ChoicePanels::Choose);

static bool CanTake(int item) {
    return IsForBag(item) || (IsUsedUp(item) && !IsTrap(item));
}

// Further books do nothing on some boards.
static std::string WordsAboutBook() {
    constexpr const char* taught[] = {"Teaches Break", "Teaches Cure", "Teaches Strike"};
    const int known = InPlay.hero.energySkills;
    if (known <= StrikeSkill) return std::string("\n") + taught[known];
    return InPlay.Rules().strikeGrowsWithAbilities ? "\nYour Strike does 1 more damage"
                                                   : "\nYou know all it can teach";
}

// Explains a potion or a book, or says the new attack or defence of the hero; otherwise empty.
static std::string WordsAboutReward(const std::string& reward) {
    const Piece item = ReadPiece(reward);
    if (item.IsItem() && item.kind == ItemKinds::Ability) return WordsAboutBook();
    if (item.IsItem() && item.kind == ItemKinds::HealPotion) return "\nHealth potion";
    if (item.IsItem() && item.kind == ItemKinds::EnergyPotion) return "\nEnergy potion";
    if (!item.IsItem() || (item.kind != ItemKinds::Strength && item.kind != ItemKinds::Armour)) return "";
    Game trial = InPlay;
    UseThing(trial, trial.hero.cell, item.kind);
    return ShopOffer::WordsAboutStrength(trial);
}

// For an answer without words of its own.
static std::string UnwrittenAnswer(const Offer& offer) {
    const Piece item = ReadPiece(offer.reward);
    if (!item.IsItem() || !IsForBag(item.kind)) return offer.price > 0 ? "Pay" : "All right";
    HeldItem thing = ThingOnBoard(InPlay, item.kind, item.number);
    thing.identified = true;
    return NameOf(thing);
}

void ChoicePanels::Open(GridPoint talker) {
    cell = talker;
    const Thing& figure = InPlay.cells.things[cell];
    AudioKit::Play("talk");
    // A figure that can't be answered has said everything, and must not block the way.
    const Offer offers[] = {OfferOf(InPlay, figure, 1), OfferOf(InPlay, figure, 2)};
    const bool leaves = offers[0].IsEmpty() && offers[1].IsEmpty();
    Panels::Open({.object = window, .closes = [this, leaves] {
                      if (!leaves) return;
                      TakeOffer(InPlay, cell, 1);
                      TakeLeave({});
                  }});
    WriteInside({340, 146}, title, ChoiceRecord(InPlay, figure.kind, figure.number)[0]);
    picture->SetSpriteId(picture->GetSpriteIdByName(ChoiceLook(InPlay, figure.kind, figure.number)));
    for (int i = 0; i < 2; ++i) Show(offers[i], buttons[i]);
}

Currency ChoicePanels::CurrencyHere() const {
    return CurrencyOf(InPlay, InPlay.cells.things[cell].kind);
}

void ChoicePanels::Show(const Offer& offer, ChoiceButton& button) {
    button.button->SetActive(!offer.IsEmpty());
    const std::string words = TextRules::Trimmed(offer.text + WordsAboutReward(offer.reward));
    WriteInside({350, 50}, button.text, words.empty() ? UnwrittenAnswer(offer) : words);
    button.priceTag->gameObject->SetActive(offer.price > 0);
    if (offer.price <= 0) return;
    const Currency currency = CurrencyHere();
    ShopOffer::WritePrice(button.price, offer.price, currency);
    button.priceTag->SetSpriteAndCollection("icons", currency == Currency::Coins ? "coins" : "skill-points");
}

void ChoicePanels::Choose(int option) {
    const Offer offer = OfferOf(InPlay, InPlay.cells.things[cell], option);
    const Currency currency = CurrencyHere();
    HeroStatus& hero = StatusPanel::Instance->hero;
    if (!hero.Accept(TakeOffer(InPlay, cell, option), currency)) return;
    if (offer.price > 0) AudioKit::Play("coins");
    board.Refresh();
    Panels::Close();
    TakeLeave(offer);
}

// The figure disappears and leaves what the player has chosen.
void ChoicePanels::TakeLeave(const Offer& offer) {
    board.objects.TakeAway(cell);
    const bool gives = offer.summons <= 0 && IsReward(offer.reward);
    Instantiate(Resources::Load<Prefab>(gives ? "effects/level-up-effect" : "effects/fall-effect"),
                PlaceOfCell(cell, -6));
    AudioKit::Play(gives ? "blessing" : "action-cancel");
    if (!InPlay.cells.things[cell].IsNothing()) {
        board.objects.PlaceItem(cell);
        StatusPanel::Instance->abilities.SetPickupLook(); // the gift may be a book
        const auto waits = [here = cell] { return CanTake(InPlay.cells.things[here].kind); };
        if (waits()) StatusPanel::Instance->ShowNotice("hud/gift-notice", "", waits);
    }
    const int event = offer.summons > 0 ? 0 : EventOf(offer.reward);
    if (event != 0) board.ApplyEvent(event);
    if (offer.summons <= 0) return;
    AudioKit::Play("omen");
    board.objects.PlaceMonster(cell);
}
