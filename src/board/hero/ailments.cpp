#include "board/hero/ailments.h"

#include "audio/audio_kit.h"
#include "audio/hero_voice.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/ailments.h"
#include "ui/scene_parts.h"

MODULE(Ailments)
    .field("burnStatusPanel", &Ailments::burnStatusPanel)
    .field("burnFightPanel", &Ailments::burnFightPanel)
    .field("burnStatusLabel", &Ailments::burnStatusLabel)
    .field("burnFightLabel", &Ailments::burnFightLabel)
    .field("lastingIcons", &Ailments::lastingIcons);

void Ailments::Add(const AilmentTurn& turn) {
    board.stats.pendingDamage += turn.loss;
    Show(turn);
}

void Ailments::TickPoison(int steps) {
    Add(::TickPoison(InPlay, steps));
}

void Ailments::TickAtCell(GridPoint cell, int steps) {
    Add(::TickAtCell(InPlay, cell, steps));
}

void Ailments::Show(const AilmentTurn& turn) {
    if (turn.poisonOver) {
        StatusPanel::Instance->hero.Refresh();
        ShowPoisoned();
    }
    if (turn.fireOut || turn.quenched) {
        AudioKit::Play(turn.fireOut ? "fizzle" : "splash");
        ShowFire();
    }
}

void Ailments::ShowPoisoned() {
    StatusPanel::Instance->ailments.Refresh();
    board.look.RefreshTint();
}

void Ailments::CatchFire() {
    ::CatchFire(InPlay);
    ShowCaughtFire();
}

void Ailments::ShowCaughtFire() {
    AudioKit::Play("burn");
    ShowFire();
}

void Ailments::ShowFirstHit(int loss) {
    if (loss == 0) return;
    board.mover.Shake();
    PlayHeroVoice("hero-hurt");
    board.numbers.ShowHeroChange(-loss);
    board.stats.pendingDamage += loss;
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

void Ailments::ShowRegained(int health) {
    StatusPanel::Instance->hero.Refresh();
    board.numbers.ShowHeroChange(health);
    AudioKit::Play("heal");
}

void Ailments::ShowLasting() {
    for (int i = 0; i < lastingIcons.Count(); ++i) ::Show(lastingIcons[i], InPlay.hero.halved[i]);
}
