// What can happen in a turn. The results of single rules stand among these as they are.
#pragma once

#include "rules/cells/things.h"
#include "rules/cells/uncover.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/ailments.h"
#include "rules/hero/deeds.h"

#include <optional>
#include <variant>

// On the way. A step takes time; all else happens in a moment.
struct Waited {}; // a turn on his own cell
struct Stepped {
    GridPoint cell;
    bool intoWall = false;
};
struct MonstersActed { // each as it was then, for it may do more before this is seen
    struct Deed {
        Monster monster;
        bool moved = false; // else its state is another one
    };
    List<Deed> deeds;
};

// Where he has come to.
struct ThingUsed {
    GridPoint cell;
    ThingUse use;
    bool wasHidden = false;
};
struct ThingTaken { // into his bag
    GridPoint cell;
    HeldItem thing;
};
struct CouldNotUse { // a door to which he has no key, or a thing for which his bag has no room
    int item = 0;
};
struct CaughtFire {};
struct EnteredPortal {};
struct Arrived { // what the way has cost him and given back, and what he sees
    WayLosses losses;
    int regained = 0;
    Look look;
};
struct WallOpened {
    GridPoint cell;
    int loss = 0; // health that it cost him, less what the new cells behind it give
};

// What follows.
struct Jumped { // through a portal, or by other magic
    GridPoint cell;
    Look look;
};
struct ReachedPlace { // a figure that talks, a stand, a sign or the exit
    GridPoint cell;
    Thing place;
    bool wasThere = false; // the hero stood there before the press
};

// A fight.
struct FightBegun {
    Foe foe;
    Monster monster; // where monsters move
    bool monsterBegan = false;
    bool reachedFarther = false; // with an action, which is used up
};
struct ThrowDue { // always the last: the turn goes on with Throw
    bool monsterThrows = false;
};

struct FightLeft { // nobody has won
    GridPoint monster;
};

// Skills, actions, and what befalls him.
struct SkillUsed { // on a cell
    GridPoint cell;
    Deed deed = Deed::Walk;
};
struct ActionUsed {
    int action = 0; // of Actions
    GridPoint cell; // that it was for, if any
};
struct ActionBlow {
    int damage = 0;
    std::optional<Victory> victory;
};
struct MonsterUnmasked { // he lays hands on it: no disguise helps any more
    Monster monster;
};
struct MonsterPushed {
    int cells = 0;
};
struct MonsterTransformed {
    Monster before; // now another one stands there
};
struct HunterCalled {
    GridPoint cell;
};
struct EventApplied {
    int event = 0; // of Events
};

struct TurnEvent : std::variant<Waited, Stepped, MonstersActed, Look, AilmentTurn, ThingUsed, ThingTaken,
                                CouldNotUse, CaughtFire, EnteredPortal, Arrived, WallOpened, Jumped,
                                ReachedPlace, FightBegun, BeforeThrow, ThrowDue, DiceTurn, PlainTurn,
                                SkillBlow, FightLeft, SkillUsed, ActionUsed, ActionBlow, MonsterUnmasked,
                                MonsterPushed, MonsterTransformed, HunterCalled, EventApplied> {
    using variant::variant;
};
struct Turn : List<TurnEvent> {};

// For std::visit: a line for each thing that can happen.
template<class... Case> struct Cases : Case... { using Case::operator()...; };
