// What can lie on the board: one row a kind, with all that is asked of it anywhere.
#pragma once

#include "engine/base/containers.h"

#include <string>

// Used up: up to Fire. With more to say: from Stand on.
enum class ThingRole { Taken, Trap, Door, Key, Fire, Portal, ForBag, None, Stand, Sign, Exit, Talker };

struct ThingKind {
    // "fire-source" has the figure items/fire-source and the card hud/fire-source-preview. What goes into the
    // bag has its own.
    const char* name;
    ThingRole role;
    // How many a small, a middling and a large board take from the editor's palette; 0: it is not there.
    Array<int, 3> stock;
    bool mayMove = false; // elsewhere at each start
};

const ThingKind& KindOfThing(int kind); // of ItemKinds

inline std::string NameOfItem(int kind) {
    return KindOfThing(kind).name;
}
inline bool IsTrap(int kind) {
    return KindOfThing(kind).role == ThingRole::Trap;
}
inline bool IsTalker(int kind) {
    return KindOfThing(kind).role == ThingRole::Talker;
}
inline bool IsThing(int kind) { // for the bag
    return KindOfThing(kind).role == ThingRole::ForBag;
}
// What he takes up, and traps, work as soon as he has arrived. All else stays on its cell.
inline bool IsUsedUp(int kind) {
    return KindOfThing(kind).role <= ThingRole::Fire;
}
