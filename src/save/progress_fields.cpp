#include "save/saved_tables.h"

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/hero_looks.h"
#include "data/state/player_progress.h"
#include "data/state/player_settings.h"
#include "data/tables/player_options.h"
#include "engine/base/text.h"
#include "save/kept_games.h"

namespace {

const std::string& Plain(const SavedPicture& picture) {
    return picture.png;
}
const auto& Plain(const auto& value) {
    return value;
}

// The file has a list for each part of the saved levels, for example the titles "SavedListNames1" to "5".
template<class Saved, class T>
void AddParts(List<SavedField>& fields, const std::string& name, T SavedLevel::*part) {
    for (int i = 0; i < Progress.savedLevels.Count(); ++i) {
        List<SavedLevel>& levels = Progress.savedLevels[i];
        const std::string tag = name + ToText(i + 1);
        fields.Add({tag,
                    [=, &levels] {
                        List<Saved> parts;
                        for (const SavedLevel& level : levels) parts.Add({level.*part});
                        return BuildEntry<SavedList<Saved>>(tag, parts);
                    },
                    [=, &levels](const SaveKitEntry& entry) {
                        return [=, &levels, parts = ReadEntry<SavedList<Saved>>(entry)] {
                            levels.resize(parts.size());
                            for (int k = 0; k < levels.Count(); ++k) levels[k].*part = Plain(parts[k]);
                        };
                    }});
    }
}

List<bool> AreFull(const List<std::string>& bags) {
    List<bool> full;
    for (const std::string& bag : bags) full.Add(ReadBag(bag).IsFull());
    return full;
}

SavedField IsKept(const std::string& tag, int kind) {
    return Follows<bool>(tag, [kind] { return KeptGames::HasAny({kind}); });
}

int ChosenClass() { // a damaged file may contain an unknown class
    return std::clamp(Progress.chosen.heroClass, 0, 4);
}

List<SavedField> Build() {
    List<SavedField> fields = {
        AsArray<bool>("HeroesUnlocked", Progress.heroesUnlocked),
        Value("PlayerName", Player.name),
        // The name of the file says whose it is.
        Follows<std::string>("AccountName", [] { return Player.account; }),
        Value("AccountRestricted", Player.restricted),
        Fixed("AccountPassword", std::string()), // older versions saved it
        Value("UnusedProgressValue", Progress.unusedValue),
        Value("ProgressStamp", Progress.stamp),
        Value("BoardSlotTitle1", Progress.slots[0].title),
        Value("BoardSlotNote1", Progress.slots[0].note),
        Value("BoardSlotTitle2", Progress.slots[1].title),
        Value("BoardSlotNote2", Progress.slots[1].note),
        Value("BoardSlotTitle3", Progress.slots[2].title),
        Value("BoardSlotNote3", Progress.slots[2].note),
        Value("BoardSlotTitle4", Progress.slots[3].title),
        Value("BoardSlotNote4", Progress.slots[3].note),
        Value("HeroClass", Progress.chosen.heroClass),
        Follows<std::string>("HeroClassName", [] { return HeroClassNames[ChosenClass()]; }),
        Follows<std::string>("HeroVoiceSuffix", [] { return Progress.chosen.FigureOf(ChosenClass()); }),
        Value("HeroClass0FirstLook", Progress.chosen.firstLooks[0]),
        Value("HeroClass1FirstLook", Progress.chosen.firstLooks[1]),
        Value("HeroClass2FirstLook", Progress.chosen.firstLooks[2]),
        Value("HeroClass3FirstLook", Progress.chosen.firstLooks[3]),
        Value("HeroClass4FirstLook", Progress.chosen.firstLooks[4]),
        AsList("RecentEntryIds", Progress.recentBoards),
    };
    AddParts<std::string>(fields, "SavedListTexts", &SavedLevel::text);
    AddParts<std::string>(fields, "SavedListNames", &SavedLevel::title);
    AddParts<int>(fields, "SavedListKinds", &SavedLevel::world);
    AddParts<int>(fields, "SavedListSizes", &SavedLevel::size);
    AddParts<std::string>(fields, "SavedListIds", &SavedLevel::id);
    AddParts<SavedPicture>(fields, "SavedListPreviews", &SavedLevel::preview);
    fields.insert(fields.end(),
                  {
                      AsArray<int>("OwnedLoadoutItems", Progress.ownedDice),
                      AsArray<bool>("NewLoadoutItems", Progress.newDice),
                      AsGrid<int>("HeroLoadout", Progress.loadout),
                      Value("HardModeOn", Progress.chosen.hard),
                      Value("HardModeUnlocked", Progress.hardCourseOpen),
                      Value("Mode1Unlocked", Progress.puzzlesOpen),
                      Value("Mode3Unlocked", Progress.questOpen),
                      AsList("RunRecordsNormal", Progress.recordsNormal),
                      AsList("RunRecordsHard", Progress.recordsHard),
                      AsArray<bool>("FirstVisitFlags", Progress.firstVisits),
                      Follows<int>("VoicePitch", [] { return VoicePitch(Progress.chosen.heroClass); }),
                      IsKept("BoardSceneSaveExists", Modes::Puzzle),
                      IsKept("VariantBSaveExists", Modes::Journey),
                      IsKept("VariantSaveExists", Modes::Quest),
                      IsKept("CatalogSaveExists", Modes::Campaign),
                      AsList("BoardsOver", Progress.boardsOver),
                      Value("CatalogText", ToOpen.campaignText),
                      AsArray<int>("LevelsLastPlayed", Progress.levelsLastPlayed),
                      AsArray<bool>("EndingsTold", Progress.endingsTold),
                      Follows<List<bool>, SavedArray<bool>>("ReservedFlags", [] { return List<bool>(50); }),
                      AsArray<std::string>("CompanionTextsNormal", Progress.bagsNormal),
                      AsArray<std::string>("CompanionTextsHard", Progress.bagsHard),
                      Follows<List<bool>, SavedArray<bool>>("CompanionBagFullNormal",
                                                            [] { return AreFull(Progress.bagsNormal); }),
                      Follows<List<bool>, SavedArray<bool>>("CompanionBagFullHard",
                                                            [] { return AreFull(Progress.bagsHard); }),
                      Value("SavedBagIsOld", Progress.savedBagIsOld),
                      AsGrid<std::string>("HeroNames", Progress.heroNames),
                  });
    for (const SavedField& field : DiscoveryFields(Progress)) fields.Add(field);
    for (const PlayerOption& option : PlayerOptions())
        std::visit([&](auto value) { fields.Add(Value(option.name, Settings.*value)); }, option.value);
    return fields;
}

} // namespace

List<SavedField> DiscoveryFields(Discoveries& of) {
    return {
        AsArray<int>("LevelsReached", of.levelsReached),
        Value("LastOpenCampaign", of.lastOpenCampaign),
        AsGrid<bool>("CompanionItemsFoundNormal", of.foundNormal),
        AsGrid<bool>("CompanionItemsFoundHard", of.foundHard),
    };
}

const List<SavedField>& ProgressFields() {
    static const List<SavedField> fields = Build();
    return fields;
}
