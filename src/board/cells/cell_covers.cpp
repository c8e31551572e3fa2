#include "board/cells/cell_covers.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/animation.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

#include <cmath>
#include <utility>

namespace {

// The cell itself first, then its sides and the rows below and above: he recovers in this order.
constexpr GridPoint block[9] = {{0, 0}, {-1, 0}, {1, 0}, {-1, -1}, {0, -1}, {1, -1}, {-1, 1}, {0, 1}, {1, 1}};

} // namespace

void CellCovers::PlaceCovers() {
    const Ref<Prefab> cover = LevelData.CoverPrefabs[board.rules.CoverSlot];
    // Each world has its own: dusk, clay, deep ice, ash, moss.
    constexpr Color tints[5] = {
        {1, 1, 1, 1}, {1, 0.86f, 0.72f, 1}, {0.74f, 0.92f, 1, 1}, {1, 0.74f, 0.78f, 1}, {0.78f, 1, 0.84f, 1}};
    const Color tint = tints[Clamp(GameState.World, 1, 5) - 1];
    const float shift = GameState.TileScheme == 1 ? 4 : 0;
    for (int column = 0; column < GameState.BoardWidth; ++column) {
        for (int row = 0; row < GameState.BoardHeight; ++row) {
            if (!LevelData.CellCovered[column][row]) continue;
            const Ref<GameObject> object =
                Instantiate(cover, {64.0f * column - shift, 64.0f * row + shift, -5});
            object->GetComponent<KitSprite>()->SetColor(tint);
            board.coverObjects[column][row] = object;
        }
    }
}

void CellCovers::OpenBlock(GridPoint cell) {
    for (GridPoint offset : block) {
        if (CellGrid<bool>::Has(cell + offset)) Open(cell + offset);
    }
}

// In a wave from where he stands. The cell is open at once, whatever is still seen.
void CellCovers::FlyAway(GridPoint cell, GridPoint from) {
    constexpr const char* ways[] = {"uncover", "uncover-left", "uncover-right"};
    const Ref<GameObject> cover = std::exchange(board.coverObjects[cell], nullptr);
    if (!cover) return;
    const float distance = std::sqrt(static_cast<float>(SquaredDistance(cell, from)));
    const Ref<Animation> animation = cover->AddComponent<Animation>();
    animation->speed = 1.5f - 0.3f * std::min(distance, 2.5f);
    animation->Play(ways[(5 * cell.x + 3 * cell.y) % 3]);
}

void CellCovers::Open(GridPoint cell) {
    DestroyNow(board.coverObjects[cell]);
    board.cells.Open(cell);
    board.objects.Enliven(cell);
}

void CellCovers::RevealAroundHero() {
    board.ailments.TakeFirstHit();
    RevealAround(GameState.HeroCell);
}

void CellCovers::RevealAround(GridPoint cell) {
    bool revealed = false, recovered = false;
    for (GridPoint offset : block) {
        const GridPoint next = cell + offset;
        if (!CellGrid<bool>::Has(next) || !LevelData.CellCovered[next]) continue;
        revealed = true;
        if (GameState.PunchEffectsOn) FlyAway(next, cell);
        Open(next);
        Instantiate(AssetCatalog.EffectPrefabs[EffectSlots::RevealEffect],
                    {64.0f * next.x, 64.0f * next.y, -4});
        if (GameState.Health < GameState.HealthMax) {
            recovered = true;
            Recover(next);
        }
    }
    if (recovered && gainSoundOn) AudioKit::Play("heal");
    if (revealed) AudioKit::Play("reveal");
    gainSoundOn = true;
}

void CellCovers::RevealAlongPath() {
    for (int i = 0; i < board.path.stepCount; ++i) RevealAround(board.path.cells[i]);
}

void CellCovers::Recover(GridPoint cell) {
    const int world = GameState.CurrentWorld - 1;
    const int amount = LevelData.RevealHeal[world];
    GameState.Health = Clamp(GameState.Health + static_cast<float>(amount),
                             static_cast<float>(-LevelData.BreakCost[world]), GameState.HealthMax);
    // Drawn with the number on it, for the first six worlds.
    const int slot = GameState.World <= 1
                         ? PopupSlots::RevealHeal1
                         : std::min(PopupSlots::RevealHeal2 + GameState.World - 2, +PopupSlots::RevealHeal5);
    const Vector3 place = {64.0f * static_cast<float>(cell.x), 64.0f * static_cast<float>(cell.y), -5};
    if (board.rules.RevealHealShowsDigits)
        DigitSprites::ShowOnPopup(Instantiate(AssetCatalog.PopupPrefabs[PopupSlots::GainNumber], place),
                                  amount, "plus-");
    else
        Instantiate(AssetCatalog.PopupPrefabs[slot], place);
}
