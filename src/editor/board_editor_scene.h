// The board editor: the player draws a board, puts monsters and items on it, tries it out and keeps it.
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
    List<int> tools; // it is lit while one of them is in use
};

class BoardEditorScene : public Component {
public:
    static inline Ref<BoardEditorScene> Instance; // of the running scene

    // Set by scenes.
    List<ToolButton> toolButtons;
    Array<Ref<GameObject>, 6> toolPanels; // by tool, from 1; some share one
    Ref<KitTextLabel> notice;             // tells what has just happened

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
    bool newPiecesMove = false; // to another cell at each start, on boards of the second mode

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnGui() override { records.Draw(); }

    void BeginBoard();   // an empty one of the chosen size
    void ShowNewBoard(); // that has just been begun or opened
    void ShowBoard();    // after a change of its look
    void RefreshPalette();
    void ShowPieces(); // after some have come or gone: the strongest are bosses, which may change the look
    void Say(const std::string& text); // until he has read it and goes on; nothing ends it at once

    void TakeTool(int tool);
    void ToggleLimits();
    void ToggleBadge();
    void PlaceRandomly(); // asks first when the player's own pieces would go
    void ScatterPieces();
    void CloseDialog(const std::string& outcome); // sent by dialogs; what they say, if anything

private:
    void FindBosses();
    template<GestureKind Kind> void OnGesture(const Gesture& gesture) { view.HandleGesture(Kind, gesture); }
    template<GestureKind... Kinds> void Subscribe();
    Coroutine KeepNowAndThen(); // for a machine that loses its power
    void HandleKeys();
    bool HandlePaletteKeys();
    void HandleToolKeys();
    void HideReadNotice();

    float noticeCame = 0;
    CellGrid<Piece> scattered; // the cells as chance has filled them last
};
