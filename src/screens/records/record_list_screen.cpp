#include "screens/records/record_list_screen.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/state/game_state.h"
#include "data/state/menu_choice.h"
#include "engine/base/text.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/run_sheet.h"
#include "save/progress_store.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

RECORD(RecordRow)
    .field("object", &RecordRow::object)
    .field("name", &RecordRow::name)
    .field("way", &RecordRow::way)
    .field("end", &RecordRow::end)
    .field("score", &RecordRow::score);

COMPONENT(RecordListScreen)
    .field("rows", &RecordListScreen::rows)
    .field("normalTab", &RecordListScreen::normalTab)
    .field("hardTab", &RecordListScreen::hardTab)
    .field("newMark", &RecordListScreen::newMark)
    .field("emptyWords", &RecordListScreen::emptyWords)
    .field("clearPanel", &RecordListScreen::clearPanel)
    .field("sheetAnchor", &RecordListScreen::sheetAnchor)
    .message("ShowCourse", &RecordListScreen::ShowCourse)
    .message("ShowDetails", &RecordListScreen::ShowDetails)
    .message("ShowAllPlayers", &RecordListScreen::ShowAllPlayers)
    .message("AskToClear", &RecordListScreen::AskToClear)
    .message("Clear", &RecordListScreen::Clear)
    .message("StartRun", &RecordListScreen::StartRun)
    .message("GoBack", &RecordListScreen::GoBack);

void RecordListScreen::Start() {
    AudioKit::PlayMusic("music-map");
    AssetCatalog.LoadAll(); // the names of monsters
    Show(hardTab->gameObject, GameState.HardModeUnlocked);
    hardCourse = GameState.HardModeOn; // that of the run which has just ended
    Fill();
    TakeMenuChoiceBack();
}

void RecordListScreen::Update() {
    if (Panels::BackPressed()) GoBack();
}

void RecordListScreen::ShowCourse(int hard) {
    AudioKit::Play("click");
    hardCourse = hard != 0;
    Fill();
}

void RecordListScreen::Fill() {
    constexpr Color dim = {1, 1, 1, 0.5f};
    normalTab->SetColor(hardCourse ? dim : Color::White);
    hardTab->SetColor(hardCourse ? Color::White : dim);
    const List<std::string>& records = RunRecords::Of(hardCourse);
    for (int i = 0; i < rows.Count(); ++i) {
        const auto record = i < records.Count() ? RunRecord::Parse(records[i]) : std::nullopt;
        Show(rows[i].object, record.has_value());
        if (!record) continue;
        WriteWithin(150, rows[i].name, record->name);
        Write(rows[i].way, record->heroClass + ", level " + ToText(record->heroLevel) + ", board " +
                               ToText(record->board));
        WriteWithin(210, rows[i].end, EndOfRun(*record));
        Write(rows[i].score, ToText(record->score));
    }
    Show(emptyWords, records.empty());
    const int rank =
        GameState.NewRecordPending && hardCourse == GameState.HardModeOn ? GameState.NewRecordRank : 0;
    Show(newMark, rank > 0 && rank <= rows.Count());
    if (rank <= 0 || rank > rows.Count()) return;
    const Vector3 row = rows[rank - 1].object->transform.Position();
    newMark->transform.SetPosition({newMark->transform.Position().x, row.y, row.z - 1});
    GameState.NewRecordPending = false;
}

void RecordListScreen::ShowDetails(int row) {
    const List<std::string>& records = RunRecords::Of(hardCourse);
    const auto record = row <= records.Count() ? RunRecord::Parse(records[row - 1]) : std::nullopt;
    if (!record) return;
    AudioKit::Play("open");
    Panels::Open({.pages = {Resources::Load<Prefab>("panels/run-details")}, .at = sheetAnchor})
        ->GetComponent<RunSheet>()
        ->Fill(*record);
}

void RecordListScreen::ShowAllPlayers() {
    AudioKit::Play("open");
    Panels::Open({.pages = {Resources::Load<Prefab>("online/all-scores")}, .at = sheetAnchor});
}

void RecordListScreen::AskToClear() {
    AudioKit::Play("click");
    Panels::Open({.object = clearPanel});
}

void RecordListScreen::Clear() {
    Panels::Dismiss();
    RunRecords::Of(hardCourse).clear();
    ProgressStore::SaveProgress();
    Fill();
}

void RecordListScreen::StartRun() {
    AudioKit::Play("open");
    GameState.PlayModeText = PlayModes::Course;
    OpenBoard(QuestRules,
              GameState.Boards[Modes::Quest].SaveExists ? BoardStart::AsLeft : BoardStart::NewRun);
}

void RecordListScreen::GoBack() {
    AudioKit::Play("click");
    LoadScene("MainMenu");
}
