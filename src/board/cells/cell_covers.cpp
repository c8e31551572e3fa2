#include "board/cells/cell_covers.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

namespace {

constexpr int revealEffect = 3;                                       // of AssetCatalog.EffectPrefabs
constexpr int gainNumber = 5, firstHealPopup = 6, lastHealPopup = 19; // of AssetCatalog.PopupPrefabs

// The cell itself first, then its sides and the rows below and above: he recovers in this order.
constexpr GridPoint block[9] = {{0, 0}, {-1, 0}, {1, 0}, {-1, -1}, {0, -1}, {1, -1}, {-1, 1}, {0, 1}, {1, 1}};

bool IsOnBoard(int column, int row) {
    return column >= 0 && column < PathGrid::Columns && row >= 0 && row < PathGrid::Rows;
}

} // namespace

bool CellCovers::IsBlocked(int column, int row) const {
    if (LevelData.CellSolid[column][row]) return true;
    const CellRecord cell = ParseCell(column, row);
    if (cell.Kind == CellKinds::Monster || cell.Kind == CellKinds::Terrain) return true;
    const int item = cell.Value[1];
    return cell.Kind == CellKinds::Item &&
           (item <= 5 || (item >= 8 && item <= 16) || item >= board.rules.FirstBlockingItem);
}

void CellCovers::PlaceCovers() {
    const Ref<Prefab> cover = LevelData.CoverPrefabs[board.rules.CoverSlot];
    const float shift = GameState.TileScheme == 1 ? 4 : 0;
    for (int column = 0; column < GameState.BoardWidth; ++column) {
        for (int row = 0; row < GameState.BoardHeight; ++row) {
            const bool covered = LevelData.CellCovered[column][row];
            if (covered) {
                board.coverObjects[column][row] =
                    Instantiate(cover, {64.0f * column - shift, 64.0f * row + shift, -5});
            }
            if (covered || IsBlocked(column, row)) board.path.grid.Block({column, row});
        }
    }
}

void CellCovers::OpenBlock(int column, int row) {
    for (GridPoint offset : block) {
        const int c = column + offset.x, r = row + offset.y;
        if (IsOnBoard(c, r)) Open(c, r);
    }
}

void CellCovers::Open(int column, int row) {
    DestroyNow(board.coverObjects[column][row]);
    LevelData.CellCovered[column][row] = false;
    if (!IsBlocked(column, row)) board.path.grid.Free({column, row});
}

void CellCovers::RevealAroundHero() {
    board.ailments.TakeFirstHit();
    RevealAround(GameState.HeroColumn, GameState.HeroRow);
}

void CellCovers::RevealAround(int column, int row) {
    bool revealed = false, recovered = false;
    for (GridPoint offset : block) {
        const int c = column + offset.x, r = row + offset.y;
        if (!IsOnBoard(c, r) || !LevelData.CellCovered[c][r]) continue;
        revealed = true;
        Open(c, r);
        Instantiate(AssetCatalog.EffectPrefabs[revealEffect], {64.0f * c, 64.0f * r, -4});
        if (GameState.Health < GameState.HealthMax) {
            recovered = true;
            Recover(c, r);
        }
    }
    if (recovered && gainSoundOn) AudioKit::Play("heal");
    if (revealed) AudioKit::Play("reveal");
    gainSoundOn = true;
}

void CellCovers::RevealAlongPath() {
    if (board.path.columns.empty()) return;
    for (int i = 0; i < board.path.stepCount; ++i) RevealAround(board.path.columns[i], board.path.rows[i]);
}

void CellCovers::Recover(int column, int row) {
    const int world = GameState.CurrentWorld - 1;
    const int amount = LevelData.RevealHeal[world];
    GameState.Health = Clamp(GameState.Health + static_cast<float>(amount),
                             static_cast<float>(-LevelData.BreakCost[world]), GameState.HealthMax);
    // Drawn with the number on it, for the first six worlds.
    const int slot = GameState.World <= 1 ? firstHealPopup : std::min(GameState.World + 14, lastHealPopup);
    const Vector3 place = {64.0f * static_cast<float>(column), 64.0f * static_cast<float>(row), -5};
    if (board.rules.RevealHealShowsDigits)
        DigitSprites::ShowOnPopup(Instantiate(AssetCatalog.PopupPrefabs[gainNumber], place), amount, "plus-");
    else
        Instantiate(AssetCatalog.PopupPrefabs[slot], place);
}
