#include "hud/panel/defeat_sequence.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "hud/end_words.h"
#include "hud/panel/status_panel.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

void DefeatSequence::CheckHeroFall() {
    if (InPlay.hero.health > 0) before = InPlay.hero.health;
    if (InPlay.hero.health > 0 || started) return;
    started = true;
    Panels::Open({.owner = panel.gameObject, .stays = true});
    panel.hero.RefreshHealth();
    advice = AdviceAfter(InPlay, before);
    panel.hooks->EndFight();
    PlayHeroVoice("hero-fall");
    panel.hooks->TakeHeroAway();
    panel.StartCoroutine(Run());
}

Coroutine DefeatSequence::Run() {
    constexpr float pieceSeconds = 0.8f;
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
    if (panel.hooks->ShowRunResult()) co_return; // it has the advice on it
    panel.ShowDefeatMenu();
    const Ref<GameObject> words = panel.Place(Resources::Load<Prefab>("popups/advice"), anchor, {0, 112, -3});
    Write(words->transform.FindChild("Advice")->GetComponent<KitTextLabel>(), advice);
}
