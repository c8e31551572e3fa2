// The events of a turn. Some are the results of single rules, such as Uncovered or PlainTurn.
#pragma once

#include "rules/bag/flasks.h"
#include "rules/cells/things.h"
#include "rules/cells/uncover.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/ailments.h"
#include "rules/hero/deeds.h"

#include <optional>
#include <variant>

// Events on the hero's way.
struct Waited {}; // one turn, on the hero's own cell
struct Stepped {
    GridPoint cell;
    bool intoWall = false;
};
struct MonstersActed { // copies: a monster may change again before this is shown
    struct Deed {
        Monster monster;
        bool moved = false; // false: only its state changed
    };
    List<Deed> deeds;
};

// Events on the cell that the hero has reached.
struct ThingUsed {
    GridPoint cell;
    ThingUse use;
    bool wasHidden = false;
};
struct ThingTaken { // put into the bag
    GridPoint cell;
    HeldItem thing;
};
struct CouldNotUse { // a door without a key for it, or an item for which the bag has no room
    int item = 0;
};
struct CaughtFire {};
struct EnteredPortal {};
struct Arrived { // health lost and regained on the way, and the cells uncovered at its end
    WayLosses losses;
    int regained = 0;
    Uncovered uncovered;
};
struct WallOpened {
    GridPoint cell;
    int loss = 0; // health that breaking it cost
};

// Events that can follow when the cell was used.
struct Jumped { // through a portal, by an action or by an event
    GridPoint cell;
    Uncovered uncovered;
};
struct ReachedPlace { // a talking figure, a stall, a sign or the exit
    GridPoint cell;
    Thing place;
    bool knowsSign = false; // the player has read it before
};

// A fight.
struct FightBegun {
    Foe foe;
    Monster monster; // its entry in Game::monsters, for boards where monsters move
    bool monsterBegan = false;
    bool reachedFarther = false; // by the action Reach, which is used up
    float heroHealth = 0;        // before the first blow
};
struct ThrowDue { // always the last event: the turn continues with Throw
    bool monsterThrows = false;
};

struct FightLeft { // broken off, nobody has won
    GridPoint monster;
};

// Skills, actions and events.
struct SkillUsed { // on a cell
    GridPoint cell;
    Deed deed = Deed::Walk;
};
struct ActionUsed {
    int action = 0; // of Actions
    GridPoint cell; // its target, if any
};
struct ActionBlow {
    int damage = 0;
    std::optional<Victory> victory;
};
struct MonsterUnmasked { // the hero has touched it, so its disguise is over
    Monster monster;
};
struct MonsterPushed {
    int cells = 0;
};
struct MonsterTransformed {
    Monster before; // as it was; Game::monsters has what it is now
};
struct EventApplied {
    int event = 0; // one of Events
    int loss = 0;  // health that a rock cost
};
struct HunterCalled { // by the event before
    GridPoint cell;
};

// Events of items from the bag.
struct FlaskDrunk {
    int flask = 0;
    Draught draught;
};
struct ActionRead {
    int action = 0, replaced = 0; // of Actions
};

struct TurnEvent
    : std::variant<Waited, Stepped, MonstersActed, Uncovered, AilmentTurn, ThingUsed, ThingTaken, CouldNotUse,
                   CaughtFire, EnteredPortal, Arrived, WallOpened, Jumped, ReachedPlace, FightBegun,
                   BeforeThrow, ThrowDue, DiceTurn, PlainTurn, SkillBlow, FightLeft, SkillUsed, ActionUsed,
                   ActionBlow, MonsterUnmasked, MonsterPushed, MonsterTransformed, EventApplied, HunterCalled,
                   FlaskDrunk, ActionRead> {
    using variant::variant;
};
struct Turn : List<TurnEvent> {};

// For std::visit: one lambda for each type of event.
template<class... Case> struct Cases : Case... { using Case::operator()...; };
template<class... Case> Cases(Case...) -> Cases<Case...>; // clang 16 needs it
