// One thing in a shop. Its child "Price" says what it costs, "Tick" that the hero has it already.
#pragma once

#include "data/tables/rule_set.h"
#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/field_value.h"

class KitTextLabel;

class ShopOffer : public Component {
public:
    // Set by scenes.
    int price = 0;
    Currency currency = Currency::Coins;

    enum class State { Open, Locked, Taken };
    void Show(State state);

    // Red when the purse does not hold so much.
    static void WritePrice(const Ref<KitTextLabel>& label, int price, Currency currency);
    // All offers of a panel, in their order.
    static void ShowAll(const Ref<GameObject>& panel, const List<State>& states);
};

template<> struct EnumWords<Currency> {
    static constexpr std::pair<const char*, Currency> words[] = {{"coins", Currency::Coins},
                                                                 {"skill-points", Currency::SkillPoints}};
};
