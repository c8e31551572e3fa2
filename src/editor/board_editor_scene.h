// The board editor: the player draws a board, places monsters and items, tries it out and saves it.
#pragma once

#include "editor/board_options.h"
#include "editor/editor_files.h"
#include "editor/editor_ground.h"
#include "editor/editor_panels.h"
#include "editor/editor_pieces.h"
#include "editor/editor_tools.h"
#include "editor/editor_view.h"
#include "editor/piece_palettes.h"
#include "editor/piece_stock.h"
#include "editor/record_dialog.h"
#include "editor/terrain_palette.h"
#include "engine/objects/component.h"

struct ToolButton {
    Ref<GameObject> button;
    List<int> tools; // the button is lit while one of them is in use
};

class BoardEditorScene : public Component {
public:
    static inline Ref<BoardEditorScene> Instance; // of the running scene

    // Set by scenes.
    List<ToolButton> toolButtons;
    Array<Ref<GameObject>, 6> toolPanels; // by tool, from 1; some tools share a panel
    Ref<KitTextLabel> notice;             // says what has just happened

    EditorView view{*this};
    EditorGround ground;
    EditorPieces pieces;
    PieceStock stock;
    EditorTools tools{*this};
    TerrainPalette terrain{*this};
    MonsterPalette monsters{*this};
    ItemPalette items{*this};
    BoardOptions options{*this};
    EditorPanels panels{*this};
    RecordDialog records{*this};
    EditorFiles files{*this};
    bool newPiecesMove = false; // they change their cells at each start; not on puzzle boards

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnGui() override { records.Draw(); }

    void BeginBoard();   // begins an empty board of the chosen size
    void ShowNewBoard(); // call it after beginning or opening a board
    void ShowBoard();    // after a change of the board's look
    void BuildBoard();   // the same, and limits the number of pieces again
    void RefreshPalette();
    void ShowPieces();                 // after adding or removing some; finds the bosses, too
    void Say(const std::string& text); // a notice, shown until the player goes on

    void TakeTool(int tool);
    void ChooseTool(int tool); // the same with a sound, for buttons and keys
    void ToggleLimits();
    void ToggleBadge();
    void PlaceRandomly(); // asks first if the player's own pieces would be removed
    void ScatterPieces();
    void CloseDialog(const std::string& outcome); // sent by dialogs, with a text to show

private:
    void FindBosses();
    template<GestureKind Kind> void OnGesture(const Gesture& gesture) { view.HandleGesture(Kind, gesture); }
    template<GestureKind... Kinds> void Subscribe();
    Coroutine KeepNowAndThen(); // saves regularly, in case the power fails
    void HandleKeys();
    bool HandlePaletteKeys();
    void HandleToolKeys();
    void HideReadNotice();

    float noticeCame = 0;
    CellGrid<Piece> scattered; // the cells as the last random filling left them
};
