#include "rules/turn/turn.h"

#include "data/state/game.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "rules/cells/hidden_things.h"
#include "rules/fight/fight.h"
#include "rules/hero/hero_strength.h"

namespace {

bool EveryThrowKills(const Game& game) {
    for (const ThrownSides& sides : AllThrows()) {
        Game trial = game;
        Throw(trial, sides);
        if (trial.hero.health > 0) return false;
    }
    return true;
}

bool Kills(Game trial, const std::function<Turn(Game&)>& deed) {
    if (trial.hero.health <= 0 || trial.boardWon) return false;
    const Turn turn = deed(trial);
    if (turn.empty()) return false;
    return trial.hero.health <= 0 ||
           (std::holds_alternative<ThrowDue>(turn.back()) && EveryThrowKills(trial));
}

// With one more turn.
bool AilmentsWouldKill(Game game) {
    game.hero.unseen = true; // no monster acts
    GoTo(game, game.hero.cell);
    return game.hero.health <= 0;
}

bool MonsterStruck(const Turn& turn) {
    const PlainTurn* blows = turn.empty() ? nullptr : std::get_if<PlainTurn>(&turn.back());
    return blows && blows->monsterStrikes;
}

// Lets the monster of the fight come up to the hero and strike. With dice, stops before the blow.
void AwaitBlow(Game& game, Turn turn) {
    const auto goesOn = [&] { return game.fight.on && game.hero.health > 0; };
    if (game.Rules().diceFights) {
        while (goesOn() && ComeNearer(game)) PrepareThrow(game);
    } else {
        while (goesOn() && !MonsterStruck(turn)) turn = GoTo(game, game.foe.cell);
    }
}

} // namespace

bool WouldKillHero(const Game& game, GridPoint cell) {
    return Kills(AsSeen(game, cell), [&](Game& trial) { return GoTo(trial, cell); });
}

bool WouldKillHero(const Game& game, const List<GridPoint>& way) {
    return Kills(AsSeen(game, way.back()), [&](Game& trial) { return GoAlong(trial, way); });
}

bool WouldKillHero(const Game& game, const std::function<Turn(Game&)>& deed) {
    return Kills(AsSeen(game, game.hero.cell), deed);
}

bool BlowCouldKillHero(const Game& game, GridPoint monster) {
    const Game seen = AsSeen(game, monster);
    const Monster* foe = seen.MonsterAt(monster);
    if (!foe || game.hero.health <= 0) return false;
    Game trial = seen;
    Turn turn = GoTo(trial, monster);
    const bool meetsOther = trial.fight.on && trial.MonsterAt(trial.foe.cell)->number != foe->number;
    if (turn.empty() || meetsOther) { // as if the monster were already beside the hero
        trial = seen;
        BeginFight(trial, monster);
        turn = GoTo(trial, monster);
    }
    AwaitBlow(trial, turn);
    return trial.hero.health <= 0 || (trial.fight.on && trial.Rules().diceFights && BlowCouldKill(trial));
}

bool StopBeforeDeath(Game& game, GridPoint cell, Turn& start) {
    Game end = game;
    List<GridPoint> way = {game.hero.cell};
    for (const TurnEvent& turnEvent : GoTo(end, cell)) {
        if (const auto* step = std::get_if<Stepped>(&turnEvent)) way.Add(step->cell);
    }
    if (const int cause = CauseOfEnd(end); cause != EndCauses::Poison && cause != EndCauses::Fire) return false;
    for (; !way.empty(); way.pop_back()) {
        Game trial = game;
        const Turn shorter = way.Count() > 1 ? GoAlong(trial, way) : Turn();
        if (trial.hero.health <= 0) continue;
        if (!AilmentsWouldKill(trial)) return false; // an unseen trap has poisoned him
        game = trial;
        start = shorter;
        return true;
    }
    return false;
}

std::optional<float> HealthLeftAt(const Game& game, GridPoint cell) {
    Game trial = AsSeen(game, cell);
    if (GoTo(trial, cell).empty() || trial.fight.on) return std::nullopt;
    return trial.hero.health;
}
