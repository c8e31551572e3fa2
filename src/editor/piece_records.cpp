#include "editor/piece_records.h"

#include "data/levels/choice_records.h"
#include "data/levels/separators.h"
#include "data/state/in_play.h"

namespace {

// The fields between the first text and the look: two options with their rewards, in some records also with a
// price or the level of a monster.
const char* OptionsOf(int itemKind) {
    return itemKind <= 29 ? "{{none{{none{" : "{{0{none{{0{none{";
}
static_assert(Separators::Record == '{');

} // namespace

bool PieceRecords::HasOne(int itemKind) {
    return itemKind == SignItem || (itemKind >= FirstTalker && itemKind <= LastTalker);
}

int PieceRecords::FindFree(int itemKind) {
    return RecordsOf(InPlay, itemKind).IndexOf(std::nullopt) + 1;
}

void PieceRecords::Begin(int itemKind, int number, const std::string& look) {
    RecordsOf(InPlay, itemKind)[number - 1] = itemKind == SignItem ? "" : OptionsOf(itemKind) + look;
}

void PieceRecords::Remove(int itemKind, int number) {
    if (HasOne(itemKind) && number >= 1 && number <= 10) RecordsOf(InPlay, itemKind)[number - 1].reset();
}

void PieceRecords::RemoveAll() {
    for (int kind : {SignItem, 28, 29, 30, 31, 32}) RecordsOf(InPlay, kind) = OptionalTexts(10);
}
