#include "rules/turn/turn.h"

#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "engine/base/maths.h"
#include "rules/bag/bag_use.h"
#include "rules/cells/hidden_things.h"
#include "rules/cells/way.h"
#include "rules/fight/fight.h"
#include "rules/hero/hero_strength.h"
#include "rules/monsters/monster_states.h"
#include "rules/turn/turn_runner.h"

#include <algorithm>

Turn GoTo(Game& game, GridPoint cell) {
    TurnRunner runner(game);
    if (game.fight.on) {
        runner.NextBlow();
    } else if (cell == game.hero.cell) {
        runner.Wait();
    } else if (SeesCell(game, cell) && DeedAt(game, cell) == Deed::BlastFire) {
        runner.UseSkill(cell, Deed::BlastFire); // works at any distance
    } else if (const List<GridPoint> way = FindWay(game, cell); !way.empty()) {
        runner.Go(way);
    }
    return runner.turn;
}

Turn GoAlong(Game& game, const List<GridPoint>& way) {
    TurnRunner runner(game);
    if (way.Count() == 1) runner.Wait();
    if (way.Count() > 1) runner.Go(way);
    return runner.turn;
}

Turn Throw(Game& game, const ThrownSides& sides) {
    Turn turn;
    // In a fight at a distance the hero uncovers the cells between him and the monster.
    List<GridPoint> between = {game.hero.cell};
    between.insert(between.end(), game.fight.way.rbegin(), game.fight.way.rend());
    between.Add(game.foe.cell);
    if (const List<OpenedCell> opened = UncoverAlong(game, between); !opened.empty())
        turn.Add(Uncovered{.opened = opened});
    turn.Add(ExchangeBlows(game, sides));
    return turn;
}

Turn StrikeNow(Game& game) {
    TurnRunner runner(game);
    runner.Strike();
    return runner.turn;
}

const Victory* VictoryIn(const TurnEvent& turnEvent) {
    const auto in = [](const std::optional<Victory>& victory) { return victory ? &*victory : nullptr; };
    if (const auto* blows = std::get_if<PlainTurn>(&turnEvent))
        return in(blows->strike ? blows->strike->victory : blows->victory);
    if (const auto* before = std::get_if<BeforeThrow>(&turnEvent)) return in(before->victory);
    if (const auto* blows = std::get_if<DiceTurn>(&turnEvent)) return in(blows->victory);
    if (const auto* blow = std::get_if<SkillBlow>(&turnEvent)) return in(blow->victory);
    if (const auto* blow = std::get_if<ActionBlow>(&turnEvent)) return in(blow->victory);
    return nullptr;
}

void TurnRunner::Go(const List<GridPoint>& way) {
    const Deed deed = DeedAt(game, way.back());
    if (deed >= Deed::OpenWall) return UseSkill(way.back(), deed);
    if (!game.Rules().monstersMove && deed == Deed::Fight) return AttackAtOnce(way);
    if (!game.Rules().monstersMove) return GoAtOnce(way);
    switch (deed) {
    case Deed::Fight: return GoToMonster(way);
    case Deed::UseThing: return GoToThing(way);
    case Deed::WalkIntoFire: return GoIntoFire(way);
    case Deed::BreakWall: return BreakWall(way);
    default: Walk(way, way.Count() - 1); FinishWalk();
    }
}

void TurnRunner::UseSkill(GridPoint cell, Deed deed) {
    UseSkillOn(game, cell, deed);
    Report(SkillUsed{cell, deed});
}

void TurnRunner::Wait() {
    const GridPoint cell = game.hero.cell;
    const Thing here = game.cells.things[cell]; // a stall, a sign or a portal is used again
    Report(Waited());
    Stay(cell);
    if (attacker || here.IsNothing()) return FinishWalk();
    UseThing(cell, here, true);
    Arrive();
    LeadOn(cell, here);
}

void TurnRunner::Stay(GridPoint cell) {
    timePassed = true;
    AilmentTurn ailments = BeginTurn();
    ailments += TickAtCell(game, cell, 1);
    Suffer(ailments);
    LetMonstersAct();
}

AilmentTurn TurnRunner::BeginTurn() {
    const AilmentTurn poison = TickPoison(game, 1);
    regained += Regenerate(game);
    return poison;
}

bool TurnRunner::Walk(const List<GridPoint>& way, int last) {
    for (int i = 1; i <= last; ++i) {
        if (!Step(way[i])) return false;
    }
    return true;
}

bool TurnRunner::Step(GridPoint cell) {
    if (game.MonsterAt(cell)) { // a monster has moved into the hero's way
        attacker = cell;
        return false;
    }
    AilmentTurn ailments = BeginTurn();
    ailments += TickAtCell(game, cell, 1);
    StepOnto(cell);
    Suffer(ailments);
    return !attacker;
}

void TurnRunner::StepOnto(GridPoint cell, bool intoWall) {
    // A trap or fire hurts the hero before he uncovers cells, which heals him.
    const bool looksLater = HurtsAtOnce(game, cell);
    game.hero.cell = cell;
    timePassed = true;
    Report(Stepped{cell, intoWall});
    const Uncovered uncovered = looksLater ? Uncovered() : UncoverAroundHero(game);
    LetMonstersAct(); // reported before the uncovered cells, so that hero and monsters move together
    Report(uncovered);
}

void TurnRunner::LetMonstersAct() {
    if (!game.Rules().monstersMove) return;
    MonstersActed acted;
    for (const auto& [entry, came] : MonsterStates::Advance(game)) {
        acted.deeds.Add({game.monsters[entry], came});
    }
    if (!acted.deeds.empty()) Report(acted);
    const int entry = MonsterStates::FindAttacker(game);
    if (entry != -1) attacker = game.monsters[entry].cell;
}

void TurnRunner::FinishWalk() {
    Arrive();
    FightAttacker();
}

void TurnRunner::GoToThing(const List<GridPoint>& way) {
    const GridPoint cell = way.back();
    const Thing thing = game.cells.things[cell];
    const bool letsIn = LetsIn(game, cell);
    if (!Walk(way, way.Count() - 2)) return FinishWalk();
    if (letsIn)
        Step(cell);
    else
        Stay(cell); // before a closed door or a talking figure
    UseThing(cell, thing, letsIn);
    Arrive();
    LeadOn(cell, thing);
}

// Walks until the hero and the monster can reach each other. Searches the way again if the monster has moved
// or another one has come between.
void TurnRunner::GoToMonster(List<GridPoint> way) {
    const int entry = game.FindMonster(way.back());
    if (entry == -1) return;
    while (StopBefore(game, way) > 0) {
        if (!Step(way[1])) return FinishWalk();
        way.RemoveAt(0);
        const GridPoint monster = game.monsters[entry].cell;
        const bool barred =
            std::any_of(way.begin() + 1, way.end() - 1, [&](GridPoint cell) { return game.MonsterAt(cell); });
        if (barred || monster != way.back()) way = FindWay(game, monster);
        if (way.empty()) return FinishWalk();
    }
    Arrive();
    OpenWall(way.back()); // the monster may have been disguised as a wall
    Fight(way.back(), GroundBetween(game, way));
}

// The old fire does not hurt on the last step: a new one replaces it there.
void TurnRunner::GoIntoFire(const List<GridPoint>& way) {
    if (!Walk(way, way.Count() - 2)) return FinishWalk();
    Suffer(BeginTurn());
    StepOnto(way.back());
    CatchFire(game);
    Report(CaughtFire());
    FinishWalk();
}

// The fire on the hero is counted on the cell before the wall: water can't put it out inside a wall.
void TurnRunner::BreakWall(const List<GridPoint>& way) {
    if (!Walk(way, way.Count() - 2)) return FinishWalk();
    AilmentTurn ailments = BeginTurn();
    ailments += TickAtCell(game, game.hero.cell, 1);
    Suffer(ailments);
    const int loss = BreakLoss(game);
    LoseHealth(game, loss, EndCauses::Wall);
    StepOnto(way.back(), true);
    Arrive();
    OpenWall(way.back(), loss);
    FightAttacker();
}

void TurnRunner::GoAtOnce(const List<GridPoint>& way) {
    const GridPoint cell = way.back();
    const Deed deed = DeedAt(game, cell);
    const Thing thing = game.cells.things[cell];
    const bool letsIn = LetsIn(game, cell);
    const Departure departure = SetOut(game, way);
    timePassed = true; // also before a closed door
    Suffer(departure.ailments);
    const int loss = deed == Deed::BreakWall ? BreakLoss(game) : 0;
    LoseHealth(game, loss, EndCauses::Wall);
    StepAlong(way, departure.steps, departure.opened);
    if (deed == Deed::WalkIntoFire) {
        CatchFire(game);
        Report(CaughtFire());
    }
    if (deed == Deed::UseThing) {
        UseThing(cell, thing, letsIn);
        if (letsIn) Report(UncoverAroundHero(game)); // heals the hero before poison and fire hurt him
    }
    Arrive();
    if (deed == Deed::BreakWall) OpenWall(cell, loss);
    if (deed == Deed::UseThing) LeadOn(cell, thing);
}

// Uncovers the whole way up to the monster, but counts ailments only for the steps: each exchange of blows
// counts its own turn.
void TurnRunner::AttackAtOnce(List<GridPoint> way) {
    const GridPoint monster = way.back();
    if (StrikesOver(game, way)) way = {way.front(), monster};
    const List<OpenedCell> opened = UncoverAlong(game, way);
    OpenWall(monster);
    const int steps = StopBefore(game, way);
    if (steps > 0) Suffer(SufferOnWay(game, way, steps));
    StepAlong(way, steps, opened);
    way.erase(way.begin(), way.begin() + steps);
    Arrive();
    Fight(monster, GroundBetween(game, way));
}

// Reports uncovered cells when the hero passes the cell from which he uncovered them.
void TurnRunner::StepAlong(const List<GridPoint>& way, int last, const List<OpenedCell>& opened) {
    const auto tellOf = [&](int from, int to) {
        Uncovered uncovered;
        for (const OpenedCell& each : opened) {
            const int place = way.IndexOf(each.from);
            if (place >= from && place <= to) uncovered.opened.Add(each);
        }
        Report(uncovered);
    };
    tellOf(0, 0);
    for (int i = 1; i <= last; ++i) {
        game.hero.cell = way[i];
        timePassed = true;
        Report(Stepped{way[i], game.cells.solid[way[i]]});
        tellOf(i, i);
    }
    tellOf(last + 1, way.Count());
}

void TurnRunner::Suffer(const AilmentTurn& ailments) {
    if (ailments != AilmentTurn()) Report(ailments);
}

void TurnRunner::Report(const Uncovered& uncovered) {
    if (uncovered.firstHit != 0 || !uncovered.opened.empty()) turn.Add(uncovered);
}

void TurnRunner::Arrive() {
    if (!timePassed) return;
    turn.Add(Arrived{TakeWayLosses(game), regained, UncoverAroundHero(game)});
}

// `thing` is what was on the cell before the hero came.
void TurnRunner::UseThing(GridPoint cell, const Thing& thing, bool letsIn) {
    if (IsTalker(thing.kind)) return;
    if (!letsIn) {
        Report(CouldNotUse{thing.kind});
    } else if (IsForBag(thing.kind)) {
        Report(ThingTaken{cell, TakeThing(game, cell, thing)});
    } else if (IsUsedUp(thing.kind)) {
        const bool hidden = IsHidden(game, thing);
        Report(ThingUsed{cell, ::UseThing(game, cell, thing.kind), hidden});
    } else if (RoleOfThing(thing.kind) == ThingRole::Portal) {
        Report(EnteredPortal());
    }
}

bool TurnRunner::ReadSign(const Thing& thing) {
    if (thing.kind != ItemKinds::Message) return false;
    List<int>& read = game.level.signsRead;
    if (read.Contains(thing.number)) return true;
    read.Add(thing.number);
    return false;
}

// Continues after the cell was used: opens its panel, jumps through its portal, or starts the fight with an
// attacker. Panels and portals come first: the monster then attacks after the hero's next step. Only a sign
// that the player has read before keeps no monster from attacking.
void TurnRunner::LeadOn(GridPoint cell, const Thing& thing) {
    if (game.hero.health <= 0) return;
    const bool knowsSign = ReadSign(thing);
    if (HasPanel(thing.kind) && !(knowsSign && attacker)) return Report(ReachedPlace{cell, thing, knowsSign});
    const std::optional<GridPoint> goal = PortalBeyond(game, thing.kind);
    if (!goal) return FightAttacker();
    JumpTo(*goal);
}

void TurnRunner::JumpTo(GridPoint cell) {
    game.hero.cell = cell;
    Report(Jumped{cell, UncoverAroundHero(game)});
}

void TurnRunner::OpenWall(GridPoint cell, int price) {
    if (!game.cells.solid[cell]) return;
    game.SetWall(cell, false);
    Report(WallOpened{cell, price});
}

void TurnRunner::FightAttacker() {
    if (attacker) Fight(*attacker, {}, true);
}

void TurnRunner::Fight(GridPoint monster, const List<GridPoint>& ground, bool monsterBegan) {
    if (game.hero.health <= 0) return;
    OpenWall(monster);
    const bool farther = game.hero.reachesFarther;
    if (!BeginFight(game, monster, ground)) return;
    Report(FightBegun{game.foe, *game.MonsterAt(monster), monsterBegan, farther, game.hero.health});
    NextBlow();
}

void TurnRunner::NextBlow() {
    if (!game.Rules().diceFights) {
        const PlainTurn blows = FightPlainly(game);
        Report(blows);
        if (blows.strike && game.fight.on) NextBlow(); // another turn: poison and fire count again
        return;
    }
    const BeforeThrow before = PrepareThrow(game);
    Report(before);
    if (before.openingStrike.changesPlaces) Report(UncoverAroundHero(game));
    if (before.victory || game.hero.health <= 0) return;
    if (game.hero.strikeArmed) return Strike();
    Report(ThrowDue{game.fight.way.empty()});
}

void TurnRunner::Strike() {
    const SkillBlow blow = StrikeWithSkill(game);
    Report(blow);
    if (game.fight.on) NextBlow();
}
