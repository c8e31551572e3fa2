#include "board/kinds/quest_board.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/run/quest_rolls.h"
#include "rules/run/quest_run.h"
#include "rules/run/run_record.h"
#include "ui/panels.h"

COMPONENT(QuestBoard)
    .inherits<RunBoard>()
    .module("NameEntry", &QuestBoard::nameEntry)
    .message("ConfirmName", &QuestBoard::ConfirmName)
    .message("OpenRunResult", &QuestBoard::OpenRunResult)
    .message("LeaveToRecords", &QuestBoard::LeaveToRecords)
    .order(Order::Board);

void QuestBoard::BeginRun() {
    QuestRun::Begin(InPlay);
}

static std::string Number() {
    return "Board " + ToText(InPlay.run.place + 1);
}
static std::string World() {
    constexpr const char* names[] = {"The Green Fell", "The Dry Sea", "The High White", "The Dusk",
                                     "Past the Dusk"};
    return names[Clamp(InPlay.worldInPlay, 1, 5) - 1];
}

static void PickPresentLevel() {
    QuestRun::PickLevel(InPlay);
    ToOpen.recordName = "level-" + ToText(QuestRun::Level(InPlay));
}

void QuestBoard::PickLevel() {
    PickPresentLevel();
    HandOverLevel(rules);
}

void QuestBoard::LoadBoard() {
    RunBoard::LoadBoard();
    PickPresentLevel();
    if (!IsFresh()) return;
    const bool special = QuestRun::IsSpecial(InPlay);
    RollQuestLevel(InPlay, QuestRun::KeepsKinds(InPlay));
    // Replaces the level's own title: the same level appears in other runs as another board.
    InPlay.level.title = QuestRun::IsLast(InPlay, Player.restricted) ? "The last board" : Number();
    InPlay.level.note = special && !QuestRun::IsLast(InPlay, Player.restricted)
                            ? World() + ". The next world lies beyond."
                            : World();
}

std::string QuestBoard::WhichBoard() const {
    return Number() + "   " + World();
}

void QuestBoard::Start() {
    RunBoard::Start();
    if (start == BoardStart::NewRun)
        AskForName();
    else if (IsFresh())
        BeginBoard();
}

void QuestBoard::AskForName() {
    named = false;
    caption->Hide(); // shown from the second board on
    const std::string& name = Progress.heroNames[InPlay.hero.figure == FigureSuffixB][InPlay.hero.heroClass];
    nameEntry.Ask(name.empty() ? Player.name : name);
}

void QuestBoard::ConfirmName() {
    if (!nameEntry.Accept()) return;
    named = true;
    StatusPanel::Instance->hero.InitLabels();
    BeginBoard();
}

bool QuestBoard::UpdateFiles(GameEvent event) {
    return named && RunBoard::UpdateFiles(event);
}

void QuestBoard::EnterExit() {
    constexpr int lastDice = 21, lastDiceHard = 32;
    AudioKit::Play("teleport");
    mover.LeaveBoard();
    StatusPanel& panel = *StatusPanel::Instance;
    const bool last = QuestRun::IsLast(InPlay, Player.restricted);
    if (last && !Player.restricted) panel.awards.Grant(InPlay.hard ? lastDiceHard : lastDice);
    panel.stageClear.Count();
    if (last) {
        EndRun(true);
        Board::Win();
        return;
    }
    QuestRun::GoOn(InPlay, Player.restricted);
    LeaveWon();
}

void QuestBoard::ReplayLevel() {
    AudioKit::Play("click");
    PlayAsChosen(rules);
    OpenBoard(rules, BoardStart::NewRun);
}

void QuestBoard::TakeHeroAway() {
    mover.Fall();
    EndRun(false);
}

// Deletes the saved run at once: it can't be continued even if the program ends now.
void QuestBoard::EndRun(bool finished) {
    if (result) return;
    result = RunRecords::OfThisRun(InPlay, finished);
    File(*result);
    InPlay.hero.health = 0;
    KeptGames::UpdateFiles(GameEvent::Ends);
}

bool QuestBoard::ShowRunResult() {
    if (!result) return false;
    ShowResult("panels/run-result", *result);
    return true;
}

void QuestBoard::OpenRunResult() {
    AudioKit::Play("click");
    Panels::CloseAll();
    StatusPanel::Instance->stageClear.RemoveBanner(); // it is wider than the sheet
    ShowRunResult();
}

void QuestBoard::GiveUp() {
    Panels::CloseAll();
    EndRun(false);
    ShowRunResult();
}

void QuestBoard::LeaveToRecords() {
    AudioKit::Play("click");
    exit.GoTo("RecordList");
}
