#include "editor/piece_stock.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/rule_set.h"
#include "data/tables/thing_catalogue.h"
#include "engine/base/maths.h"
#include "rules/hero/growth.h"

#include <algorithm>

namespace {

// `count` levels with `pieces` monsters each.
struct Run {
    int count, pieces;
};
List<int> Counts(std::initializer_list<Run> runs) {
    List<int> counts;
    for (const Run& run : runs) counts.insert(counts.end(), static_cast<std::size_t>(run.count), run.pieces);
    return counts;
}

template<class Has> int FindFrom(int from, int step, int count, Has has) {
    for (int i = 0; i < count; ++i) {
        const int place = ((from + i * step) % count + count) % count;
        if (has(place)) return place;
    }
    return from;
}

} // namespace

const List<int>& KindsOnPalette() {
    static const List<int> kinds = [] {
        List<int> all;
        for (int kind = 0; kind < ItemKinds::Count; ++kind)
            if (KindOfThing(kind).stock[0] > 0) all.Add(kind);
        return all;
    }();
    return kinds;
}

void PieceStock::Reset(int sizeCode) {
    items.clear();
    for (const int kind : KindsOnPalette()) items.Add(KindOfThing(kind).stock[Clamp(sizeCode, 1, 3) - 1]);
    switch (sizeCode) {
    case 1: monsters = {3, 3, 3, 2, 1, 1, 0, 0}; break;
    case 2: monsters = Counts({{10, 3}, {1, 2}, {2, 1}}); break;
    default: monsters = Counts({{17, 3}, {1, 2}, {2, 1}}); break;
    }
    monsterCount = levelSum = 0;
    highestLevel = 1;
}

void PieceStock::CountBoard() {
    Reset(InPlay.level.sizeCode);
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) Take(PieceAt({column, row}));
    }
}

// Null for pieces that the editor doesn't count. Levels above those of this size count as the highest.
int* PieceStock::CountOf(const Piece& piece) {
    if (piece.IsMonster()) return &monsters[Clamp(piece.level, 1, Levels()) - 1];
    const int place = piece.IsItem() ? KindsOnPalette().IndexOf(piece.kind) : -1;
    return place >= 0 ? &items[place] : nullptr;
}

bool PieceStock::Has(const Piece& piece) const {
    return piece.IsMonster() ? HasMonster(piece.level) : HasItem(KindsOnPalette().IndexOf(piece.kind));
}

void PieceStock::Take(const Piece& piece) {
    if (int* count = CountOf(piece)) --*count;
    if (!piece.IsMonster()) return;
    ++monsterCount;
    levelSum += piece.level;
    highestLevel = std::max(highestLevel, piece.level);
}

void PieceStock::GiveBack(const Piece& piece, bool weakensHero) {
    if (int* count = CountOf(piece)) ++*count;
    if (!piece.IsMonster() || !weakensHero) return;
    --monsterCount;
    levelSum -= piece.level;
}

bool PieceStock::HasAnyMonster() const {
    return std::any_of(monsters.begin(), monsters.end(), [](int left) { return left > 0; });
}

int PieceStock::FindLevel(int from, int step) const {
    return FindFrom(from - 1, step, Levels(), [this](int place) { return HasMonster(place + 1); }) + 1;
}

int PieceStock::FindItem(int from, int step) const {
    return FindFrom(from, step, Items(), [this](int item) { return HasItem(item); });
}

int PieceStock::HeroLevel() const {
    const RuleSet& rules = InPlay.Rules();
    const int levelsBefore = LevelsBefore(InPlay.world);
    int level = levelsBefore + 1;
    int experience = rules.experiencePerLevel * (levelSum - highestLevel + levelsBefore * (monsterCount - 1));
    while (experience >= ExperienceFor(InPlay, level)) experience -= ExperienceFor(InPlay, level++);
    return level;
}
