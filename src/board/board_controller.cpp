#include "board/board_controller.h"

#include "audio/audio_kit.h"
#include "data/asset_catalog.h"
#include "data/cell.h"
#include "data/game_state.h"
#include "engine/camera.h"
#include "engine/class_table.h"
#include "engine/gui.h"
#include "engine/input.h"
#include "engine/label.h"
#include "engine/prefab.h"
#include "engine/renderer.h"
#include "engine/scene.h"
#include "engine/sprite.h"
#include "hud/status_panel.h"
#include "save/progress_store.h"
#include "ui/input_locks.h"
#include "ui/scene_parts.h"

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

COMPONENT(BoardController)
    .field("sidePanels", &BoardController::sidePanels)
    .field("titleObject", &BoardController::titleObject)
    .field("noteObject", &BoardController::noteObject)
    .field("classFourPanel", &BoardController::classFourPanel)
    .message("OpenHelp", &BoardController::OpenHelp)
    .message("ShowNextHelpPage", &BoardController::ShowNextHelpPage)
    .message("ShowPreviousHelpPage", &BoardController::ShowPreviousHelpPage)
    .message("ShowDetail", &BoardController::ShowDetail)
    .message("HideMessagePanel", &BoardController::HideMessagePanel)
    .message("DismissDialog", &BoardController::DismissDialog)
    .message("ClosePanel", &BoardController::ClosePanel)
    .message("CloseHelp", &BoardController::CloseHelp)
    .message("DismissAndStartCompletion", &BoardController::DismissAndStartCompletion)
    .message("ReplayLevel", &BoardController::ReplayLevel)
    .message("NextLevel", &BoardController::NextLevel)
    .module("BoardView", &BoardController::view)
    .module("BoardPointer", &BoardController::pointer)
    .module("HeroLook", &BoardController::look)
    .module("Ailments", &BoardController::ailments)
    .module("HintBoard", &BoardController::hints)
    .module("EnergySkills", &BoardController::skills)
    .module("Potions", &BoardController::potions)
    .module("BoardShop", &BoardController::shop)
    .module("SkillTree", &BoardController::tree)
    .module("ChoicePanels", &BoardController::choices)
    .module("BoardSettingsPanel", &BoardController::settings)
    .module("FirstVisitGuide", &BoardController::guide)
    .module("BoardExit", &BoardController::exit);

void BoardController::Awake() {
    Instance = this;
    Current = this;
    GameState.Mode = rules.Mode;
    GameState.BoardKind = rules.BoardKind;
    SubscribeGestures();
}

void BoardController::OnDestroy() {
    if (Current == this) Current = nullptr;
    InputLocks::Clear();
}

void BoardController::Start() {
    InputLocks::Clear();
    // The press that opened the board is not meant for it.
    InputLocks::TapLocked.Hold(LockHolder::Start);
    InputLocks::ViewLocked.Hold(LockHolder::Start);
    After(1, &BoardController::UnlockInput);
    GameState.PanelOpen = false;

    pointer.Start();
    choices.Start();
    settings.Start();
    if (GameState.HeroClass != 4 && classFourPanel) classFourPanel->SetActive(false);

    LoadBoard();
    Build();
    ailments.firstHitPending = false;
    ailments.ShowFire();
    skills.ShowArmed();
    look.RefreshFigure();
    look.RefreshTint();
    view.Start();
    GameState.BoardReady = true;

    AudioKit::SetCategoryVolume("music", GameState.MusicVolume);
    AudioKit::SetCategoryVolume("sound", GameState.SoundVolume);
    AudioKit::PlayMusic(GameState.WorldStyle != 0 ? "music-boss" : "music-board");
    guide.Start();
}

void BoardController::PrepareLevel() {
    LevelData.LoadTilePrefabs();
    LevelData.LoadPrefabs();
    AssetCatalog.LoadAll();
    LevelData.BuildBalanceTables();
    GameState.PoisonDuration = GameState.HeroClass == 4 ? 6 : 12;
}

void BoardController::Build() {
    cellObjects = coverObjects = {};
    path.grid = {};
    path.Clear();
    mover.Clear();
    inFight = won = false;

    covers.PlaceCovers();
    if (!rules.ObjectsBeforeTiles) tiles.BuildBoard();
    objects.Build();
    if (rules.ObjectsBeforeTiles) tiles.BuildBoard();
}

void BoardController::ShowCaption(bool shown) {
    if (!shown) {
        for (const Ref<GameObject>& caption : {titleObject, noteObject, FindObject("CaptionBackdrop")}) {
            Destroy(caption);
        }
        return;
    }
    const auto show = [](const Ref<GameObject>& object, const std::string& text) {
        if (object) Write(object->GetComponent<KitTextLabel>(), text);
    };
    show(titleObject, GameState.LevelTitle);
    show(noteObject, GameState.LevelNote);
}

void BoardController::Update() {
    pointer.ShowPosition();
    pointer.LookAround();
    HandleTap();
    HandleKeys();
}

void BoardController::HandleTap() {
    if (!Input::Held("tap") || GameState.PanelOpen || view.IsHeldByFingers() || InputLocks::TapLocked ||
        !pointer.InTapArea() || Gui::PointerIsOverDialog())
        return;
    // In a fight every press is a blow, wherever it falls.
    if ((inFight || pointer.MapToCell()) && BeginAction()) {
        ActOnTap(GameState.TargetColumn, GameState.TargetRow);
        mover.longPath = false;
    }
    ButtonLock::HoldTapUntilRelease();
}

// Whatever still moves comes to its end first. False: he is between two portals, or a panel opened.
bool BoardController::BeginAction() {
    mover.Settle();
    fight.originColumn = GameState.HeroColumn;
    fight.originRow = GameState.HeroRow;
    return !GameState.PanelOpen && (inFight || !InputLocks::PathLocked);
}

void BoardController::HandleKeys() {
    if (Input::Held("back") && !InputLocks::TapLocked && !InputLocks::ViewLocked) {
        if (HandleBackKey()) ButtonLock::HoldViewUntilRelease("back");
        return;
    }
    if (GameState.PanelOpen) return;
    view.HandleKeys();
    if (InputLocks::ViewLocked || InputLocks::TapLocked) return;
    if (!HandleStepKeys()) HandleCommandKeys();
}

bool BoardController::HandleBackKey() {
    if (StatusPanel::Instance->message.IsShown()) {
        HideMessagePanel();
        return true;
    }
    if (GameState.PanelOpen) return false; // its own button hears the key
    if (rules.BackLeavesTest && GameState.PlayModeText == PlayModes::Editor)
        exit.Leave();
    else
        settings.Open();
    return true;
}

bool BoardController::HandleStepKeys() {
    static constexpr struct {
        const char* key;
        GridPoint move;
    } steps[] = {{"up", {0, 1}}, {"down", {0, -1}}, {"right", {1, 0}}, {"left", {-1, 0}}};
    for (const auto& [key, move] : steps) {
        if (!Input::Held(key)) continue;
        const int column = GameState.HeroColumn + move.x, row = GameState.HeroRow + move.y;
        if (LevelData.CellBorder[column][row] && !inFight) {
            AudioKit::Play("refuse");
        } else if (BeginAction()) {
            ActOnStepKey(GameState.HeroColumn + move.x, GameState.HeroRow + move.y);
            mover.longPath = false;
        }
        ButtonLock::HoldViewUntilRelease(key);
        return true;
    }
    return false;
}

void BoardController::HandleCommandKeys() {
    const struct {
        const char* key;
        bool available;
        std::function<void()> act;
    } commands[] = {
        {"break", GameState.AbilityTier >= 1, [this] { skills.Press(0); }},
        {"cure", GameState.AbilityTier >= 2, [this] { skills.Press(1); }},
        {"strike", GameState.AbilityTier >= 3, [this] { skills.Press(2); }},
        {"heal-potion", GameState.HealPotionCount >= 1, [this] { potions.Use(Potion::Health); }},
        {"energy-potion", GameState.EnergyPotionCount >= 1, [this] { potions.Use(Potion::Energy); }},
        {"heal-item", GameState.HealItemHeld, [this] { potions.Use(Potion::BigHeal); }},
        {"save", true, [this] { exit.SaveInPlace(); }},
        {"help", true, [this] { OpenHelp(); }},
    };
    for (const auto& command : commands) {
        if (!command.available || !Input::Held(command.key)) continue;
        command.act();
        ButtonLock::HoldViewUntilRelease(command.key);
        return;
    }
}

void BoardController::WriteCell(int column, int row, std::string_view kind,
                                std::initializer_list<int> values) {
    LevelData.CellText[column][row] = CellTextOf(kind, values, rules.CellTextFields);
}

void BoardController::ShowHealth() {
    StatusPanel::Instance->defeat.CheckHeroFall();
    StatusPanel::Instance->hero.RefreshHealth();
    stats.ShowPendingDamage();
}

bool BoardController::MakesWayForPanel() {
    mover.Settle();
    if (!GameState.PanelOpen && !inFight) return true;
    AudioKit::Play("refuse");
    if (inFight) {
        StatusPanel& panel = *StatusPanel::Instance;
        panel.Place(Resources::Load<Prefab>("hud/fight-notice"), panel.saveNoticeAnchor);
    }
    return false;
}

void BoardController::OpenHelp() {
    if (!MakesWayForPanel()) return;
    GameState.PanelOpen = true;
    ShowSidePanels(false);
    StatusPanel::Instance->help.Open();
}

void BoardController::ShowNextHelpPage() {
    StatusPanel::Instance->help.Turn(1);
}

void BoardController::ShowPreviousHelpPage() {
    StatusPanel::Instance->help.Turn(-1);
}

void BoardController::ShowDetail(const std::string& key) {
    if (!InputLocks::PathLocked) StatusPanel::Instance->inspector.ShowDetail(key);
}

void BoardController::HideMessagePanel() {
    StatusPanel::Instance->message.Hide();
}

void BoardController::DismissDialog() {
    AudioKit::Play("click");
    GameState.PanelOpen = false;
}

void BoardController::ClosePanel() {
    AudioKit::Play("click");
    StatusPanel::Instance->ClosePanel();
    GameState.PanelOpen = false;
}

void BoardController::CloseHelp() {
    AudioKit::Play("click");
    StatusPanel::Instance->help.Close();
    GameState.PanelOpen = false;
    ShowSidePanels(true);
}

void BoardController::DismissAndStartCompletion() {
    StatusPanel::Instance->HideEndMenu();
    StatusPanel::Instance->stageClear.Start();
}

bool BoardController::Store() {
    return ProgressStore::SaveBoardState();
}

void BoardController::Win() {
    won = true;
    StatusPanel::Instance->stageClear.Start();
}

void BoardController::ShowSidePanels(bool shown) {
    for (const Ref<GameObject>& panel : sidePanels) {
        Show(panel, shown);
    }
}

bool BoardController::FightActive() const {
    return static_cast<bool>(InputLocks::PathLocked);
}

void BoardController::ShowAmountOverHero(int value, Amount what) {
    numbers.ShowHeroRestore(value, what == Amount::Energy ? NumberPopup::Restored::Energy
                                                          : NumberPopup::Restored::Health);
}

void BoardController::ShowPopupOverHero(int popup) {
    const Vector3 place = mover.heroFigure->transform.Position();
    Instantiate(AssetCatalog.PopupPrefabs[popup], {place.x, place.y + 64, -10});
}

void BoardController::UnlockInput() {
    InputLocks::TapLocked.Release(LockHolder::Start);
    InputLocks::ViewLocked.Release(LockHolder::Start);
}

template<GestureKind Kind> void BoardController::OnGesture(const Gesture& gesture) {
    view.HandleGesture(Kind, gesture);
}

template<GestureKind... Kinds> void BoardController::Subscribe() {
    (TouchKit::Subscribe(Kinds, this, &BoardController::OnGesture<Kinds>), ...);
}

void BoardController::SubscribeGestures() {
    using enum GestureKind;
    Subscribe<SwipeStart, Swipe, SwipeEnd, PinchIn, PinchOut, PinchEnd, Taps, TwoFingerStart, TwoFingerEnd>();
}
