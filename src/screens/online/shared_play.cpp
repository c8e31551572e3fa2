#include "screens/online/shared_play.h"

#include "board/board_exit.h"
#include "data/levels/foreign_level.h"
#include "data/state/game_state.h"
#include "engine/base/log.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "save/kit/save_kit.h"
#include "save/progress_store.h"
#include "screens/online/shared_board.h"

namespace {

constexpr const char* record = "shared"; // the board of another player that was opened last
constexpr int recentBoards = 10;

bool Keep(const std::string& levelText) {
    try {
        ReadForeignLevel(levelText);
        SaveKitApi::SaveValue(levelText, GameData::LevelRecordFile(record));
        return true;
    } catch (const Failure& failure) {
        Log::Warning(std::string("a board of another player was not opened: ") + failure.what());
        return false;
    }
}

void Begin(int kind, const char* playMode) {
    const auto& [rules, scene] = KindOfBoard(kind);
    GameState.PlayModeText = playMode;
    GameState.BoardKind = rules.BoardKind;
    GameState.Mode = rules.Mode;
    GameState.LevelRecordName = record;
    BoardExit::HandOverLevel(rules);
    GameState.CurrentWorld = GameState.World;
    GameState.*rules.ResumeRequested = false;
    ProgressStore::SaveProgress();
    LoadScene(scene);
}

void RememberRecent(const std::string& id) {
    List<std::string>& recent = GameState.RecentEntryIds;
    if (recent.Contains(id)) return;
    recent.Add(id);
    if (recent.Count() > recentBoards) recent.RemoveAt(0);
}

} // namespace

const SharedKindOfBoard& KindOfBoard(int kind) {
    static const SharedKindOfBoard kinds[sharedKinds] = {
        {PuzzleRules, "PuzzleBoard"}, {JourneyRules, "JourneyBoard"}, {CampaignRules, "CampaignBoard"}};
    return kinds[kind];
}

bool SharedPlay::CanPlay(int kind) {
    return kind >= 0 && kind < sharedKinds && SceneExists(KindOfBoard(kind).scene);
}

bool SharedPlay::Open(const SharedBoard& board) {
    if (!CanPlay(board.kind) || !Keep(board.text)) return false;
    RememberRecent(board.entry.id);
    GameState.OnlineEntryId = board.entry.id;
    GameState.OnlineEntryRating = board.entry.stars;
    GameState.OnlineTagA = board.entry.tags.first;
    GameState.OnlineTagB = board.entry.tags.second;
    Begin(board.kind, PlayModes::Opened);
    return true;
}

bool SharedPlay::OpenKept(int kind, int place) {
    if (!CanPlay(kind) || !Keep(GameState.SavedListTexts[kind][place])) return false;
    GameState.LevelListIndex = place;
    GameState.OnlineEntryId = GameState.SavedListIds[kind][place];
    GameState.OnlineEntryRating = GameState.OnlineTagA = GameState.OnlineTagB = 0;
    Begin(kind, PlayModes::SavedList);
    return true;
}

bool SharedPlay::OpenInEditor(const std::string& levelText) {
    if (!Keep(levelText)) return false;
    GameState.LevelRecordName = record;
    GameState.LevelRecordPicked = true;
    return true;
}
