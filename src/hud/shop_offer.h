// One thing in a shop. Its child "Price" says what it costs, "Tick" that the hero has it already.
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

    int price = 0; // of what is no ware of these

    enum class State { Open, Locked, Taken };
    void Show(State state);

    // Red when the purse does not hold so much.
    static void WritePrice(const Ref<KitTextLabel>& label, int price, Currency currency);
    // What becomes of his attack and defence, as they are in this copy of the game, where he has bought
    // something. Both are rounded, so a small bonus may change nothing.
    static std::string WordsAboutStrength(Game trial);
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
