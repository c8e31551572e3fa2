#include "board/fight/monster_defeat.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/label.h"
#include "engine/motion/tween.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"

void MonsterDefeat::Show(const Victory& victory) {
    StatusPanel& panel = *StatusPanel::Instance;
    panel.inspector.Clear();
    AudioKit::Play("monster-cry-" + ToText(InPlay.foe.kind));
    const Ref<GameObject>& monster = board.fight.monsterObject;
    board.fight.ShowFall(monster, [=, this, place = monster->transform.Position()] {
        AudioKit::Play("monster-fall");
        Instantiate(Resources::Load<Prefab>("effects/fall-effect"), {place.x, place.y, -4});
        ShowGains(place);
        if (victory.levelUp) ShowLevelUp();
    });
    board.fight.ShowEnd();
    board.EndFight();
    board.pointer.Forget(); // one tap too many must not become a step
    if (victory.healed > 0) ShowHeal(victory.healed);
    if (victory.leavesSomething) {
        AudioKit::Play("rustle");
        board.objects.PlaceItem(InPlay.foe.cell);
    }
    if (victory.exit) board.ShowExit(*victory.exit);
    if (victory.endsBoard && board.rules.ending == BoardEnd::EndPanel) board.Win();
}

// Each gain flies to its counter.
void MonsterDefeat::ShowGains(Vector3 place) {
    const HeroStatus& hero = StatusPanel::Instance->hero;
    const struct {
        const char* prefab;
        Ref<KitTextLabel> counter;
    } gains[] = {{"effects/gain-coins", hero.coinsLabel},
                 {"effects/gain-skill-points", hero.skillPointsLabel},
                 {"effects/gain-experience", hero.experienceLabel}};
    constexpr int panels = 16; // the layer
    Vector3 from = Camera::ForLayer(panels)->ScreenToWorld(Camera::ForLayer(0)->WorldToScreen(place));
    from.z = -20;
    float seconds = 0.5f;
    for (const auto& [prefab, counter] : gains) {
        if (!counter) continue;
        const Ref<GameObject> gain = Instantiate(Resources::Load<Prefab>(prefab), from);
        Vector3 goal = counter->gameObject->transform.Position();
        goal.z = from.z;
        Tweens::MoveTo(gain, goal, seconds).Ease(Easing::InOut).Apart().OnComplete([gain] { Destroy(gain); });
        seconds += 0.12f;
    }
}

void MonsterDefeat::ShowLevelUp() {
    AudioKit::Play("level-up");
    board.mover.ShowEffect("effects/level-up-effect");
    board.ShowPopupOverHero("popups/level-up");
    StatusPanel::Instance->hero.RefreshLevel();
}

// Waits a second, so that the numbers of the last blows can be read first.
void MonsterDefeat::ShowHeal(int healed) {
    board.After(1, [this, healed] {
        AudioKit::Play("heal");
        board.numbers.ShowVictoryHeal(healed);
        StatusPanel::Instance->popups.ShowHeroHeal(healed);
    });
}
