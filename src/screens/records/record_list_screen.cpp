#include "screens/records/record_list_screen.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/state/player_progress.h"
#include "data/tables/asset_names.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/end_words.h"
#include "hud/run_sheet.h"
#include "save/kept_games.h"
#include "save/progress_store.h"
#include "ui/chosen_mark.h"
#include "ui/fitting_text.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

COMPONENT(RecordListScreen)
    .field("rows", &RecordListScreen::rows)
    .field("window", &RecordListScreen::window)
    .field("normalTab", &RecordListScreen::normalTab)
    .field("hardTab", &RecordListScreen::hardTab)
    .field("newMark", &RecordListScreen::newMark)
    .field("emptyWords", &RecordListScreen::emptyWords)
    .field("clearButton", &RecordListScreen::clearButton)
    .field("startButton", &RecordListScreen::startButton)
    .field("clearPanel", &RecordListScreen::clearPanel)
    .field("startPanel", &RecordListScreen::startPanel)
    .field("sheetAnchor", &RecordListScreen::sheetAnchor)
    .message("ShowCourse", &RecordListScreen::ShowCourse)
    .message("ShowDetails", &RecordListScreen::ShowDetails)
    .message("ShowNextRun", &RecordListScreen::ShowNextRun)
    .message("ShowAllPlayers", &RecordListScreen::ShowAllPlayers)
    .message("AskToClear", &RecordListScreen::AskToClear)
    .message("Clear", &RecordListScreen::Clear)
    .message("AskToStart", &RecordListScreen::AskToStart)
    .message("StartRun", &RecordListScreen::StartRun)
    .message("GoBack", &RecordListScreen::GoBack);

namespace {

// Shows the monster that ended the run, or an icon for any other cause.
void ShowEnd(const Ref<KitSprite>& picture, const RunRecord& record, bool hardCourse) {
    constexpr float monsterScale = 0.36f, iconScale = 0.7f;
    const bool isMonster = !record.finished && record.endCause == EndCauses::Monster &&
                           record.monsterKind != MonsterKinds::Person;
    const float scale = isMonster ? monsterScale : iconScale;
    picture->gameObject->transform.SetLocalScale({scale, scale, 1});
    if (isMonster) {
        const MonsterNature monster = {
            .kind = record.monsterKind, .world = record.monsterWorld, .grade = record.monsterGrade};
        return picture->SetSprite(Resources::Load<SpriteAsset>(PictureOf(monster, hardCourse)));
    }
    picture->SetSpriteAndCollection("icons", record.finished ? "trophy" : WordsOfEnd(record.endCause).icon);
}

} // namespace

void RecordListScreen::Start() {
    AudioKit::PlayMusic("music-menu");
    for (const auto& tab : {normalTab, hardTab}) Show(tab, IsHardCourseOpen());
    // The menu's crown decides how hard a new run is, whichever list is shown.
    if (Progress.chosen.hard)
        Write(startButton->transform.FindChild("Text")->GetComponent<KitTextLabel>(), "Set out (hard)");
    hardCourse =
        IsHardCourseOpen() && (Progress.newRecordPending ? Progress.newRecordHard : Progress.chosen.hard);
    Fill();
}

void RecordListScreen::Update() {
    if (Panels::BackPressed()) GoBack();
}

void RecordListScreen::ShowCourse(int hard) {
    AudioKit::Play("click");
    hardCourse = hard != 0;
    Fill();
}

std::optional<RunRecord> RecordListScreen::RecordAt(int row) const {
    const List<std::string>& records = Progress.Records(hardCourse);
    return row >= 1 && row <= records.Count() ? RunRecord::Parse(records[row - 1]) : std::nullopt;
}

void RecordListScreen::Fill() {
    constexpr Color hardTint = {1, 0.78f, 0.78f, 1};
    MarkChosen(normalTab, !hardCourse);
    MarkChosen(hardTab, hardCourse);
    window->SetColor(hardCourse ? hardTint : Color::White);
    for (int i = 0; i < rows.Count(); ++i) {
        const std::optional<RunRecord> record = RecordAt(i + 1);
        Show(rows[i], record.has_value());
        if (record) FillRow(rows[i], *record);
    }
    const bool empty = Progress.Records(hardCourse).empty();
    Show(emptyWords, empty);
    Show(clearButton, !empty);
    const int rank =
        Progress.newRecordPending && hardCourse == Progress.newRecordHard ? Progress.newRecordRank : 0;
    Show(newMark, rank > 0 && rank <= rows.Count());
    if (rank <= 0 || rank > rows.Count()) return;
    const Vector3 row = rows[rank - 1]->transform.Position();
    newMark->transform.SetPosition({newMark->transform.Position().x, row.y, row.z - 1});
    Progress.newRecordPending = false;
}

void RecordListScreen::FillRow(const Ref<GameObject>& row, const RunRecord& record) {
    const auto sprite = [&](const char* part) {
        return row->transform.FindChild(part)->GetComponent<KitSprite>();
    };
    const auto label = [&](const char* part) {
        return row->transform.FindChild(part)->GetComponent<KitTextLabel>();
    };
    sprite("Hero")->SetSpriteAndCollection("portraits", FaceOf(record.heroNumber, record.figure));
    WriteCut(140, label("Name"), UpperCase(record.name));
    Write(label("Way"),
          record.heroClass + ", level " + ToText(record.heroLevel) + ", board " + ToText(record.board));
    ShowEnd(sprite("Foe"), record, hardCourse);
    label("End")->SetColor(ColorOfEnd(record));
    WriteWithin(186, label("End"), EndOfRun(record));
    Write(label("Score"), ToText(record.score));
}

void RecordListScreen::ShowDetails(int row) {
    const std::optional<RunRecord> record = RecordAt(row);
    if (!record) return;
    AudioKit::Play("open");
    shownRow = row;
    if (!sheet || !sheet->gameObject->IsActive())
        sheet = Panels::Open({.pages = {Resources::Load<Prefab>("panels/run-details")},
                              .at = sheetAnchor,
                              .buttonTarget = gameObject})
                    ->GetComponent<RunSheet>();
    sheet->Fill(*record);
    const auto label = [&](const Ref<GameObject>& part, const char* name) {
        return part->transform.FindChild(name)->GetComponent<KitTextLabel>();
    };
    Write(label(sheet->gameObject, "SheetPlace"),
          "Run " + ToText(row) + " of " + ToText(Progress.Records(hardCourse).Count()));
    Write(label(sheet->gameObject->transform.FindChild("SheetNext"), "Text"),
          RecordAt(row + 1) ? "Next run" : "Back");
}

void RecordListScreen::ShowNextRun() {
    if (RecordAt(shownRow + 1)) return ShowDetails(shownRow + 1);
    Panels::Dismiss();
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
    AudioKit::Play("erase");
    Panels::Close();
    Progress.Records(hardCourse).clear();
    ProgressStore::SaveProgress();
    Fill();
}

void RecordListScreen::AskToStart() {
    if (!Progress.questOpen) {
        AudioKit::Play("refuse");
        return;
    }
    if (!KeptGames::HasAny({Modes::Quest})) return StartRun();
    AudioKit::Play("click");
    Panels::Open({.object = startPanel});
}

void RecordListScreen::StartRun() {
    AudioKit::Play("open");
    PlayAsChosen(QuestRules);
    OpenBoard(QuestRules, BoardStart::NewRun);
}

void RecordListScreen::GoBack() {
    AudioKit::Play("click");
    LoadScene("MainMenu");
}
