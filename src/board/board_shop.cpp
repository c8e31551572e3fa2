#include "board/board_shop.h"

void BoardShop::Buy(Potion) {}
void BoardShop::BuyUpgrade(int) {}
void BoardShop::BuyCatalogueItem(int) {}
