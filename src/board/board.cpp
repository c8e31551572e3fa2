#include "board/board.h"

#include "audio/audio_kit.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/board_to_open.h"
#include "data/state/board_view_state.h"
#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/asset_names.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/label.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/cells/hidden_things.h"
#include "rules/fight/fight.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/monsters/monster_list.h"
#include "rules/turn/turn.h"
#include "ui/fitting_text.h"
#include "ui/input_locks.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <typeinfo>

MODULE(BoardView)
    .field("camera", &BoardView::camera)
    .field("viewHolder", &BoardView::viewHolder)
    .field("background", &BoardView::background)
    .field("margin", &BoardView::margin)
    .field("marginRight", &BoardView::marginRight)
    .message("Zoom", &BoardView::Zoom)
    .message("CentreOnHero", &BoardView::CentreOnHero);

MODULE(BoardPointer)
    .field("cursor", &BoardPointer::cursor)
    .field("positionLabel", &BoardPointer::positionLabel);

MODULE(HeroLook).field("portrait", &HeroLook::portrait);

COMPONENT(Board)
    .field("caption", &Board::caption)
    .field("testNotice", &Board::testNotice)
    .field("wayLabel", &Board::wayLabel)
    .message("OpenHelp", &Board::OpenHelp)
    .message("ShowDetail", &Board::ShowDetail)
    .message("DismissAndStartCompletion", &Board::DismissAndStartCompletion)
    .message("ReplayLevel", &Board::ReplayLevel)
    .message("NextLevel", &Board::NextLevel)
    .module("BoardView", &Board::view)
    .module("BoardPointer", &Board::pointer)
    .module("HeroLook", &Board::look)
    .module("Ailments", &Board::ailments)
    .module("HintBoard", &Board::hints)
    .module("EnergySkills", &Board::skills)
    .module("Potions", &Board::potions)
    .module("BoardShop", &Board::shop)
    .module("SkillTree", &Board::tree)
    .module("ChoicePanels", &Board::choices)
    .module("BoardSettingsPanel", &Board::settings)
    .module("FirstVisitGuide", &Board::guide)
    .module("BoardExit", &Board::exit);

void Board::Awake() {
    Instance = this;
    Current = this;
    InPlay.mode = rules.mode;
    start = std::exchange(ToOpen.start, BoardStart::NewRun);
    SubscribeGestures();
}

void Board::OnDestroy() {
    if (Current == this) Current = nullptr;
    InputLocks::Clear();
}

void Board::Start() {
    InputLocks::Clear();
    // The press that opened the board is not meant for it.
    InputLocks::TapLocked.Hold(LockHolder::Start);
    InputLocks::ViewLocked.Hold(LockHolder::Start);
    After(1, &Board::UnlockInput);

    Show(testNotice, ToOpen.origin == PlayModes::Editor);
    pointer.Start();
    LoadBoard(); // a saved board brings its own hero
    WriteWithin(420, wayLabel, ToOpen.origin == PlayModes::Editor ? "" : WhichBoard());
    Build();
    ailments.ShowFire();
    skills.ShowArmed();
    look.RefreshFigure();
    look.RefreshTint();
    view.Start();
    if (IsFresh() && caption) caption->Show(); // after view.Start(): the caption must not cover the hero
    exit.ShowSavesLeft();

    if (InPlay.level.style != 0)
        AudioKit::PlayInTurn({"music-boss", "music-world-5"}, true);
    else
        AudioKit::PlayInTurn({"music-world-" + TileWorld(InPlay), "music-board", "music-board-2"});
    guide.Start();
    settings.ComeBack();
}

void Board::LoadBoard() {
    const bool kept = start >= BoardStart::AsLeft && KeptGames::TakeUp(start);
    if (!kept) {
        if (start != BoardStart::NextBoard) start = BoardStart::NewRun;
        OpenLevel(InPlay, ToOpen.levelText);
        CoverBoard(InPlay);
        ToOpen.startText = ToOpen.levelText;
    }
    if (start == BoardStart::NewRun) {
        ResetHeroForRun(InPlay);
    } else {                        // for the next board, too, the hero may come from a file
        InPlay.hero.armedPlace = 0; // an armed action was not paid for, so nothing is lost
        RecoverOwnValues(InPlay);
    }
    if (start == BoardStart::NewRun)
        StartHero(InPlay);
    else
        RecomputeHero(InPlay);
}

std::string Board::WhichBoard() const {
    const bool isNumbered = ToOpen.origin == PlayModes::Course;
    return (isNumbered ? "Board " + ToText(InPlay.courseLevel) + "   " : "") + InPlay.level.title;
}

void Board::Build() {
    cellObjects = coverObjects = {};
    won = false;

    covers.PlaceCovers();
    if (!rules.objectsBeforeTiles) tiles.BuildBoard();
    objects.Build();
    if (rules.objectsBeforeTiles) tiles.BuildBoard();
}

void Board::Update() {
    if (IsSceneLoading()) return; // InPlay may already be the next board
    pointer.ShowPosition();
    pointer.FollowFinger();
    pointer.Hover();
    life.Update();
    show.Update();
    exit.KeepUp();
    input.Update();
}

void Board::ActOnTap(GridPoint cell) {
    const GridPoint target = InPlay.fight.on ? InPlay.foe.cell : cell;
    Turn turn;
    const bool killsHero = WouldKillHero(InPlay, cell) || StopBeforeDeath(InPlay, cell, turn);
    if (!IsMeant(killsHero, target) && turn.empty()) return;
    if (turn.empty()) turn = GoTo(InPlay, cell);
    if (turn.empty()) {
        const bool isClosed = InPlay.cells.covered[cell] || InPlay.cells.terrain[cell] == Terrains::Barrier;
        return Refuse(isClosed ? "hud/no-way-notice" : "hud/blocked-notice");
    }
    path.RemoveMarkers();
    show.Begin(turn);
}

bool Board::IsMeant(bool killsHero, GridPoint cell) {
    constexpr const char* question = "hud/deadly-notice";
    StatusPanel& panel = *StatusPanel::Instance;
    if (!panel.IsInSight(question)) end.Forget();
    const bool isAnswered = killsHero ? end.Means(cell) : end.Forget();
    if (isAnswered) panel.HideNotice();
    if (isAnswered || !killsHero) return true;
    AudioKit::Play("refuse");
    panel.ShowNotice(question, "", [hero = InPlay.hero] { return hero == InPlay.hero; });
    return false;
}

void Board::Refuse(const char* notice) {
    AudioKit::Play("refuse");
    StatusPanel::Instance->ShowNotice(notice);
}

void Board::ShowOwn(const TurnEvent& turnEvent) {
    std::visit(
        [](const auto& unknown) {
            Log::Error(std::string("nothing on this board shows the event ") + typeid(unknown).name());
        },
        turnEvent);
}

void Board::Refresh() {
    StatusPanel::Instance->defeat.CheckHeroFall();
    StatusPanel::Instance->Refresh();
    look.RefreshTint();
    ailments.ShowFire();
    ailments.ShowLasting();
}

bool Board::MakesWayForBag() {
    mover.Settle();
    if (!Panels::AnyOpen() && turnReady) return true;
    AudioKit::Play("refuse");
    return false;
}

bool Board::MakesWayForPanel() {
    mover.Settle();
    if (FightTakesPress()) {
        if (FightActive()) AudioKit::Play("refuse"); // the press has not closed it
        return false;
    }
    if (!InPlay.fight.on) return MakesWayForBag();
    Refuse("hud/fight-notice");
    return false;
}

void Board::OpenHelp() {
    if (!MakesWayForPanel()) return;
    AudioKit::Play("click");
    const std::string plain = rules.diceFights ? "" : "-mode-1";
    List<Ref<Prefab>> pages = {Resources::Load<Prefab>("panels/guide-page-1-mode-" + ToText(rules.mode))};
    for (int page = 2; page <= rules.helpPageCount; ++page) {
        const std::string keys = page == 4 && input.BackLeavesTest() ? "-test" : "";
        pages.Add(Resources::Load<Prefab>("panels/guide-page-" + ToText(page) + keys + plain));
    }
    Panels::Open(
        {.pages = pages, .at = StatusPanel::Instance->overlayAnchor, .place = {0, 0, -8}, .closes = [this] {
             guide.MarkRead();
         }});
}

void Board::ShowDetail(const std::string& key) {
    StatusPanel::Instance->inspector.ShowPointed(key);
}

void Board::DismissAndStartCompletion() {
    Panels::Close();
    StatusPanel::Instance->stageClear.Start();
}

void Board::ReplayLevel() {
    AudioKit::Play("click");
    exit.StartAgain();
}

void Board::NextLevel() {
    AudioKit::Play("click");
    GoOn();
}

void Board::GoOn() {
    Show(exit.loadingPanel, true);
    OpenNextLevel();
}

KeptBoard Board::Kept() const {
    KeptBoard kept = KeptBoard::Present();
    if (InPlay.fight.on) BreakOffFight(kept.game);
    kept.toOpen.monsters = MonsterList::Saved(kept.game);
    SaveFight(InPlay, kept.toOpen.monsters);
    return kept;
}

bool Board::UpdateFiles(GameEvent event) {
    return KeptGames::UpdateFiles(event, WhichGame::Present(), Kept());
}

void Board::ComeBackToFight() {
    ResumeFight(InPlay, ToOpen.monsters);
    if (!InPlay.fight.on) return;
    ShowFight(
        {.foe = InPlay.foe, .monster = *InPlay.MonsterAt(InPlay.foe.cell), .heroHealth = InPlay.hero.health});
    fight.ShowMonsterMoved();
    look.RefreshTint();
}

void Board::TakeHeroAway() {
    mover.Fall();
    KeptGames::UpdateFiles(GameEvent::Falls);
}

void Board::Win() {
    won = true;
    covers.FallAway();
    StatusPanel::Instance->stageClear.Start();
}

bool Board::AimsAtCells() const {
    return !InPlay.fight.on;
}

bool Board::FightActive() const {
    return static_cast<bool>(InputLocks::PathLocked);
}

void Board::ShowAmountOverHero(int value, Amount what) {
    what == Amount::Energy ? numbers.ShowEnergyGain(value) : numbers.ShowHeroChange(value);
}

void Board::ShowPopupOverHero(const char* prefab) {
    if (!mover.heroFigure) return; // the hero is defeated
    const Vector3 place = mover.heroFigure->transform.Position();
    constexpr float highest = 560, below = -70; // in the view, under the upper strip; under the hero
    const float aboveNumbers = numbers.HasOtherAbove(mover.heroFigure) ? 150 : 100;
    const bool hasRoom = HeightOfHero() + aboveNumbers * ZoomOfLevel(ViewState.zoom) < highest;
    Instantiate(Resources::Load<Prefab>(prefab), {place.x, place.y + (hasRoom ? aboveNumbers : below), -10});
}

// A fresh board starts with the view close to the hero. The player's own zoom is restored as soon as he can
// play.
void Board::UnlockInput() {
    view.TakeChosenZoom();
    InputLocks::TapLocked.Release(LockHolder::Start);
    InputLocks::ViewLocked.Release(LockHolder::Start);
}

template<GestureKind Kind> void Board::OnGesture(const Gesture& gesture) {
    view.HandleGesture(Kind, gesture);
}

template<GestureKind... Kinds> void Board::Subscribe() {
    (TouchKit::Subscribe(Kinds, this, &Board::OnGesture<Kinds>), ...);
}

void Board::SubscribeGestures() {
    using enum GestureKind;
    Subscribe<SwipeStart, Swipe, SwipeEnd, PinchIn, PinchOut, PinchEnd, Taps, TwoFingerStart, TwoFingerEnd>();
}
