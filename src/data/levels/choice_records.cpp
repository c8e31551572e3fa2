#include "data/levels/choice_records.h"

#include "data/levels/separators.h"
#include "engine/base/text.h"

#include <algorithm>
#include <map>

bool HasRecords(int itemKind) {
    return std::ranges::find(KindsWithRecords, itemKind) != std::end(KindsWithRecords);
}

OptionalTexts& RecordsOf(Game& game, int itemKind) {
    switch (itemKind) {
    case ItemKinds::Message: return game.level.signs;
    case ItemKinds::Giver: return game.level.givers;
    case ItemKinds::Friend: return game.level.friends;
    case ItemKinds::Merchant: return game.level.merchants;
    case ItemKinds::Trader: return game.level.traders;
    default: return game.level.summoners;
    }
}

std::vector<std::string> ChoiceRecord(Game& game, int talker, int number) {
    const OptionalTexts& records = RecordsOf(game, talker);
    std::vector<std::string> fields;
    if (number >= 1 && number <= records.Count() && records[number - 1]) {
        fields = Split(*records[number - 1], Separators::Record);
    }
    fields.resize(HasNumbers(talker) ? 8 : 6);
    return fields;
}

std::string NameOfFriend(const std::string& look) {
    static const std::map<std::string, std::string> friends = {
        {"npc1", "Wren"},  {"npc2", "Corben"}, {"npc3", "Orlo"},   {"npc4", "Hobb"},    {"npc5", "Amara"},
        {"npc6", "Tilly"}, {"hero22", "Fern"}, {"hero31", "Bram"}, {"hero42", "Isolde"}};
    const auto found = friends.find(look);
    return found != friends.end() ? found->second : "";
}

std::string NameInTexts(Game& game, const std::string& look) {
    const std::string name = NameOfFriend(look);
    if (name.empty()) return "";
    for (int kind : KindsWithRecords) {
        for (const auto& text : RecordsOf(game, kind)) {
            if (text && text->find(name) != std::string::npos) return name;
        }
    }
    return "";
}

std::string ChoiceLook(Game& game, int talker, int number) {
    std::string look = ChoiceRecord(game, talker, number).back();
    // Old levels add a "b" for the second version of a picture.
    while (look.ends_with('b')) look.pop_back();
    return look.empty() ? DefaultLooks[talker - ItemKinds::Giver] : look;
}
