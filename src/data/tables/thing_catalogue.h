// What can lie on the board. A row in thing_catalogue.cpp is all there is to a kind, but for its pictures and
// what it does (UseThing, or the panel that it opens). --check and the tests name what it lacks.
#pragma once

#include "data/state/kinds.h"
#include "engine/base/containers.h"

#include <string>

enum class ThingRole {
    Taken, // the hero takes it up as he arrives
    Trap,  // works as he arrives, and so does fire
    Fire,
    Door, // opens for a key of its colour
    Key,
    Portal, // leads to the other one of its colour
    ForBag, // has a catalogue of its own
    Stand,  // sells something
    Sign,
    Exit,
    Talker,
    Nothing
};

struct ThingKind {
    // "fire-source" has the figure items/fire-source, the card hud/fire-source-preview, and in the editor
    // editor/fire-source-preview. Things for the bag have none of these.
    const char* name = "";
    ThingRole role = ThingRole::Nothing;
    Array<int, 3> stock = {}; // how many the editor has for a small, a middling and a large board
    bool mayMove = false;     // to another place at each start of the board
    int colour = 0;           // of doors, keys and portals: those of one colour belong together
    int seenBy = -1;          // the only hero who sees it where things are hidden: of HeroKinds
};

const ThingKind& KindOfThing(int kind); // of ItemKinds; any other number is nothing

inline ThingRole RoleOfThing(int kind) {
    return KindOfThing(kind).role;
}
inline std::string NameOfThing(int kind) {
    return KindOfThing(kind).name;
}
inline bool IsTrap(int kind) {
    return RoleOfThing(kind) == ThingRole::Trap;
}
inline bool IsDoor(int kind) {
    return RoleOfThing(kind) == ThingRole::Door;
}
inline bool IsTalker(int kind) {
    return RoleOfThing(kind) == ThingRole::Talker;
}
inline bool IsForBag(int kind) {
    return RoleOfThing(kind) == ThingRole::ForBag;
}
bool IsUsedUp(int kind); // as soon as he has arrived; all else stays on its cell
bool HasPanel(int kind); // or leads on to the next board
