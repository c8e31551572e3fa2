// Figures of monsters that move: they walk in step with the hero, a mark over each says what it is up to, and
// a bar how well it is.
#pragma once

#include "data/state/records.h"
#include "engine/base/maths.h"

struct MonstersActed;

// By a monster's tier, and for the dice that the hero carries.
inline constexpr Color TierColours[4] = {
    {0.62f, 0.62f, 0.68f, 1}, {0.36f, 0.72f, 0.35f, 1}, {0.3f, 0.55f, 0.95f, 1}, {0.97f, 0.72f, 0.2f, 1}};

class MonsterFigures {
public:
    void Dress(MonsterEntry& monster); // mark, bar and colour, on the figure that was just made
    void Refresh(const MonsterEntry& monster);
    void ShowHealth(const MonsterEntry& monster);
    void ShowTier(const MonsterEntry& monster);
    void ShowState(const MonsterEntry& monster);
    // Some look like a pile of coins or a piece of wall, until they are attacked.
    void Unmask(const MonsterEntry& monster);
    void Engage(const MonsterEntry& monster); // in a fight everybody sees what it is up to
    void Show(const MonstersActed& acted);
    void Settle(); // everyone is where he belongs
    void Lower();  // who was held over the covers comes down again

private:
    CellGrid<Ref<GameObject>> disguises; // what is seen in the place of a monster
};
