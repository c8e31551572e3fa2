#include "board/hero/board_shop.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "data/tables/item_catalogue.h"
#include "engine/objects/class_table.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/hero_strength.h"
#include "ui/panels.h"

MODULE(BoardShop)
    .message("Buy", &BoardShop::Buy)
    .message("BuyUpgrade", &BoardShop::BuyUpgrade)
    .message("BuyGear", &BoardShop::BuyGear);

namespace {

constexpr int upgradePrice = 70, potionPrice = 50, bigHealPrice = 100;
constexpr int mostPotions = 20;

// It grows by a share of what he has now, not of what he can have.
void RaiseEnergy() {
    GameState.EnergyRaised = true;
    GameState.EnergyBonusPercent += 20;
    GameState.Energy += static_cast<float>(PercentUp(GameState.Energy, GameState.EnergyBonusPercent));
    GameState.EnergyMax += static_cast<float>(PercentUp(GameState.Energy, GameState.EnergyBonusPercent));
}

} // namespace

bool BoardShop::Pay(int price, bool available) {
    const bool paid = StatusPanel::Instance->hero.Pay(HeroStatus::Means::Coins, price, available);
    if (paid) AudioKit::Play("coins");
    return paid;
}

void BoardShop::Finish() {
    StatusPanel::Instance->hero.Refresh();
    if (board.rules.ShopClosesAfterPurchase) Panels::Dismiss();
}

void BoardShop::Buy(Potion potion) {
    StatusPanel& panel = *StatusPanel::Instance;
    if (potion == Potion::BigHeal) {
        if (!Pay(bigHealPrice, !GameState.HealItemHeld)) return;
        GameState.HealItemHeld = true;
        panel.ShowHealItem();
    } else {
        const bool heals = potion == Potion::Health;
        const int held = heals ? GameState.HealPotionCount : GameState.EnergyPotionCount;
        if (!Pay(potionPrice, held < mostPotions)) return;
        (heals ? panel.healPotions : panel.energyPotions).Add();
    }
    Finish();
}

void BoardShop::BuyGear(int item) {
    if (!Pay(ItemCatalogue::Items[item].Price, IsSold(item) && board.bag.FreePlace() != 0)) return;
    BagPanel::Instance->TakeBought(item);
    Finish();
}

void BoardShop::BuyUpgrade(Upgrade upgrade) {
    const int slot = std::min(static_cast<int>(upgrade), 2);
    bool& bought = slot == 0   ? GameState.GearABought
                   : slot == 1 ? GameState.GearBBought
                               : GameState.GearCBought;
    if (!Pay(upgradePrice, !bought)) return;
    bought = true;
    StatusPanel& panel = *StatusPanel::Instance;
    panel.ShowWornItem(slot);
    switch (upgrade) {
    case Upgrade::Attack:
        ChangeAttack(board.rules, 1);
        panel.popups.ShowAttackUp();
        break;
    case Upgrade::Defence:
    case Upgrade::SecondDefence:
        ChangeDefence(board.rules, 1);
        panel.popups.ShowDefenceUp();
        break;
    case Upgrade::MonsterMalus:
        GameState.MonsterAttackMalus = 1;
        GameState.MonsterMalusFromGear = true;
        break;
    case Upgrade::VictoryHeal: GameState.VictoryHealFromGear = true; break;
    case Upgrade::Energy: RaiseEnergy(); break;
    }
    board.look.RefreshFigure();
    Finish();
}
