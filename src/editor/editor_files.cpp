#include "editor/editor_files.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/levels/choice_records.h"
#include "data/levels/foreign_level.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/board_to_open.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "editor/board_editor_scene.h"
#include "editor/piece_records.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "engine/program/app.h"
#include "rules/fight/victory.h"
#include "save/game_data.h"
#include "save/guarded_files.h"
#include "save/kit/save_kit.h"
#include "save/progress_store.h"
#include "save/saved_texts.h"

#include <utility>

MODULE(EditorFiles)
    .field("loadingCover", &EditorFiles::loadingCover)
    .message("TestBoard", &EditorFiles::TestBoard)
    .message("OpenOnline", &EditorFiles::OpenOnline)
    .message("Leave", &EditorFiles::Leave);

namespace {

constexpr const char* workCopy = "work"; // not the name of a slot

// The file that the board of a record belongs to. Empty: none, as it is another player's.
std::string FileOfRecord(const std::string& record) {
    if (record == workCopy) return GameData::FileOfKeptLevel(record);
    for (int slot = 1; slot <= GameData::Slots; ++slot) {
        if (record == GameData::SlotRecord(slot)) return GameData::LevelRecordFile(record);
    }
    return "";
}

// Gives figures without a text an empty one. Without it the board can't be played.
void CompleteRecords() {
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) {
            const Piece piece = PieceAt({column, row});
            const int kind = piece.kind, number = piece.number;
            if (!piece.IsItem() || !HasRecords(kind)) continue;
            if (RecordsOf(InPlay, kind)[number - 1]) continue;
            PieceRecords::Begin(kind, number, DefaultLooks[Clamp(kind - ItemKinds::Giver, 0, 4)]);
        }
    }
}

} // namespace

bool EditorFiles::OpenPicked() {
    const bool file = std::exchange(Editing.fileWasPicked, false);
    if (!std::exchange(Editing.recordWasPicked, false) && !file) return false;
    const SavedFolder folder = Editing.listTab == 1 ? SavedFolder::PuzzleBoards : SavedFolder::OtherBoards;
    try {
        const std::string text =
            file ? SavedTexts::Load(folder, ToOpen.recordName) : GameData::LevelRecord(ToOpen.recordName);
        const std::string boardFile =
            file ? SavedTexts::FileOf(folder, ToOpen.recordName) : FileOfRecord(ToOpen.recordName);
        ReadForeignLevel(text);
        InPlay.level.tileVariant = TileVariantA; // old boards don't store it
        OpenLevel(InPlay, text);
        Editing.boardFile = boardFile;
    } catch (const FileError& error) {
        Log::Warning(std::string("a board was not opened: ") + error.what());
        AudioKit::Play("refuse");
        editor.Say("The disk can't read this board right now. It stays in its folder");
        return false;
    } catch (const Failure& failure) {
        Log::Warning(std::string("a board was not opened: ") + failure.what());
        if (!file && ToOpen.recordName == workCopy) // its next version would replace the damaged file
            GuardedFiles::PutAside(GameData::LevelRecordFile(workCopy));
        AudioKit::Play("refuse");
        editor.Say("This board is damaged and can't be opened");
        return false;
    }
    CompleteRecords();
    if (InPlay.level.modeIndex == 0 || InPlay.level.modeIndex == 1) InPlay.mode = InPlay.level.modeIndex + 1;
    InPlay.level.modeIndex = InPlay.mode - 1;
    InPlay.worldInPlay = InPlay.world;
    editor.ShowNewBoard();
    return true;
}

bool EditorFiles::OpenKept() {
    if (!GuardedFiles::Exists(GameData::LevelRecordFile(workCopy))) return false;
    ToOpen.recordName = workCopy;
    Editing.recordWasPicked = true;
    return OpenPicked();
}

bool EditorFiles::Keep() {
    FindBoss(InPlay);
    return ProgressStore::KeepLevelRecord(workCopy);
}

bool EditorFiles::IsEmpty() const {
    for (int column = 1; column < InPlay.level.width - 1; ++column) {
        for (int row = 1; row < InPlay.level.height - 1; ++row) {
            const Piece piece = PieceAt({column, row});
            if (InPlay.cells.solid[column][row] || InPlay.cells.terrain[column][row] != 0 ||
                !(piece.IsFree() || piece.IsHero())) {
                return false;
            }
        }
    }
    return true;
}

bool EditorFiles::IsSaved() const try {
    return IsEmpty() || (!Editing.boardFile.empty() &&
                         SaveKitApi::Load<std::string>(Editing.boardFile) == GameData::BuildLevelText());
} catch (const Failure&) {
    return false; // the file can't be read, or has been deleted
}

// Closing the window keeps the board, too, and the words and settings that were still open.
static const bool keepsAtExit = App::AtExit([] {
    if (!BoardEditorScene::Instance || IsSceneLoading()) return;
    Panels::CloseAll();
    BoardEditorScene::Instance->files.Keep();
    ProgressStore::SaveProgress();
});

void EditorFiles::TestBoard() {
    editor.tools.PutBack();
    if (InPlay.level.title.empty()) InPlay.level.title = DefaultTitleText;
    if (InPlay.level.note.empty()) InPlay.level.note = DefaultNoteText;
    Keep(); // on a full disk it waits in memory, and is opened from there
    ToOpen.recordName = workCopy;
    isTesting = true;
    AudioKit::Play("open");
    PrepareToLeave();
    PlayAsChosen(InPlay.Rules(), PlayModes::Editor);
    BeginLevel(InPlay.Rules());
}

void EditorFiles::ComeBack() {
    if (std::exchange(isTesting, false) && !CanBeWon(InPlay))
        editor.Say("Nobody can win your board without a monster");
}

void EditorFiles::OpenOnline() {
    editor.tools.PutBack();
    if (!Keep()) {
        AudioKit::Play("refuse");
        return editor.Say("The disk is too full to save the board");
    }
    AudioKit::Play("open");
    editor.panels.OpenForm({.pages = {Resources::Load<Prefab>("online/board-list-of-editor")},
                            .at = editor.panels.anchor,
                            .sound = "rustle"});
}

void EditorFiles::Leave() {
    AudioKit::Play("click");
    Keep();
    LeaveTo("MainMenu");
}

void EditorFiles::LeaveTo(const std::string& scene) {
    PrepareToLeave();
    LoadScene(scene);
}

void EditorFiles::PrepareToLeave() {
    Editing.pieceCarried = false;
    loadingCover->SetActive(true);
}
