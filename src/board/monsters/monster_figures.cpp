#include "board/monsters/monster_figures.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/sprite_animator.h"
#include "engine/motion/tween.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "rules/cells/hidden_things.h"
#include "rules/fight/foe_strength.h"
#include "rules/turn/turn_events.h"
#include "ui/gauge.h"
#include "ui/scene_parts.h"

namespace {

constexpr const char* moveId = "monster-move";

} // namespace

Vector3 MonsterFigures::PlaceOf(const Monster& monster) const {
    if (Of(monster).held > 0) return PlaceOfCell(monster.cell, CellCovers::Above);
    // A face in a wall is drawn in front of the lower half of that wall.
    const float before = monster.kind == MonsterKinds::WallFace ? 0.101f : 0;
    return PlaceOfCell(monster.cell, CellDepth(monster.cell) - before);
}

void MonsterFigures::Add(const Monster& monster, const Ref<GameObject>& body) {
    Figure& figure = figures[monster.number];
    figure.body = body;
    if (InPlay.Rules().monstersMove) {
        figure.alertMark = Instantiate(Resources::Load<Prefab>("hero/alert-mark"));
        figure.alertMark->transform.SetParent(body);
        figure.alertMark->transform.SetLocalPosition({16, 16, -2});
        figure.healthBar = FightFigures::AddHealthBar(body);
    }
    if (IsInDisguise(InPlay, monster)) {
        body->SetActive(false);
        if (monster.kind == MonsterKinds::Hoard)
            figure.disguise =
                Instantiate(Resources::Load<Prefab>("items/coin-pile"), body->transform.Position());
    }
    Refresh(monster);
}

void MonsterFigures::Refresh(const Monster& monster) {
    if (InPlay.Rules().monstersMove) {
        ShowState(monster);
        ShowTier(monster);
        ShowHealth(monster);
    }
    if (!IsInDisguise(InPlay, monster)) ShowFace(monster);
}

void MonsterFigures::ShowFace(const Monster& monster) {
    const Figure& figure = Of(monster);
    figure.body->SetActive(true);
    Destroy(figure.disguise);
}

void MonsterFigures::Unmask(const Monster& monster) {
    if (!Of(monster).body->IsActive()) PlayHeroVoice("hero-startled");
    ShowFace(monster);
}

void MonsterFigures::Engage(const Monster& monster) {
    Unmask(monster);
    ::Show(Of(monster).alertMark, false);
}

void MonsterFigures::ShowTier(const Monster& monster) {
    const List<Ref<KitSprite>> sprites = Of(monster).body->GetComponentsInChildren<KitSprite>(true);
    if (sprites.Count() <= StrengthMark) return;
    sprites[0]->SetColor(Color::White); // a fight colours it
    sprites[StrengthMark]->SetColor(TierColours[monster.tier]);
}

void MonsterFigures::ShowState(const Monster& monster) {
    constexpr const char* clips[] = {"idle", "alert", "watch", "chase"};
    const Ref<GameObject>& mark = Of(monster).alertMark;
    mark->SetActive(true);
    mark->GetComponent<KitSpriteAnimator>()->PlayClip(clips[monster.state]);
}

void MonsterFigures::ShowHealth(const Monster& monster) {
    const Ref<GameObject>& bar = Of(monster).healthBar;
    bar->SetActive(monster.health != -1);
    ShowUprightBar(bar, static_cast<float>(monster.health),
                   static_cast<float>(StrengthOf(InPlay, monster).health));
}

void MonsterFigures::Show(const MonstersActed& acted) {
    bool walks = false;
    for (const auto& [monster, moved] : acted.deeds) {
        if (moved)
            Tweens::MoveTo(Of(monster).body, PlaceOf(monster), HeroMover::StepSeconds).Id(moveId);
        else
            ShowState(monster);
        walks |= moved;
    }
    if (walks) AudioKit::Play("monster-step");
}

void MonsterFigures::Hold(const Monster& monster) {
    ++figures[monster.number].held;
    ShowDepth(monster);
}

void MonsterFigures::LetGo(const List<int>& numbers) {
    for (const Monster& monster : InPlay.monsters) {
        if (!numbers.Contains(monster.number)) continue;
        --figures[monster.number].held;
        ShowDepth(monster);
    }
}

void MonsterFigures::ShowDepth(const Monster& monster) {
    Transform& body = Of(monster).body->transform;
    body.SetPosition({body.Position().x, body.Position().y, PlaceOf(monster).z});
}

void MonsterFigures::Settle() {
    Tweens::Kill(moveId);
    for (const Monster& monster : InPlay.monsters) {
        Of(monster).body->transform.SetPosition(PlaceOf(monster));
    }
}
