#include "editor/board_editor_scene.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/account_state.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_progress.h"
#include "editor/piece_records.h"
#include "editor/random_filling.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "rules/cells/spiral_cells.h"
#include "rules/hero/run_reset.h"
#include "save/progress_store.h"
#include "ui/chosen_mark.h"
#include "ui/input_locks.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <algorithm>

RECORD(ToolButton).field("button", &ToolButton::button).field("tools", &ToolButton::tools);

COMPONENT(BoardEditorScene)
    .field("toolButtons", &BoardEditorScene::toolButtons)
    .field("toolPanels", &BoardEditorScene::toolPanels)
    .field("notice", &BoardEditorScene::notice)
    .module("View", &BoardEditorScene::view)
    .module("Pieces", &BoardEditorScene::pieces)
    .module("Tools", &BoardEditorScene::tools)
    .module("Terrain", &BoardEditorScene::terrain)
    .module("Monsters", &BoardEditorScene::monsters)
    .module("Items", &BoardEditorScene::items)
    .module("Options", &BoardEditorScene::options)
    .module("Panels", &BoardEditorScene::panels)
    .module("Files", &BoardEditorScene::files)
    .message("ChooseTool", &BoardEditorScene::ChooseTool)
    .message("Say", &BoardEditorScene::Say)
    .message("BuildBoard", &BoardEditorScene::BuildBoard)
    .message("ToggleLimits", &BoardEditorScene::ToggleLimits)
    .message("ToggleBadge", &BoardEditorScene::ToggleBadge)
    .message("PlaceRandomly", &BoardEditorScene::PlaceRandomly)
    .message("ScatterPieces", &BoardEditorScene::ScatterPieces)
    .message("CloseDialog", &BoardEditorScene::CloseDialog);

// ---- start ----

template<GestureKind... Kinds> void BoardEditorScene::Subscribe() {
    (TouchKit::Subscribe(Kinds, this, &BoardEditorScene::OnGesture<Kinds>), ...);
}

void BoardEditorScene::Awake() {
    Instance = this;
    using enum GestureKind;
    Subscribe<SwipeStart, Swipe, SwipeEnd, PinchIn, PinchOut, PinchEnd, Taps, TwoFingerStart, TwoFingerEnd>();
}

// Call it when the board in the editor becomes a new one.
static void ForgetNameAndFile() {
    Editing.boardFile.clear();
    InPlay.level.author = Player.name;
    InPlay.level.title = DefaultTitleText;
    InPlay.level.note = DefaultNoteText;
}

void BoardEditorScene::Start() {
    InputLocks::Clear();
    notice->gameObject->transform.Parent()->gameObject->SetActive(false);
    files.loadingCover->SetActive(false);
    view.Start();

    AudioKit::PlayMusic("music-editor");

    Editing.pieceCarried = false;
    PlayAsChosen(JourneyRules, PlayModes::Editor);
    ForgetNameAndFile();
    InPlay.level.tileTheme = 1;
    InPlay.world = InPlay.worldInPlay = InPlay.worldOfGoods = Editing.firstHeroLevel = 1;
    InPlay.level.modeIndex = InPlay.mode - 1;
    InPlay.level.tileVariant = TileVariantA;
    InPlay.level.sizeCode = 1;
    ResetHeroForRun(InPlay); // the cards must not depend on the hero of the last test
    if (!files.OpenPicked() && !files.OpenKept()) BeginBoard();
    files.ComeBack();
    StartCoroutine(KeepNowAndThen());

    if (!Progress.firstVisits[0]) return;
    Progress.firstVisits[0] = false;
    panels.OpenHelp();
    ProgressStore::SaveProgress();
}

Coroutine BoardEditorScene::KeepNowAndThen() {
    while (true) {
        co_await Seconds(30);
        if (!IsSceneLoading()) files.Keep(); // while a board is opening, InPlay may already be that board
    }
}

void BoardEditorScene::BeginBoard() {
    ForgetNameAndFile();
    const BoardSize& size = *FindBoardSize(InPlay.level.sizeCode);
    InPlay.level.width = size.columns;
    InPlay.level.height = size.rows;
    InPlay.level.style = 0;
    ClearBoard(InPlay);
    PieceRecords::RemoveAll();
    ShowNewBoard();
}

void BoardEditorScene::ShowNewBoard() {
    newPiecesMove = InPlay.mode == Modes::Journey;
    monsters.Reset();
    items.Reset();
    view.ShowSize();
    BuildBoard();
    TakeTool(static_cast<int>(Tool::Terrain));
}

void BoardEditorScene::ShowBoard() {
    tools.PutBack();
    FindBosses();
    ground.Build();
    pieces.Build();
    stock.CountBoard();
    tools.ShowMode();
    options.Refresh();
    RefreshPalette();
}

void BoardEditorScene::BuildBoard() {
    stock.limited = true;
    ShowBoard();
}

// A great boss changes the look of the board. Without the boss, the chosen look returns.
void BoardEditorScene::FindBosses() {
    InPlay.level.style = monsters.chosenStyle;
    FindBoss(InPlay);
}

void BoardEditorScene::ShowPieces() {
    const int style = InPlay.level.style, strongest = InPlay.level.bossLevel;
    FindBosses();
    if (InPlay.level.style != style) {
        ShowBoard();
        return;
    }
    if (InPlay.level.bossLevel != strongest) pieces.Build(); // other monsters have the crowns now
    RefreshPalette();
}

// ---- each frame ----

void BoardEditorScene::Update() {
    if (IsSceneLoading()) return;
    HideReadNotice();
    files.OpenPicked();
    tools.Update();
    HandleKeys();
}

void BoardEditorScene::HandleKeys() {
    if (Panels::BackPressed()) return files.Leave();
    if (Panels::AnyOpen() || view.HandleKeys()) return;
    if (Input::Pressed("editor-save")) return panels.OpenDialog("editor/save-file-dialog");
    if (Input::Pressed("editor-open")) return panels.OpenOther("editor/open-file-dialog");
    if (Input::Pressed("help")) return panels.OpenHelp();
    if (!HandlePaletteKeys()) HandleToolKeys();
}

bool BoardEditorScene::HandlePaletteKeys() {
    const int across = Input::Pressed("right") - Input::Pressed("left"),
              upwards = Input::Pressed("up") - Input::Pressed("down");
    if (tools.tool == Tool::Monsters && across != 0)
        monsters.StepKind(across);
    else if (tools.tool == Tool::Monsters && upwards != 0)
        monsters.StepLevel(upwards);
    else if (tools.tool == Tool::Items && across != 0)
        items.Step(across);
    else
        return false;
    return true;
}

void BoardEditorScene::HandleToolKeys() {
    for (int tool = 1; tool <= 6; ++tool) {
        if (!Input::Pressed("tool-" + ToText(tool))) continue;
        if (static_cast<Tool>(tool) != tools.tool)
            ChooseTool(tool);
        else if (tools.tool == Tool::Eraser)
            PlaceRandomly();
        return;
    }
}

// ---- tools ----

void BoardEditorScene::ChooseTool(int tool) {
    AudioKit::Play("click");
    TakeTool(tool);
}

void BoardEditorScene::TakeTool(int tool) {
    tools.Take(static_cast<Tool>(tool));
    terrain.Reset();
    for (const auto& [button, itsTools] : toolButtons) {
        MarkChosen(button, std::find(itsTools.begin(), itsTools.end(), tool) != itsTools.end());
    }
    for (const Ref<GameObject>& panel : toolPanels) panel->SetActive(false);
    toolPanels[tool - 1]->SetActive(true);
    RefreshPalette();
}

void BoardEditorScene::RefreshPalette() {
    switch (tools.tool) {
    case Tool::Terrain:
    case Tool::WideTerrain: return terrain.Refresh();
    case Tool::Monsters: return monsters.Refresh();
    case Tool::Items: return items.Refresh();
    default: return;
    }
}

void BoardEditorScene::ToggleLimits() {
    AudioKit::Play("click");
    stock.limited = !stock.limited;
    RefreshPalette();
}

void BoardEditorScene::ToggleBadge() {
    AudioKit::Play("click");
    newPiecesMove = !newPiecesMove;
    RefreshPalette();
}

void BoardEditorScene::PlaceRandomly() {
    if (Panels::AnyOpen()) return;
    tools.PutBack();
    if (pieces.AreThere() && InPlay.Pieces() != scattered)
        panels.Ask(Resources::Load<Prefab>("editor/new-pieces-dialog"));
    else
        ScatterPieces();
}

void BoardEditorScene::ScatterPieces() {
    Panels::Close();
    AudioKit::Play("shuffle");
    List<GridPoint> free;
    for (GridPoint cell : SpiralCells(InPlay.hero.cell, InPlay.level.width, InPlay.level.height)) {
        const int terrain = InPlay.cells.terrain[cell];
        if (!InPlay.cells.solid[cell] && (terrain == 0 || terrain == Terrains::Water)) free.Add(cell);
    }
    RemovePieces(InPlay);
    PieceRecords::RemoveAll();
    RandomSource random(Random::NewSeed());
    const FillingRules rules = {InPlay.level.sizeCode, monsters.kinds, newPiecesMove};
    for (const ScatteredPiece& piece : ::ScatterPieces(free, rules, random)) {
        InPlay.Put(piece.cell, piece.piece);
    }
    BuildBoard();
    scattered = InPlay.Pieces();
}

// ---- dialogs ----

void BoardEditorScene::CloseDialog(const std::string& outcome) {
    AudioKit::Play("click");
    Panels::Close();
    if (!outcome.empty()) Say(outcome);
}

void BoardEditorScene::Say(const std::string& text) {
    constexpr float rim = 20;
    Write(notice, text);
    const Ref<GameObject> frame = notice->gameObject->transform.Parent()->gameObject;
    const float width = KitTextLabel::Measure(text, notice->size, 0, notice->bold).x;
    const Ref<StretchedSprite> paper = frame->GetComponent<StretchedSprite>();
    paper->SetSize({width + 2 * rim, paper->size.y});
    frame->SetActive(!text.empty());
    noticeCame = Time::Now();
}

// The notice may be a code that the player wants to write down, so it stays for some seconds.
void BoardEditorScene::HideReadNotice() {
    constexpr float secondsToRead = 3;
    const bool goesOn = Input::MousePressed() || !Input::TypedKeys().empty();
    if (goesOn && Time::Now() - noticeCame > secondsToRead) Say("");
}
