// The kinds of items that can be on a board. To add one, add a row in thing_catalogue.cpp, its pictures,
// and its effect (UseThing, or the panel that it opens). --check and the tests report missing parts.
#pragma once

#include "data/state/kinds.h"
#include "engine/base/containers.h"

#include <string>

enum class ThingRole {
    Taken, // the hero takes it when he arrives
    Trap,  // works when the hero arrives, as does fire
    Fire,
    Door, // opens with a key of its colour
    Key,
    Portal, // leads to the other portal of its colour
    ForBag, // goes into the bag; has its own catalogue
    Stand,
    Sign,
    Exit,
    Talker,
    Nothing
};

struct ThingKind {
    // Also names its pictures. For "fire-source": the figure items/fire-source, the card
    // hud/fire-source-preview, and editor/fire-source-preview. Items for the bag have none of these.
    const char* name = "";
    ThingRole role = ThingRole::Nothing;
    Array<int, 3> stock = {}; // how many the editor offers for a small, a medium and a large board
    bool mayMove = false;     // can be set to change its place at each start of the board
    int colour = 0;           // doors, keys and portals of one colour belong together
    int seenBy = -1;          // one of HeroKinds: where items are hidden, only this class sees it
};

const ThingKind& KindOfThing(int kind); // one of ItemKinds; other numbers return an empty kind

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
bool IsUsedUp(int kind); // disappears when the hero arrives; other items stay on their cells
bool HasPanel(int kind); // also true for the exit to the next board
