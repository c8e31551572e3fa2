#include "rules/actions/line_actions.h"

#include "data/state/game.h"
#include "rules/fight/fight.h"
#include "rules/monsters/monster_states.h"

GridPoint LineTo(const Game& game, GridPoint monster) {
    const GridPoint sight = MonsterStates::SightOfHero(game, monster);
    return {-sight.x, -sight.y};
}

int RoomBehind(const Game& game, GridPoint cell, GridPoint direction) {
    constexpr int farthest = 3;
    int room = 0;
    for (GridPoint next = cell + direction; room < farthest && CellGrid<bool>::Has(next);
         next = next + direction) {
        if (game.cells.solid[next] || !game.IsPlainFloor(next)) break;
        ++room;
    }
    return room;
}

int PushAway(Game& game, GridPoint monster, GridPoint direction) {
    const int room = RoomBehind(game, monster, direction);
    const GridPoint to = {monster.x + room * direction.x, monster.y + room * direction.y};
    if (game.fight.on)
        MoveFoe(game, to);
    else if (Monster* pushed = game.MonsterAt(monster))
        pushed->cell = to;
    return room;
}

void PutToSleep(Monster& monster) {
    monster.state = MonsterStates::Idle;
    monster.stateTurns = 0;
    monster.readyToStrike = false;
}
