#include "board/hero/ailments.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/turn/turn_events.h"
#include "ui/scene_parts.h"

MODULE(Ailments)
    .field("burnStatusPanel", &Ailments::burnStatusPanel)
    .field("burnFightPanel", &Ailments::burnFightPanel)
    .field("burnStatusLabel", &Ailments::burnStatusLabel)
    .field("burnFightLabel", &Ailments::burnFightLabel)
    .field("lastingIcons", &Ailments::lastingIcons);

void Ailments::Show(const AilmentTurn& turn) {
    if (!turn.fireOut && !turn.quenched) return;
    AudioKit::Play(turn.fireOut ? "fizzle" : "splash");
    ShowFire();
}

void Ailments::ShowInFight(const AilmentTurn& turn) {
    Show(turn);
    if (turn.loss == 0) return;
    board.numbers.ShowHeroChange(-turn.loss);
    board.mover.Shake();
    StatusPanel::Instance->popups.ShowHeroDamage(turn.loss);
}

void Ailments::Show(const Arrived& arrived) {
    ShowLoss(arrived.losses.poison, "hero/poison-icon");
    ShowLoss(arrived.losses.burn, nullptr);
    if (arrived.regained == 0) return;
    board.numbers.ShowHeroChange(arrived.regained);
    AudioKit::Play("heal");
}

void Ailments::ShowLoss(int loss, const char* icon) {
    if (loss == 0) return;
    board.mover.Shake();
    board.numbers.ShowHeroChange(-loss, icon);
    PlayHeroVoice("hero-hurt");
}

void Ailments::ShowCaughtFire() {
    AudioKit::Play("burn");
    ShowFire();
}

void Ailments::ShowFirstHit(int loss) {
    ShowLoss(loss, nullptr);
    StatusPanel::Instance->popups.ShowHeroDamage(loss);
}

void Ailments::ShowFire() {
    const bool burns = InPlay.hero.burnTurns > 0;
    ::Show(burnEffect, burns);
    ::Show(burnStatusPanel, burns);
    ::Show(burnFightPanel, burns && InPlay.fight.on);
    if (!burns) return;
    for (const Ref<KitTextLabel>& label : {burnStatusLabel, burnFightLabel}) {
        Write(label, ToText(BurnLoss(InPlay, false)));
    }
}

void Ailments::ShowLasting() {
    for (int i = 0; i < lastingIcons.Count(); ++i) ::Show(lastingIcons[i], InPlay.hero.halved[i]);
}
