#include "board/cells/cell_covers.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

void CellCovers::PlaceCovers() {
    const Ref<Prefab> cover = LevelData.CoverPrefabs[board.rules.CoverSlot];
    const float shift = GameState.TileScheme == 1 ? 4 : 0;
    for (int column = 0; column < GameState.BoardWidth; ++column) {
        for (int row = 0; row < GameState.BoardHeight; ++row) {
            if (!LevelData.CellCovered[column][row]) continue;
            board.coverObjects[column][row] =
                Instantiate(cover, {64.0f * column - shift, 64.0f * row + shift, -5});
        }
    }
}

void CellCovers::OpenBlock(GridPoint cell) {
    for (GridPoint opened : OpenAround(board.cells, cell)) DestroyNow(board.coverObjects[opened]);
}

void CellCovers::RevealAroundHero() {
    const Look look = LookAround(board.cells);
    board.ailments.ShowFirstHit(look.firstHit);
    Show(look.opened);
}

void CellCovers::RevealAround(GridPoint cell) {
    Show(Uncover(board.cells, cell));
}

void CellCovers::Show(const List<OpenedCell>& opened) {
    bool recovered = false;
    for (const OpenedCell& each : opened) {
        const GridPoint cell = each.cell;
        DestroyNow(board.coverObjects[cell]);
        Instantiate(AssetCatalog.EffectPrefabs[EffectSlots::RevealEffect],
                    {64.0f * cell.x, 64.0f * cell.y, -4});
        if (each.healed == 0) continue;
        recovered = true;
        ShowHealing(each);
    }
    if (recovered) AudioKit::Play("heal");
    if (!opened.empty()) AudioKit::Play("reveal");
}

void CellCovers::ShowHealing(const OpenedCell& opened) {
    // Drawn with the number on it, for the first six worlds.
    const int slot = GameState.World <= 1
                         ? PopupSlots::RevealHeal1
                         : std::min(PopupSlots::RevealHeal2 + GameState.World - 2, +PopupSlots::RevealHeal5);
    const Vector3 place = {64.0f * opened.cell.x, 64.0f * opened.cell.y, -5};
    if (board.rules.RevealHealShowsDigits)
        DigitSprites::ShowOnPopup(Instantiate(AssetCatalog.PopupPrefabs[PopupSlots::GainNumber], place),
                                  opened.healed, "plus-");
    else
        Instantiate(AssetCatalog.PopupPrefabs[slot], place);
}
