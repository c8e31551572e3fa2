#include "editor/piece_records.h"

#include "data/levels/choice_records.h"
#include "data/levels/separators.h"
#include "data/state/in_play.h"
#include "rules/cells/choices.h"

namespace {

// The fields between the first text and the look: two options with their rewards, in some records also with a
// price or the level of a monster.
const char* OptionsOf(int itemKind) {
    return HasNumbers(itemKind) ? "{{0{none{{0{none{" : "{{none{{none{";
}
static_assert(Separators::Record == '{');

} // namespace

int PieceRecords::FindFree(int itemKind) {
    return RecordsOf(InPlay, itemKind).IndexOf(std::nullopt) + 1;
}

void PieceRecords::Begin(int itemKind, int number, const std::string& look) {
    RecordsOf(InPlay, itemKind)[number - 1] =
        itemKind == ItemKinds::Message ? "" : OptionsOf(itemKind) + look;
}

void PieceRecords::Remove(int itemKind, int number) {
    if (HasRecords(itemKind) && number >= 1 && number <= 10) RecordsOf(InPlay, itemKind)[number - 1].reset();
}

std::string PieceRecords::NameOfCurrency(int seller) {
    return CurrencyOf(InPlay, seller) == Currency::Coins ? "coins" : "skill points";
}

void PieceRecords::RemoveAll() {
    for (int kind : KindsWithRecords) RecordsOf(InPlay, kind) = OptionalTexts(10);
}
