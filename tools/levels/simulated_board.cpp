#include "simulated_board.h"

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/item_catalogue.h"
#include "rules/actions/actions.h"
#include "rules/bag/bag_use.h"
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

SimulatedBoard::SimulatedBoard(const std::string& levelText, const RuleSet& rules, BoardStart start,
                               const std::function<void()>& prepare)
    : SimulatedBoard(InPlay) {
    const bool newHero = start == BoardStart::NewRun;
    game.mode = rules.mode;
    OpenLevel(game, levelText);
    CoverBoard(game);
    if (newHero) ResetHeroForRun(game);
    if (newHero) StartHero(game);
    if (rules.monstersMove) MonsterPlacement::Place(game);
    if (prepare) prepare();
    RecomputeHero(game);
    MonsterList::Begin(game);
    if (rules.monstersMove) MonsterList::PromoteSome(game);
    OpenAround(game, game.hero.cell);
}

void SimulatedBoard::Act(GridPoint cell) {
    Follow(GoTo(game, cell));
}

void SimulatedBoard::Follow(const Turn& turn) {
    for (const TurnEvent& happened : turn) {
        if (watch) watch(happened);
        if (const auto* place = std::get_if<ReachedPlace>(&happened)) talker = place->cell;
        const Victory* victory = VictoryIn(happened);
        won = won || (victory && victory->endsBoard);
        if (victory && victory->exit) game.Put(*victory->exit, {}); // the player leaves later
        if (std::holds_alternative<ThrowDue>(happened))
            return Follow(Throw(game, dice ? dice() : DrawSides(game)));
    }
}

void SimulatedBoard::Press(int skill) {
    if (PressSkill(game, skill) == SkillPress::Armed && skill == StrikeSkill && game.fight.on)
        Follow(StrikeNow(game));
}

bool SimulatedBoard::IsWon() const {
    return game.hero.health > 0 && (won || (game.foe.isBoss && game.foe.health <= 0));
}

void SimulatedBoard::Drink(Potion potion) {
    ::Drink(game, potion);
}

void SimulatedBoard::Choose(int option) {
    TakeOffer(game, talker, option);
}

void SimulatedBoard::BuyUpgrade(Upgrade upgrade) {
    ::BuyUpgrade(game, upgrade);
}

void SimulatedBoard::BuyPotion() {
    Buy(game, Potion::Health);
}

void SimulatedBoard::Learn(int skill) {
    LearnSkill(game, skill);
}

void SimulatedBoard::BuyCure() {
    ::BuyCure(game);
}

void SimulatedBoard::Grow(Growth choice) {
    GrowMostIn(game, choice);
}

void SimulatedBoard::UseAction(int place) {
    Follow(PressAction(game, place).turn);
}

void SimulatedBoard::Aim(GridPoint cell) {
    if (CanAimAt(game, cell)) Follow(AimAction(game, cell));
}

void SimulatedBoard::UseThing(int place) {
    HeldItem& item = *game.hero.bag.At(place);
    if (!item.IsWearable()) return Follow(UseUp(game, place));
    MakeKnown(game, item);
    NoteFind(game, Progress, item);
    if (FitOf(game, item) == Fit::Good) PutOn(game, place);
}

void SimulatedBoard::SellThing(int place) {
    ::SellThing(game, place);
}

void SimulatedBoard::BuyThing(int item) {
    const bool available = IsSold(game, item) && game.hero.bag.FreePlace() != 0;
    if (Pay(game, Currency::Coins, ItemCatalogue::Items[item].price, available) != Sale::Done) return;
    game.hero.bag.Add(BoughtItem(game, item));
    // The item is worn at once if its place is free.
    if (const HeldItem& bought = game.hero.bag.items.back(); !game.hero.bag.At(bought.WornPlace()))
        PutOn(game, bought.cell);
}
