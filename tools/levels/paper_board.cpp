#include "paper_board.h"

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "data/tables/item_catalogue.h"
#include "rules/actions/actions.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/flasks.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/choices.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/hero/shop.h"
#include "rules/hero/skill_tree.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_placement.h"
#include "rules/turn/action_turn.h"

PaperBoard::PaperBoard(const std::string& levelText, const RuleSet& rules, BoardStart start,
                       const std::function<void()>& prepare)
    : rules(rules) {
    const bool newHero = start == BoardStart::NewRun;
    InPlay.mode = rules.mode;
    InPlay.fight = {};
    InPlay.foe = {}; // that of the last board
    OpenLevel(InPlay, levelText);
    CoverBoard(InPlay);
    if (newHero) ResetHeroForRun(InPlay);
    if (newHero) StartHero(InPlay);
    if (rules.monstersMove) MonsterPlacement::Place(InPlay, rules.nineBandOffset);
    if (prepare) prepare();
    RecomputeHero(InPlay);
    MonsterList::Begin(InPlay);
    if (rules.monstersMove) MonsterList::PromoteRandom(InPlay);
    OpenAround(InPlay, InPlay.hero.cell);
}

void PaperBoard::Act(GridPoint cell) {
    Follow(GoTo(InPlay, cell));
}

void PaperBoard::Follow(const Turn& turn) {
    for (const Happening& happened : turn) {
        if (const auto* place = std::get_if<CameTo>(&happened)) talker = place->cell;
        const Victory* victory = VictoryIn(happened);
        won = won || (victory && victory->endsBoard);
        if (victory && victory->exit) InPlay.Put(*victory->exit, {}); // on paper he goes when he likes
        if (std::holds_alternative<ThrowDue>(happened)) return Follow(Throw(InPlay, DrawSides()));
    }
}

void PaperBoard::Press(int skill) {
    if (PressSkill(InPlay, skill) == SkillPress::Armed && skill == StrikeSkill && InPlay.fight.on)
        Follow(StrikeNow(InPlay));
}

bool PaperBoard::IsWon() const {
    return InPlay.hero.health > 0 && (won || (InPlay.foe.isBoss && InPlay.foe.health <= 0));
}

void PaperBoard::Drink(Potion potion) {
    ::Drink(InPlay, potion);
}

void PaperBoard::Choose(int option) {
    TakeOffer(InPlay, talker, option);
}

void PaperBoard::BuyUpgrade(Upgrade upgrade) {
    ::BuyUpgrade(InPlay, upgrade);
}

void PaperBoard::BuyPotion() {
    Buy(InPlay, Potion::Health);
}

void PaperBoard::Learn(int skill) {
    LearnSkill(InPlay, skill);
}

void PaperBoard::BuyCure() {
    ::BuyCure(InPlay);
}

void PaperBoard::Grow(Growth choice) {
    GrowMostIn(InPlay, choice);
}

void PaperBoard::UseAction(int place) {
    Follow(PressAction(InPlay, place).turn);
}

void PaperBoard::Aim(GridPoint cell) {
    if (IsAim(InPlay, cell)) Follow(AimAction(InPlay, cell));
}

void PaperBoard::UseThing(int place) {
    HeldItem& item = *InPlay.hero.bag.At(place);
    MakeKnown(InPlay, item);
    NoteFind(InPlay, Progress, item);
    if (item.IsWearable()) {
        if (FitOf(InPlay, item) == Fit::Good) PutOn(InPlay, place);
        return;
    }
    const HeldItem used = item;
    InPlay.hero.bag.Remove(place);
    if (used.kind == HeldKinds::Flask)
        Flasks::Drink(InPlay, used.item);
    else if (const int action = ActionOfScroll(used.item))
        InPlay.hero.action = action;
}

void PaperBoard::SellThing(int place) {
    ::SellThing(InPlay, place);
}

void PaperBoard::BuyThing(int item) {
    const bool available = IsSold(InPlay, item) && InPlay.hero.bag.FreePlace() != 0;
    if (Pay(InPlay, Currency::Coins, ItemCatalogue::Items[item].price, available) != Sale::Done) return;
    InPlay.hero.bag.Add(BoughtItem(InPlay, item));
    // He wears it at once when nothing is there.
    if (const HeldItem& bought = InPlay.hero.bag.items.back(); !InPlay.hero.bag.At(bought.WornPlace()))
        PutOn(InPlay, bought.cell);
}
