#include "hud/panel/upgrade_panel.h"

#include "data/state/in_play.h"
#include "data/tables/balance.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/game_object.h"
#include "engine/objects/prefab.h"
#include "hud/bag/bag_panel.h"
#include "hud/info_card.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
#include "rules/hero/shop.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"

static void WriteStrength(const Ref<GameObject>& shop) {
    for (int place = 1; place <= 3; ++place) {
        const Ref<GameObject> offer = shop->transform.FindChild("UpgradeButton" + ToText(place));
        const int upgrade = MessageArgument<int>(offer->GetComponent<KitButton>()->press.argument);
        Game trial = InPlay;
        trial.hero.coins = PriceOf(Ware::Upgrade);
        if (BuyUpgrade(trial, static_cast<Upgrade>(upgrade)) != Sale::Done) continue;
        const Ref<KitTextLabel> words = offer->transform.FindChild("Words")->GetComponent<KitTextLabel>();
        Write(words, words->GetText() + ShopOffer::WordsAboutStrength(trial));
    }
}

void UpgradePanel::Open() {
    if (panel.hooks->rules.usesGear) {
        BagPanel::Instance->AddButton(panel.OpenPanel(Resources::Load<Prefab>("panels/gear-offers")),
                                      "OpenOverOffers");
        return;
    }
    const auto stateOf = [](bool taken) { return taken ? ShopOffer::State::Taken : ShopOffer::State::Open; };
    const int world = InPlay.worldInPlay - 1;
    const Ref<GameObject> shop =
        panel.OpenPanel(Resources::Load<Prefab>("panels/offer-panel-" + InPlay.hero.ClassName()));
    shop->GetComponent<InfoCard>()->Fill(
        {BalanceOf(InPlay).healPotionAmount[world], BalanceOf(InPlay).energyPotionAmount[world]});
    WriteStrength(shop);
    ShopOffer::ShowAll(shop, {stateOf(InPlay.hero.bought[0]), stateOf(InPlay.hero.bought[1]),
                              stateOf(InPlay.hero.bought[2]), stateOf(!IsAvailable(InPlay, Potion::Health)),
                              stateOf(!IsAvailable(InPlay, Potion::Energy)),
                              stateOf(!IsAvailable(InPlay, Potion::BigHeal))});
}
