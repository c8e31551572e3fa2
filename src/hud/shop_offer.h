// An offer in a shop. Its child "Price" shows the price, "Tick" that the hero already has it.
#pragma once

#include "data/state/game.h"
#include "data/tables/rule_set.h"
#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/field_value.h"
#include "rules/hero/prices.h"

#include <optional>
#include <string>

class KitTextLabel;

class ShopOffer : public Component {
public:
    // Set by scenes.
    std::optional<Ware> ware;
    Currency currency = Currency::Coins;

    int price = 0; // used when `ware` is empty

    enum class State { Open, Locked, Taken };
    void Show(State state);

    // Red if the hero can't afford it.
    static void WritePrice(const Ref<KitTextLabel>& label, int price, Currency currency);
    // Says how attack and defence would change. `trial` is a copy of the game in which the offer is already
    // bought. Both values are rounded, so a small bonus may change nothing. goesIntoBag: he wears something
    // else there, which was put away in `trial`.
    static std::string WordsAboutStrength(Game trial, bool goesIntoBag = false);
    // All offers of a panel, in their order.
    static void ShowAll(const Ref<GameObject>& panel, const List<State>& states);
};

template<> struct EnumWords<Ware> {
    static constexpr std::pair<const char*, Ware> words[] = {
        {"upgrade", Ware::Upgrade},          {"potion", Ware::Potion},
        {"big-heal", Ware::BigHeal},         {"first-skill", Ware::FirstSkill},
        {"second-skill", Ware::SecondSkill}, {"cure", Ware::Cure}};
};
template<> struct EnumWords<Currency> {
    static constexpr std::pair<const char*, Currency> words[] = {{"coins", Currency::Coins},
                                                                 {"skill-points", Currency::SkillPoints}};
};
