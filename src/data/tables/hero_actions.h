// The hero's special actions. Dice, scrolls and saved games store these numbers, so they never change.
#pragma once

namespace Actions {

enum Action {
    None,
    Calm,
    WardWeak,
    WardPoison,
    Push,
    Reach,
    Shove,
    SeeMonsters,
    Regrow,
    Strike30,
    Leap,
    SeeHidden,
    Mask,
    GhostStrike,
    CalmAll,
    Torch,
    Strike40,
    Jump,
    SeeItems,
    Cloak,
    Swap,
    Break = -2
};
inline constexpr int Count = Swap;

} // namespace Actions
