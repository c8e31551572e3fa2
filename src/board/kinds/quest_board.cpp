#include "board/kinds/quest_board.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "hud/panel/status_panel.h"
#include "hud/run_sheet.h"
#include "rules/run/quest_rolls.h"
#include "rules/run/quest_run.h"
#include "rules/run/run_record.h"
#include "save/progress_store.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

COMPONENT(QuestBoard)
    .inherits<DiceBoard>()
    .field("namePanel", &QuestBoard::namePanel)
    .field("wayLabel", &QuestBoard::wayLabel)
    .field("nameInput", &QuestBoard::nameInput)
    .field("giveUpPanel", &QuestBoard::giveUpPanel)
    .message("ConfirmName", &QuestBoard::ConfirmName)
    .message("AskToGiveUp", &QuestBoard::AskToGiveUp)
    .message("GiveUp", &QuestBoard::GiveUp)
    .message("LeaveToRecords", &QuestBoard::LeaveToRecords)
    .order(Order::Board);

void QuestBoard::LoadBoard() {
    // He had left that board when the program ended.
    if (start >= BoardStart::AsLeft && ProgressStore::LoadBoardState(rules.Mode, start) && GameState.BoardWon)
        start = BoardStart::NextBoard;
    if (start == BoardStart::NewRun) QuestRun::Begin();
    if (IsFresh()) {
        GameState.BoardWon = false;
        QuestRun::PickLevel();
        HandOverLevel(rules);
    }
    DiceBoard::LoadBoard();
    QuestRun::PickLevel();
    if (IsFresh()) RollQuestLevel(rules.CellTextFields, QuestRun::IsSpecial());
    Write(wayLabel,
          "Board " + ToText(GameState.DeckPosition + 1) + "   World " + ToText(GameState.CurrentWorld));
}

void QuestBoard::Start() {
    DiceBoard::Start();
    if (start == BoardStart::NewRun)
        AskForName();
    else if (IsFresh()) {
        if (!std::exchange(GameState.WorldIntroShown, true))
            StatusPanel::Instance->ShowNotice("hud/new-world-notice");
        exit.Keep();
    }
}

void QuestBoard::AskForName() {
    named = false;
    const std::string& name =
        GameState.HeroNames[GameState.HeroVoiceSuffix == FigureSuffixB][GameState.HeroClass];
    nameInput->SetText(name.empty() ? GameState.PlayerName : name);
    Panels::Open({.object = namePanel, .stays = true});
}

void QuestBoard::ConfirmName() {
    GameState.RunHeroName = nameInput->Text();
    AudioKit::Play("blessing");
    Panels::Close();
    named = true;
    StatusPanel::Instance->hero.InitLabels();
    ProgressStore::ForgetBoardState(rules.Mode, BoardStart::LastSave);
    exit.Keep();
}

bool QuestBoard::Store(BoardStart state) {
    return named && DiceBoard::Store(state);
}

bool QuestBoard::HasExit() const {
    for (int column = 0; column < GameState.BoardWidth; ++column) {
        for (int row = 0; row < GameState.BoardHeight; ++row) {
            const CellRecord there = ParseCell({column, row});
            if (there.Kind == CellKinds::Item && there.Value[1] == ItemKinds::Exit) return true;
        }
    }
    return false;
}

// He may stay and look around, as long as he likes.
void QuestBoard::Win() {
    if (HasExit()) return;
    AudioKit::Play("level-up");
    cells.Put(GameState.Foe.Cell, CellKinds::Item, {ItemKinds::Exit});
    objects.PlaceItem(GameState.Foe.Cell);
    StatusPanel::Instance->ShowNotice("hud/exit-notice");
}

// All is written before anything is shown.
void QuestBoard::EnterExit() {
    AudioKit::Play("teleport");
    StatusPanel::Instance->stageClear.Count();
    if (QuestRun::IsLast()) {
        EndRun(true);
        ShowRunResult();
        return;
    }
    QuestRun::GoOn();
    GameState.BoardWon = true;
    exit.Keep();
    ProgressStore::ForgetBoardState(rules.Mode, BoardStart::LastSave);
    Board::Win();
}

void QuestBoard::NextLevel() {
    AudioKit::Play("click");
    if (exit.loadingPanel) exit.loadingPanel->SetActive(true);
    OpenBoard(rules, BoardStart::NextBoard);
}

void QuestBoard::ReplayLevel() {
    AudioKit::Play("click");
    OpenBoard(rules, BoardStart::NewRun);
}

void QuestBoard::TakeHeroAway() {
    DiceBoard::TakeHeroAway();
    EndRun(false);
}

// From here on there is nothing to go on with, whenever the program ends.
void QuestBoard::EndRun(bool finished) {
    if (std::exchange(ended, true)) return;
    RunRecords::File(RunRecords::OfThisRun(finished), GameState.HardModeOn);
    GameState.Health = 0;
    ProgressStore::ForgetBoard(rules.Mode);
}

bool QuestBoard::ShowRunResult() {
    StatusPanel& panel = *StatusPanel::Instance;
    const Ref<GameObject> sheet = Panels::Open({.pages = {Resources::Load<Prefab>("panels/run-result")},
                                                .at = panel.overlayAnchor,
                                                .place = {0, 0, -14},
                                                .buttonTarget = gameObject,
                                                .stays = true});
    const bool finished = QuestRun::IsLast() && GameState.EndCause == 0;
    sheet->GetComponent<RunSheet>()->Fill(RunRecords::OfThisRun(finished));
    return true;
}

void QuestBoard::AskToGiveUp() {
    Panels::Open({.object = giveUpPanel});
}

void QuestBoard::GiveUp() {
    while (Panels::AnyOpen()) Panels::Close();
    GameState.EndCause = 0;
    EndRun(false);
    ShowRunResult();
}

void QuestBoard::LeaveToRecords() {
    AudioKit::Play("click");
    exit.GoTo("RecordList");
}
