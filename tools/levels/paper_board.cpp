#include "paper_board.h"

#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "data/tables/item_catalogue.h"
#include "rules/actions/actions.h"
#include "rules/actions/line_actions.h"
#include "rules/bag/bag_use.h"
#include "rules/bag/flasks.h"
#include "rules/bag/worn_effects.h"
#include "rules/cells/choices.h"
#include "rules/cells/things.h"
#include "rules/cells/way.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/fight.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/ailments.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/hero/shop.h"
#include "rules/hero/skill_tree.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_placement.h"
#include "rules/monsters/monster_states.h"

#include <cstdlib>

PaperBoard::PaperBoard(const std::string& levelText, const RuleSet& rules, BoardStart start,
                       const std::function<void()>& prepare)
    : rules(rules) {
    const bool newHero = start == BoardStart::NewRun;
    InPlay.mode = rules.mode;
    InPlay.boardKind = rules.boardKind;
    InPlay.fight = {};
    InPlay.foe = {}; // that of the last board
    InPlay.OpenFromText(levelText);
    InPlay.ResetCellFlags();
    if (newHero) ResetHeroForRun(InPlay);
    InPlay.BuildBalanceTables();
    InPlay.ApplyPoisonAttack();
    if (newHero) InPlay.StartLevelStats();
    if (!newHero) bag.LoadFromText(InPlay.hero.bagText);
    bag.Store();
    if (rules.monstersMove) MonsterPlacement::Place(InPlay, rules.nineBandOffset);
    if (prepare) prepare();
    RecomputeHero(InPlay);
    for (int column = 0; column < InPlay.level.width - 1; ++column) {
        for (int row = 0; row < InPlay.level.height - 1; ++row) {
            if (PieceAt({column, row}).IsHero()) InPlay.hero.cell = {column, row};
        }
    }
    InPlay.monsters.clear();
    if (rules.monstersMove) {
        MonsterList::AddAll(InPlay);
        MonsterList::PromoteRandom(InPlay);
    }
    OpenAround(InPlay, InPlay.hero.cell);
}

void PaperBoard::Act(GridPoint cell) {
    Follow(GoTo(InPlay, cell));
}

void PaperBoard::Follow(const Turn& turn) {
    for (const Happening& happened : turn) {
        if (const auto* taken = std::get_if<ThingTaken>(&happened)) bag.Add(taken->thing);
        if (const auto* place = std::get_if<CameTo>(&happened)) talker = place->cell;
        const Victory* victory = VictoryIn(happened);
        won = won || (victory && victory->endsBoard);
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
    GrowMostIn(InPlay, bag, choice);
}

void PaperBoard::UseAction(int place) {
    if (InPlay.hero.armedPlace == place) {
        InPlay.hero.armedPlace = Actions::Nowhere;
        return;
    }
    const int action = Actions::At(InPlay, place);
    if (!Actions::IsCharged(InPlay, place) || !Actions::IsUsable(InPlay, action)) return;
    InPlay.hero.armedPlace = place;
    if (!Actions::NeedsTarget(InPlay, action) && !Actions::NeedsFight(InPlay, action))
        CarryOut(action, InPlay.foe.cell);
}

void PaperBoard::Aim(GridPoint cell) {
    if (Actions::Armed(InPlay) == Actions::Jump && !PieceAt(cell).IsFree()) return;
    CarryOut(Actions::Armed(InPlay), cell);
}

void PaperBoard::CarryOut(int action, GridPoint target) {
    if (!Actions::MakeReady(InPlay, action)) {
        switch (action) {
        case Actions::Strike30:
        case Actions::Strike40:
        case Actions::Swap:
        case Actions::GhostStrike: StrikeFoe(Actions::DamageInFight(InPlay, action)); break;
        case Actions::Calm:
        case Actions::Push:
        case Actions::Shove:
        case Actions::Leap: {
            BreakAway();
            if (InPlay.foe.health > 0) target = InPlay.foe.cell;
            const GridPoint line = LineTo(InPlay, target), back = {-line.x, -line.y};
            MonsterEntry* monster = InPlay.MonsterAt(target);
            if (!monster) return;
            if (action != Actions::Push) PutToSleep(*monster);
            if (action == Actions::Push) PushAway(InPlay, target, line);
            if (action == Actions::Shove) GoInLine(line, PushAway(InPlay, target, line));
            if (action == Actions::Leap) GoInLine(back, RoomBehind(InPlay, InPlay.hero.cell, back));
            break;
        }
        case Actions::CalmAll:
            BreakAway();
            for (MonsterEntry& monster : InPlay.monsters) {
                const GridPoint way = monster.cell - InPlay.hero.cell;
                if (std::abs(way.x) <= 1 && std::abs(way.y) <= 1) PutToSleep(monster);
            }
            break;
        case Actions::Cloak:
            BreakAway();
            InPlay.hero.unseen = true;
            break;
        case Actions::Jump:
            BreakAway();
            InPlay.MoveHero(target);
            LookAround(InPlay);
            break;
        default: break; // he sees more for a moment
        }
    }
    Actions::Spend(InPlay, InPlay.hero.armedPlace);
}

void PaperBoard::StrikeFoe(int damage) {
    const std::optional<Victory> victory = HitFoe(InPlay, damage);
    won = won || (victory && victory->endsBoard);
}

void PaperBoard::BreakAway() {
    if (InPlay.fight.on) BreakOffFight(InPlay);
}

void PaperBoard::GoInLine(GridPoint direction, int steps) {
    for (; steps > 0; --steps) InPlay.MoveHero(InPlay.hero.cell + direction);
    LookAround(InPlay);
}

void PaperBoard::UseThing(int place) {
    HeldItem& item = *bag.At(place);
    MakeKnown(InPlay, item);
    NoteFind(InPlay, item);
    if (item.IsWearable()) {
        if (FitOf(InPlay, bag, item) == Fit::Good) PutOn(InPlay, bag, place);
        return;
    }
    const HeldItem used = item;
    bag.Remove(place);
    if (used.kind == HeldKinds::Flask)
        Flasks::Drink(InPlay, used.item);
    else if (const int action = ActionOfScroll(used.item))
        InPlay.hero.action = action;
}

void PaperBoard::SellThing(int place) {
    ::SellThing(InPlay, bag, place);
}

void PaperBoard::BuyThing(int item) {
    const bool available = IsSold(InPlay, item) && bag.FreePlace() != 0;
    if (Pay(InPlay, Currency::Coins, ItemCatalogue::Items[item].price, available) != Sale::Done) return;
    bag.Add(BoughtItem(InPlay, item));
    // He wears it at once when nothing is there.
    if (const HeldItem& bought = bag.items.back(); !bag.At(bought.WornPlace()))
        PutOn(InPlay, bag, bought.cell);
}
