#include "board/cells/cell_covers.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/tables/asset_names.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/animation.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <utility>

void CellCovers::PlaceCovers() {
    const Ref<Prefab> cover = Resources::Load<Prefab>("board/cover");
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) {
            if (!InPlay.cells.covered[column][row]) continue;
            const Ref<GameObject> object = Instantiate(cover, PlaceOfCell({column, row}, -5));
            const Ref<KitSprite> picture = object->GetComponent<KitSprite>();
            picture->SetSpriteId(picture->GetSpriteIdByName("cover-" + TileWorld(InPlay)));
            board.coverObjects[column][row] = object;
        }
    }
}

void CellCovers::OpenBlock(GridPoint cell) {
    for (GridPoint opened : OpenAround(InPlay, cell)) DestroyNow(board.coverObjects[opened]);
}

void CellCovers::PlaySound(const List<OpenedCell>& opened) {
    const auto healed = [](const OpenedCell& each) { return each.healed != 0; };
    if (std::ranges::any_of(opened, healed)) AudioKit::Play("heal");
    if (!opened.empty()) AudioKit::Play("reveal");
}

void CellCovers::Show(const Uncovered& uncovered) {
    board.ailments.ShowFirstHit(uncovered.firstHit);
    for (const OpenedCell& each : uncovered.opened) {
        // The cell counts as open at once, even while its cover is still flying away.
        const Ref<GameObject> cover = std::exchange(board.coverObjects[each.cell], nullptr);
        board.After(Delay(each), [=, this] { FlyAway(cover, each); });
    }
}

void CellCovers::FallAway() {
    constexpr float cellSeconds = 0.05f;
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) {
            const Ref<GameObject> cover = board.coverObjects[column][row];
            if (!cover) continue;
            const float way = std::hypot(static_cast<float>(column - InPlay.hero.cell.x),
                                         static_cast<float>(row - InPlay.hero.cell.y));
            board.After(cellSeconds * way, [cover] {
                if (cover) cover->AddComponent<Animation>()->Play("open-" + TileWorld(InPlay));
            });
        }
    }
}

// The covers open in a wave around the hero, and then along his way to a monster that he attacks from a
// distance.
float CellCovers::Delay(const OpenedCell& opened) const {
    constexpr float cellSeconds = 0.03f;
    const GridPoint way = opened.from - NearestCell(board.mover.heroBase->transform.Position());
    return HeroMover::StepSeconds * static_cast<float>(std::abs(way.x) + std::abs(way.y)) +
           cellSeconds * static_cast<float>(SquaredDistance(opened.cell, opened.from));
}

void CellCovers::FlyAway(const Ref<GameObject>& cover, const OpenedCell& opened) {
    if (cover) cover->AddComponent<Animation>()->Play("open-" + TileWorld(InPlay));
    Instantiate(Resources::Load<Prefab>("effects/reveal-effect"), PlaceOfCell(opened.cell, -6))
        ->GetComponent<KitSprite>()
        ->SetSpriteAndCollection("covers", "bits-" + TileWorld(InPlay));
    ShowHealing(opened);
}

void CellCovers::ShowHealing(const OpenedCell& opened) {
    if (opened.healed == 0) return;
    // Without digits, each of the five worlds has a picture that contains the number.
    const Vector3 place = PlaceOfCell(opened.cell, -5);
    if (board.rules.revealHealShowsDigits)
        DigitSprites::ShowOnPopup(Instantiate(Resources::Load<Prefab>("popups/gain-number"), place),
                                  opened.healed, "plus-");
    else
        Instantiate(Resources::Load<Prefab>("popups/reveal-heal-" + ToText(Clamp(InPlay.world, 1, 5)) +
                                            PathEndings::Full(InPlay)),
                    place);
}
