#include "save/saved_tables.h"

#include "data/state/game_state.h"
#include "data/state/stories_told.h"
#include "engine/base/text.h"

namespace {

// A password stays out of the file. Its place is kept, empty, and nothing is read from it.
SavedField NeverSaved(const std::string& tag) {
    return {tag, [tag] { return BuildEntry<SavedValue<std::string>>(tag, std::string()); },
            [](const SaveKitEntry&) { return [] {}; }};
}

SavedField AsList(const std::string& tag, List<PngPicture>& pictures) {
    return {tag,
            [tag, &pictures] {
                List<SavedPicture> saved;
                for (const PngPicture& picture : pictures) saved.Add({picture.bytes});
                return BuildEntry<SavedList<SavedPicture>>(tag, saved);
            },
            [&pictures](const SaveKitEntry& entry) {
                List<PngPicture> read;
                for (const SavedPicture& picture : ReadEntry<SavedList<SavedPicture>>(entry))
                    read.Add({picture.png});
                return [&pictures, read] { pictures = read; };
            }};
}

// Five lists, each under a tag of its own.
void AddLists(List<SavedField>& fields, const std::string& tag, auto& lists) {
    for (int i = 0; i < lists.Count(); ++i) fields.Add(AsList(tag + ToText(i + 1), lists[i]));
}

List<SavedField> Build() {
    List<SavedField> fields = {
        AsArray<int>("LevelsReached", GameState.LevelsReached),
        AsArray<bool>("HeroesUnlocked", GameState.HeroesUnlocked),
        Value("AccountName", GameState.AccountName),
        Value("AccountRestricted", GameState.AccountRestricted),
        NeverSaved("AccountPassword"),
        Value("UnusedProgressValue", GameState.UnusedProgressValue),
        Value("ProgressStamp", GameState.ProgressStamp),
        Value("LastOpenCampaign", GameState.LastOpenCampaign),
        Value("BoardSlotTitle1", GameState.BoardSlotTitle1),
        Value("BoardSlotNote1", GameState.BoardSlotNote1),
        Value("BoardSlotTitle2", GameState.BoardSlotTitle2),
        Value("BoardSlotNote2", GameState.BoardSlotNote2),
        Value("BoardSlotTitle3", GameState.BoardSlotTitle3),
        Value("BoardSlotNote3", GameState.BoardSlotNote3),
        Value("BoardSlotTitle4", GameState.BoardSlotTitle4),
        Value("BoardSlotNote4", GameState.BoardSlotNote4),
        Value("HeroClass", GameState.HeroClass),
        Value("HeroClassName", GameState.HeroClassName),
        Value("HeroVoiceSuffix", GameState.HeroVoiceSuffix),
        Value("HeroClass0FirstLook", GameState.HeroClass0FirstLook),
        Value("HeroClass1FirstLook", GameState.HeroClass1FirstLook),
        Value("HeroClass2FirstLook", GameState.HeroClass2FirstLook),
        Value("HeroClass3FirstLook", GameState.HeroClass3FirstLook),
        Value("HeroClass4FirstLook", GameState.HeroClass4FirstLook),
        AsList("RecentEntryIds", GameState.RecentEntryIds),
    };
    AddLists(fields, "SavedListTexts", GameState.SavedListTexts);
    AddLists(fields, "SavedListNames", GameState.SavedListNames);
    AddLists(fields, "SavedListKinds", GameState.SavedListKinds);
    AddLists(fields, "SavedListSizes", GameState.SavedListSizes);
    AddLists(fields, "SavedListIds", GameState.SavedListIds);
    AddLists(fields, "SavedListPreviews", GameState.SavedListPreviews);
    fields.insert(fields.end(), {
                                    AsArray<int>("OwnedLoadoutItems", GameState.OwnedLoadoutItems),
                                    AsArray<bool>("NewLoadoutItems", GameState.NewLoadoutItems),
                                    AsGrid<int>("HeroLoadout", GameState.HeroLoadout),
                                    Value("SoundVolume", GameState.SoundVolume),
                                    Value("MusicVolume", GameState.MusicVolume),
                                    Value("HardModeOn", GameState.HardModeOn),
                                    Value("HardModeUnlocked", GameState.HardModeUnlocked),
                                    Value("Mode1Unlocked", GameState.Mode1Unlocked),
                                    Value("Mode3Unlocked", GameState.Mode3Unlocked),
                                    AsList("RunRecordsNormal", GameState.RunRecordsNormal),
                                    AsList("RunRecordsHard", GameState.RunRecordsHard),
                                    AsArray<bool>("FirstVisitFlags", GameState.FirstVisitFlags),
                                    Value("VoicePitch", GameState.VoicePitch),
                                    Value("BoardSceneSaveExists", GameState.Boards[Modes::Puzzle].SaveExists),
                                    Value("VariantBSaveExists", GameState.Boards[Modes::Journey].SaveExists),
                                    Value("VariantSaveExists", GameState.Boards[Modes::Quest].SaveExists),
                                    Value("CatalogSaveExists", GameState.Boards[Modes::Campaign].SaveExists),
                                    Value("CatalogText", GameState.CampaignText),
                                    Value("PhysicsThrowOn", GameState.PhysicsThrowOn),
                                    Value("WaitForTapOn", GameState.WaitForTapOn),
                                    Value("HintPicturesOn", GameState.HintPicturesOn),
                                    Value("ThrowResultsShown", GameState.ThrowResultsShown),
                                    Value("ViewFollowsHero", GameState.ViewFollowsHero),
                                    AsGrid<bool>("CompanionItemsFoundNormal", GameState.ItemsFoundNormal),
                                    AsGrid<bool>("CompanionItemsFoundHard", GameState.ItemsFoundHard),
                                    AsArray<int>("LevelsLastPlayed", GameState.LevelsLastPlayed),
                                    AsArray<int>("StoriesTold", StoriesTold),
                                    AsArray<bool>("ReservedFlags", GameState.ReservedFlags),
                                    AsArray<std::string>("CompanionTextsNormal", GameState.BagTextsNormal),
                                    AsArray<std::string>("CompanionTextsHard", GameState.BagTextsHard),
                                    AsArray<bool>("CompanionBagFullNormal", GameState.BagFullNormal),
                                    AsArray<bool>("CompanionBagFullHard", GameState.BagFullHard),
                                    AsGrid<std::string>("HeroNames", GameState.HeroNames),
                                    Value("TileScheme", GameState.TileScheme),
                                });
    return fields;
}

} // namespace

const List<SavedField>& ProgressFields() {
    static const List<SavedField> fields = Build();
    return fields;
}
