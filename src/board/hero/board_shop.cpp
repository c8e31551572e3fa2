#include "board/hero/board_shop.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "data/tables/item_catalogue.h"
#include "engine/objects/class_table.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "rules/bag/finds.h"
#include "ui/panels.h"

MODULE(BoardShop)
    .message("Buy", &BoardShop::Buy)
    .message("BuyUpgrade", &BoardShop::BuyUpgrade)
    .message("BuyGear", &BoardShop::BuyGear);

bool BoardShop::Accept(Sale sale, const char* whyNot) {
    const bool paid = StatusPanel::Instance->hero.Accept(sale, Currency::Coins, whyNot);
    if (paid) AudioKit::Play("coins");
    return paid;
}

void BoardShop::Finish() {
    board.Refresh();
    if (board.rules.shopClosesAfterPurchase) Panels::Dismiss();
}

void BoardShop::Buy(Potion potion) {
    if (!Accept(::Buy(InPlay, potion), "You can't carry any more of these")) return;
    StatusPanel& panel = *StatusPanel::Instance;
    if (potion == Potion::BigHeal)
        panel.ShowHealItem();
    else
        (potion == Potion::Health ? panel.healPotions : panel.energyPotions).Rebuild();
    Finish();
}

void BoardShop::BuyGear(int item) {
    const bool full = InPlay.hero.bag.IsFull();
    const Sale sale =
        Pay(InPlay, Currency::Coins, ItemCatalogue::Items[item].price, IsSold(InPlay, item) && !full);
    if (!Accept(sale, full ? "Your bag is full" : "Try on a good one here first")) return;
    const bool wears = BagPanel::Instance->TakeBought(item);
    Finish();
    if (wears) return;
    // The notice waits while the bag is open, where the hero may put the item on, or sell it.
    StatusPanel::Instance->ShowNotice("hud/in-bag-notice", "",
                                      [bag = InPlay.hero.bag] { return bag == InPlay.hero.bag; });
}

void BoardShop::BuyUpgrade(Upgrade upgrade) {
    if (!Accept(::BuyUpgrade(InPlay, upgrade), "You already have that")) return;
    StatusPanel& panel = *StatusPanel::Instance;
    panel.ShowWornThings();
    if (upgrade == Upgrade::Attack) panel.popups.ShowGain("hud/attack-up-popup");
    if (upgrade == Upgrade::Defence || upgrade == Upgrade::SecondDefence)
        panel.popups.ShowGain("hud/defence-up-popup");
    board.look.RefreshFigure();
    Finish();
}
