#include "hud/panel/defeat_sequence.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

namespace {

constexpr float pieceSeconds = 0.8f;

// Says what would have helped most. `before` is the hero's health before the last loss.
std::string AdviceNow(float before) {
    const int level = InPlay.foe.level;
    const bool wasWell = before >= InPlay.hero.healthMax;
    const bool tooMuch = before - InPlay.hero.health >= InPlay.hero.healthMax; // deadly even at full health
    if (InPlay.fight.on && InPlay.foe.health <= 0)
        return "You both fell. So close! To win, you must still be standing.";
    if (InPlay.hero.healPotions > 0 && !wasWell && !tooMuch)
        return InPlay.fight.on ? "You still had a potion. Drink before a fight: during one it gives a fifth."
                               : "You still had a potion. Drink in time!";
    if (InPlay.fight.on && level > InPlay.hero.level)
        return "It was level " + ToText(level) + ", and you were only level " + ToText(InPlay.hero.level) +
               ". Beat some weaker ones first!";
    if (InPlay.fight.on && wasWell) return "A single blow! Shields make the next one lighter.";
    return "Every cell that you uncover heals you. Do that while you are weak.";
}

} // namespace

void DefeatSequence::CheckHeroFall() {
    if (InPlay.hero.health > 0) before = InPlay.hero.health;
    if (InPlay.hero.health > 0 || started) return;
    started = true;
    Panels::Open({.owner = panel.gameObject, .stays = true});
    panel.hero.RefreshHealth();
    panel.HideNotice();
    if (advice.empty()) advice = AdviceNow(before);
    panel.hooks->EndFight();
    PlayHeroVoice("hero-fall");
    panel.hooks->TakeHeroAway();
    panel.StartCoroutine(Run());
}

Coroutine DefeatSequence::Run() {
    const Ref<GameObject> anchor = panel.overlayAnchor;
    // Behind the fight's panel, so that the player can still read what the last blows did.
    panel.Place(Resources::Load<Prefab>("panels/defeat-backdrop"), anchor, {0, 0, 200});
    co_await Seconds(1);

    // The title has three pieces, each placed on the one before.
    Ref<GameObject> title, last = anchor;
    for (int piece = 1; piece <= 3; ++piece) {
        last = panel.Place(Resources::Load<Prefab>("popups/defeat-title-" + ToText(piece)), last, {0, 0, -2});
        if (!title) title = last;
        AudioKit::Play("thud");
        if (piece == 3) AudioKit::Play("gong");
        co_await Seconds(piece == 3 ? 1 : pieceSeconds);
    }
    AudioKit::StopMusic();
    AudioKit::PlayMusic("music-defeat");
    title->transform.SetLocalPosition({0, 158, -2});
    // The advice is shown with the result of a run, too.
    const bool runIsOver = panel.hooks->ShowRunResult();
    if (!runIsOver) panel.ShowDefeatMenu();
    const Ref<GameObject> words =
        panel.Place(Resources::Load<Prefab>("popups/advice"), anchor, {0, runIsOver ? -112.0f : 112.0f, -20});
    Write(words->transform.FindChild("Advice")->GetComponent<KitTextLabel>(), advice);
}
