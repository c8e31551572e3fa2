#include "board/monsters/monster_figures.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/cell_place.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/sprite_animator.h"
#include "engine/motion/tween.h"
#include "engine/objects/scene.h"
#include "rules/cells/hidden_things.h"
#include "rules/monsters/monster_list.h"
#include "rules/turn/happenings.h"

#include <utility>

namespace {

constexpr int alertMark = 14;   // of LevelData.HeroPrefabs
constexpr int strengthMark = 4; // among the sprites of a monster
constexpr const char* moveId = "monster-move";

Vector3 PlaceOf(const MonsterEntry& monster) {
    const float before = monster.kind == MonsterKinds::WallFace ? 0.101f : 0; // the lower half of its wall
    return PlaceOfCell(monster.cell, CellDepth(monster.cell) - before);
}

} // namespace

void MonsterFigures::Dress(MonsterEntry& monster) {
    monster.alertMark = Instantiate(LevelData.HeroPrefabs[alertMark]);
    monster.alertMark->transform.SetParent(monster.body);
    monster.alertMark->transform.SetLocalPosition({16, 16, -2});
    monster.healthBar = FightOpening::AddHealthBar(monster.body);
    Refresh(monster);
    if (!IsHidden(InPlay, PieceAt(monster.cell))) return;
    monster.masked = true;
    monster.body->SetActive(false);
    if (monster.kind == MonsterKinds::Hoard) {
        disguises[monster.cell] =
            Instantiate(LevelData.ItemPrefabs[ItemKinds::Coins], monster.body->transform.Position());
    }
}

void MonsterFigures::Refresh(const MonsterEntry& monster) {
    ShowState(monster);
    ShowTier(monster);
    ShowHealth(monster);
}

// It may have fallen already.
void MonsterFigures::Unmask(const MonsterEntry& monster) {
    if (monster.masked) PlayHeroVoice("hero-startled");
    for (MonsterEntry& entry : InPlay.monsters) {
        if (entry.body == monster.body) entry.masked = false;
    }
    monster.body->SetActive(true);
    Destroy(disguises[monster.cell]);
}

void MonsterFigures::Engage(const MonsterEntry& monster) {
    Unmask(monster);
    monster.alertMark->SetActive(false);
}

void MonsterFigures::ShowTier(const MonsterEntry& monster) {
    const List<Ref<KitSprite>> sprites = monster.body->GetComponentsInChildren<KitSprite>();
    if (sprites.Count() <= strengthMark) return;
    sprites[0]->SetColor(Color::White); // a fight colours it
    sprites[strengthMark]->SetColor(TierColours[monster.tier]);
}

void MonsterFigures::ShowState(const MonsterEntry& monster) {
    constexpr const char* clips[] = {"idle", "alert", "watch", "chase"};
    monster.alertMark->SetActive(true);
    monster.alertMark->GetComponent<KitSpriteAnimator>()->PlayClip(clips[monster.state]);
}

void MonsterFigures::ShowHealth(const MonsterEntry& monster) {
    monster.healthBar->SetActive(monster.health != -1);
    if (monster.health == -1) return;
    const float share =
        static_cast<float>(monster.health) / static_cast<float>(MonsterList::HealthOf(InPlay, monster));
    monster.healthBar->GetComponent<KitSprite>()->SetScale({100, 100 * Clamp01(share), 100});
}

void MonsterFigures::Show(const MonstersActed& acted) {
    bool walks = false;
    for (const auto& [monster, moved] : acted.deeds) {
        if (moved)
            Tweens::MoveTo(monster.body, PlaceOf(monster), HeroMover::StepSeconds).Id(moveId);
        else
            ShowState(monster);
        walks |= moved;
    }
    if (walks) AudioKit::Play("monster-step");
}

void MonsterFigures::Lower() {
    for (const MonsterEntry& monster : InPlay.monsters) {
        const Vector3 place = monster.body->transform.Position();
        monster.body->transform.SetPosition({place.x, place.y, PlaceOf(monster).z});
    }
}

void MonsterFigures::Settle() {
    Tweens::Kill(moveId);
    for (const MonsterEntry& monster : InPlay.monsters) {
        if (monster.body) monster.body->transform.SetPosition(PlaceOf(monster));
    }
}
