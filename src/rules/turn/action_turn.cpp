#include "rules/turn/action_turn.h"

#include "data/levels/separators.h"
#include "data/state/kinds.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/monster_catalogue.h"
#include "engine/base/maths.h"
#include "engine/base/text.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/actions/line_actions.h"
#include "rules/bag/finds.h"
#include "rules/bag/flasks.h"
#include "rules/cells/way.h"
#include "rules/fight/fight.h"
#include "rules/monsters/monster_list.h"
#include "rules/turn/turn_runner.h"

#include <cstdlib>

namespace {

using namespace Actions;

bool IsImmuneOutsideFight(int kind) {
    return KindOfMonster(kind).leads;
}

bool Use(Game& game, int place, GridPoint cell, Turn& turn) {
    TurnRunner runner(game);
    runner.UseAction(At(game, place), cell);
    turn = runner.turn;
    if (turn.empty()) return false;
    if (game.Rules().countsRun) ++game.run.actionsUsed;
    Spend(game, place);
    return true;
}

} // namespace

PressedAction PressAction(Game& game, int place) {
    using enum PressedAction::What;
    const int action = At(game, place);
    int& armed = game.hero.armedPlace;
    const bool takesBack = TakesBack(game, place);
    if (armed == place) armed = Nowhere;
    if (takesBack) return {TakenBack, action};
    if (WhyNot(game, place)) return {Refused, action};
    if (NeedsTarget(game, action) || NeedsFight(game, action)) {
        armed = place;
        return {Waits, action};
    }
    PressedAction pressed = {Refused, action};
    if (Use(game, place, game.foe.cell, pressed.turn)) pressed.what = Used;
    return pressed;
}

bool CanAimAt(const Game& game, GridPoint cell) {
    const int action = Armed(game);
    if (!NeedsTarget(game, action)) return false;
    // A tap on the monster is the next blow.
    if (game.fight.on && action == Torch && cell == game.foe.cell) return false;
    if (AimsAtGround(action)) return true;
    if (FindWay(game, cell).empty()) return false;
    // If the energy skill Break is armed, it is already paid for, so it is used before the action Break.
    if (action == Break) return !game.hero.breakArmed && CanBreak(game, cell);
    // A hoard that looks like coins is a target, too. Nothing says so before: the player would recognise it.
    const Monster* monster = game.MonsterAt(cell);
    return monster && monster->kind != MonsterKinds::WallFace;
}

Turn AimAction(Game& game, GridPoint cell) {
    Turn turn;
    Use(game, game.hero.armedPlace, cell, turn);
    return turn;
}

Turn ApplyEvent(Game& game, int event) {
    TurnRunner runner(game);
    runner.ApplyEvent(event);
    return runner.turn;
}

Turn UseUp(Game& game, int place) {
    MakeKnown(game, *game.hero.bag.At(place));
    const HeldItem used = *game.hero.bag.At(place);
    game.hero.bag.Remove(place);
    Turn turn;
    if (used.kind == HeldKinds::Flask) {
        turn.Add(FlaskDrunk{used.item, DrinkFlask(game, used.item)});
    } else if (const int action = KindOfScroll(used.item).action) {
        turn.Add(ActionRead{action, game.hero.action});
        Give(game, action);
    } else {
        turn = ApplyEvent(game, used.item);
    }
    return turn;
}

void TurnRunner::UseAction(int action, GridPoint cell) {
    if (MakeReady(game, action)) return Report(ActionUsed{action, cell});
    switch (action) {
    case Strike30:
    case Strike40:
    case Swap:
    case GhostStrike: return StrikeWith(action);
    case Calm:
    case Push:
    case Shove:
    case Leap:
    case Mask: return UseOnMonster(action, cell);
    case Break: return UseSkill(cell, game.cells.solid[cell] ? Deed::OpenWall : Deed::ClearTrap);
    case Jump:
        if (game.cells.solid[cell] || !game.IsPlainFloor(cell)) return;
        LeaveFight();
        Report(ActionUsed{action, cell});
        return JumpTo(cell);
    case CalmAll: CalmAround(); break;
    case Cloak:
        LeaveFight();
        game.hero.unseen = true;
        break;
    case Torch: game.litCells.Add(ToText(cell.x) + Separators::Kind + ToText(cell.y)); break;
    default: break; // SeeMonsters, SeeHidden and SeeItems only change what the board shows
    }
    Report(ActionUsed{action, cell});
}

// Unlike the blow of an energy skill, this damage does not count in the record of the run.
void TurnRunner::StrikeWith(int action) {
    ActionBlow blow = {DamageInFight(game, action), {}};
    game.foe.health -= blow.damage;
    if (game.foe.health <= 0) blow.victory = DefeatFoe(game);
    Report(blow);
}

void TurnRunner::UseOnMonster(int action, GridPoint cell) {
    Monster* monster = game.MonsterAt(cell);
    if (!monster || (IsImmuneOutsideFight(monster->kind) && !game.fight.on)) return;
    const GridPoint line = LineTo(game, cell);
    if (line == GridPoint() && (action == Push || action == Shove || action == Leap)) return;
    monster->met = true;
    Report(MonsterUnmasked{*monster});
    Report(ActionUsed{action, cell});
    int room = 0; // cells that the monster is pushed, or the hero springs back
    switch (action) {
    case Mask: return MaskMonster(cell);
    case Leap: room = SpringBack(cell, line); break;
    case Push:
    case Shove:
        room = PushAway(game, cell, line); // even without room the action is used up
        Report(MonsterPushed{room});
        if (action == Shove) GoInLine(line, room); // the hero follows the monster
        break;
    default: break;
    }
    if (action == Calm || (action != Push && room > 0)) PutToSleep(*monster);
    if (action != Push) LeaveFight();
    Report(MonstersActed{{{*monster}}});
}

// The way to the monster is one step, however long it is.
int TurnRunner::SpringBack(GridPoint monster, GridPoint line) {
    const GridPoint back = {-line.x, -line.y}, beside = monster + back;
    if (beside != game.hero.cell) Report(Stepped{beside});
    game.hero.cell = beside;
    Report(UncoverAroundHero(game));
    const int room = RoomBehind(game, beside, back);
    GoInLine(back, room);
    return room;
}

void TurnRunner::LeaveFight() {
    if (!game.fight.on) return;
    BreakOffFight(game);
    Report(FightLeft{game.foe.cell});
}

void TurnRunner::CalmAround() {
    MonstersActed calmed;
    for (Monster& monster : game.monsters) {
        const GridPoint way = monster.cell - game.hero.cell;
        if (std::abs(way.x) > 1 || std::abs(way.y) > 1) continue;
        PutToSleep(monster);
        calmed.deeds.Add({monster});
    }
    Report(calmed);
    LeaveFight(); // the monster of the fight stays alert
}

void TurnRunner::GoInLine(GridPoint direction, int steps) {
    for (; steps > 0; --steps) {
        const GridPoint cell = game.hero.cell + direction;
        game.hero.cell = cell;
        Report(Stepped{cell});
        Report(UncoverAroundHero(game));
    }
}

// Turns the monster into another kind. It keeps its level, health, state and tier.
void TurnRunner::MaskMonster(GridPoint cell) {
    constexpr int commonKinds = MonsterKinds::Hoard; // the common kinds are those before it
    const Monster before = *game.MonsterAt(cell);
    Piece masked = before.drawn;
    masked.kind = game.luck.Range(0, before.kind < commonKinds ? commonKinds - 1 : commonKinds);
    if (masked.kind >= before.kind) ++masked.kind;
    Monster& monster = MonsterList::Add(game, cell, masked);
    monster.state = before.state;
    monster.stateTurns = before.stateTurns;
    monster.tier = before.tier;
    monster.health = before.health;
    Report(MonsterTransformed{before});
}

void TurnRunner::ApplyEvent(int event) {
    if (event == Events::Hunter) {
        const auto cell = Events::CallHunter(game);
        if (!cell) return;
        Report(EventApplied{event});
        Report(HunterCalled{*cell});
    } else if (event == Events::Elsewhere) {
        const auto cell = Events::CellElsewhere(game);
        if (!cell) return;
        Report(EventApplied{event});
        LeaveFight();
        JumpTo(*cell);
    } else if (const float before = game.hero.health; Events::ApplyEvent(game, event)) {
        Report(EventApplied{event, event == Events::Rock ? CeilToInt(before - game.hero.health) : 0});
    }
}
