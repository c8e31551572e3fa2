#include "board/cells/choice_panels.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/levels/choice_records.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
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

namespace {

// By item kind. Those before the merchant give things away, he and the next one sell them, and the last may
// call a monster.
constexpr int merchant = 30, summoner = 32;

int NumberOf(const std::string& text) {
    int number = 0;
    TryParseInt(text, number);
    return number;
}

Currency CurrencyOf(int talker, const RuleSet& rules) {
    return talker == merchant ? Currency::Coins : rules.ChoiceFourCurrency;
}

} // namespace

bool ChoicePanels::Offer::IsEmpty() const {
    return text.empty() && summons <= 0 && !CellRewards::IsReward(reward);
}

void ChoicePanels::Open(int talkerKind, GridPoint at) {
    talker = talkerKind;
    cell = at;
    const int number = ParseCell(cell).Value[2];
    const std::vector<std::string> record = ChoiceRecord(talker, number);
    look = ChoiceLook(talker, number);
    // The title; for each option its text, in some records a number, and the reward.
    const bool hasNumbers = talker >= merchant;
    for (int i = 0; i < 2; ++i) {
        const std::size_t first = 1 + static_cast<std::size_t>(i) * (hasNumbers ? 3 : 2);
        const int amount = hasNumbers ? NumberOf(record[first + 1]) : 0;
        offers[i] = {record[first], record[first + (hasNumbers ? 2 : 1)], talker == summoner ? 0 : amount,
                     talker == summoner ? amount : 0};
    }

    AudioKit::Play("talk");
    Panels::Open({.object = window});
    WriteInside({340, 146}, title, record[0]);
    picture->SetSpriteId(picture->GetSpriteIdByName(look));
    for (int i = 0; i < 2; ++i) Show(offers[i], buttons[i]);
}

void ChoicePanels::Show(const Offer& offer, ChoiceButton& button) {
    button.button->SetActive(!offer.IsEmpty());
    Write(button.text, offer.text);
    button.priceTag->gameObject->SetActive(offer.price > 0);
    if (offer.price <= 0) return;
    const Currency currency = CurrencyOf(talker, board.rules);
    ShopOffer::WritePrice(button.price, offer.price, currency);
    button.priceTag->SetSpriteAndCollection("icons", currency == Currency::Coins ? "coins" : "skill-points");
}

bool ChoicePanels::Pay(int price) {
    if (price <= 0) return true;
    const bool coins = CurrencyOf(talker, board.rules) == Currency::Coins;
    HeroStatus& hero = StatusPanel::Instance->hero;
    if (!hero.Pay(coins ? HeroStatus::Means::Coins : HeroStatus::Means::SkillPoints, price)) return false;
    AudioKit::Play("coins");
    hero.Refresh();
    return true;
}

void ChoicePanels::Choose(int option) {
    const Offer offer = offers[option == 1 ? 0 : 1];
    if (!Pay(offer.price)) return;
    Panels::Close();
    // The figure goes and leaves what was chosen.
    board.objects.TakeAway(cell);
    board.cells.Clear(cell);
    if (offer.summons > 0) {
        AudioKit::Play("action-cancel");
        board.rewards.Summon(offer.summons, look, cell);
    } else if (CellRewards::IsReward(offer.reward)) {
        AudioKit::Play("blessing");
        board.rewards.Apply(offer.reward, cell);
    } else {
        AudioKit::Play("action-cancel");
    }
}
