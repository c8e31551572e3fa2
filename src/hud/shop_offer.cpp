#include "hud/shop_offer.h"

#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "rules/hero/hero_strength.h"
#include "ui/scene_parts.h"

COMPONENT(ShopOffer).field("ware", &ShopOffer::ware).field("currency", &ShopOffer::currency);

static constexpr Color tooDear = {1, 0.5f, 0.53f};

void ShopOffer::WritePrice(const Ref<KitTextLabel>& label, int price, Currency currency) {
    const int purse = currency == Currency::Coins ? InPlay.hero.coins : InPlay.hero.skillPoints;
    label->SetColor(purse < price ? tooDear : Color::White);
    Write(label, ToText(price));
}

void ShopOffer::Show(State state) {
    const Ref<GameObject> tick = gameObject->transform.FindChild("Tick");
    WritePrice(gameObject->transform.FindChild("Price")->GetComponent<KitTextLabel>(),
               ware ? PriceOf(*ware) : price, currency);

    // An offer that can't be bought is pale, but its words and its price stay readable.
    const bool isPale = state != State::Open;
    for (const Ref<KitSprite>& picture : gameObject->GetComponentsInChildren<KitSprite>())
        picture->SetFade(isPale ? 0.4f : 1);
    gameObject->GetComponent<StretchedSprite>()->SetFade(isPale ? 0.55f : 1);
    tick->SetActive(state == State::Taken);
    tick->GetComponent<Drawn>()->SetFade(1);
}

std::string ShopOffer::WordsAboutStrength(Game trial, bool goesIntoBag) {
    Game now = InPlay;
    const HeroStrength before = RecomputeHero(now), after = RecomputeHero(trial);
    std::string words;
    const auto add = [&](const char* what, const char* name, float had, float has) {
        const std::string value = ToText(CeilToInt(has));
        // A small gain may not change the rounded value yet. It shows when the hero has grown.
        const bool same = CeilToInt(had) == CeilToInt(has);
        if (goesIntoBag)
            words += (words.empty() ? "\nWorn instead: " : ", ") + std::string(name) + " " + value;
        else
            words += "\n" + std::string(what) + (same ? " stays " + value + " for now" : " becomes " + value);
    };
    if (before.attack != after.attack || before.attackSteps != after.attackSteps)
        add("Attack", "attack", now.hero.attack, trial.hero.attack);
    if (before.defence != after.defence || before.defenceSteps != after.defenceSteps)
        add("Defence", "defence", now.hero.defence, trial.hero.defence);
    return words;
}

void ShopOffer::ShowAll(const Ref<GameObject>& panel, const List<State>& states) {
    const List<Ref<ShopOffer>> offers = panel->GetComponentsInChildren<ShopOffer>();
    for (int i = 0; i < offers.Count(); ++i) offers[i]->Show(i < states.Count() ? states[i] : State::Open);
}
