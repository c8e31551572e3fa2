#include "board/cells/cell_covers.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/animation.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

#include <cmath>
#include <utility>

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
    for (GridPoint opened : OpenAround(board.cells, cell)) {
        DestroyNow(board.coverObjects[opened]);
        board.objects.Enliven(opened);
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
        if (GameState.PunchEffectsOn) FlyAway(cell, each.from);
        DestroyNow(board.coverObjects[cell]);
        board.objects.Enliven(cell);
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
