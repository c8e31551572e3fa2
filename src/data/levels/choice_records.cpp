#include "data/levels/choice_records.h"

#include "data/levels/separators.h"
#include "engine/base/text.h"

OptionalTexts& RecordsOf(int itemKind) {
    switch (itemKind) {
    case SignItem: return InPlay.level.signs;
    case 28: return InPlay.level.givers;
    case 29: return InPlay.level.friends;
    case 30: return InPlay.level.merchants;
    case 31: return InPlay.level.traders;
    default: return InPlay.level.summoners;
    }
}

std::vector<std::string> ChoiceRecord(int talker, int number) {
    const OptionalTexts& records = RecordsOf(talker);
    std::vector<std::string> fields;
    if (number >= 1 && number <= records.Count() && records[number - 1]) {
        fields = Split(*records[number - 1], Separators::Record);
    }
    fields.resize(talker <= 29 ? 6 : 8);
    return fields;
}

std::string ChoiceLook(int talker, int number) {
    std::string look = ChoiceRecord(talker, number).back();
    // Old levels mark the second version of a picture so.
    while (look.ends_with('b')) look.pop_back();
    return look.empty() ? DefaultLooks[talker - FirstTalker] : look;
}
