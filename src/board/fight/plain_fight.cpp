#include "board/fight/plain_fight.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/board_view_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "hud/panel/status_panel.h"
#include "rules/turn/turn_events.h"
#include "ui/input_locks.h"

// True in the first fight of each try, until the player has won his first level.
static bool IsFirstFight() {
    return Progress.levelsReached[Courses::Puzzles] <= 1 && InPlay.hero.level == 1 &&
           InPlay.hero.experience == 0;
}

void PlainFight::Open(const FightBegun& begun) {
    board.fight.Open(begun);
    if (IsFirstFight())
        StatusPanel::Instance->TellNews("hud/first-fight-notice", "", [] { return InPlay.fight.on; });
}

void PlainFight::Show(const PlainTurn& turn) {
    ShowBlows(turn);
    if (InPlay.hero.health <= 0) return;
    ViewState.pointedAt = InPlay.foe.cell;
    StatusPanel::Instance->inspector.Inspect();
    if (!InPlay.fight.on) IgnorePresses();
}

// Call it after a victory. A player who strikes quickly presses once too often, which must not become a step.
void PlainFight::IgnorePresses() {
    constexpr float seconds = 0.4f;
    InputLocks::TapLocked.Hold(LockHolder::Fight);
    board.After(seconds, [] { InputLocks::TapLocked.Release(LockHolder::Fight); });
}

void PlainFight::ShowBlows(const PlainTurn& turn) {
    board.ailments.ShowInFight(turn.ailments);
    if (turn.strike) return board.skills.Show(*turn.strike);
    if (InPlay.hero.health <= 0 && !turn.monsterStrikes) return;

    AudioKit::Play("hero-attack-" + ToText(InPlay.hero.heroClass));
    if (turn.monsterStrikes)
        ShowMonsterBlow(turn);
    else
        board.fight.ShowMonsterMoved();
    if (!turn.dealt) return;
    if (turn.drained > 0) StatusPanel::Instance->popups.ShowMonsterHeal(turn.drained);
    board.fight.ShowDamage(*turn.dealt, turn.victory);
}

void PlainFight::ShowMonsterBlow(const PlainTurn& turn) {
    if (turn.drained > 0 && turn.dealt) board.numbers.ShowMonsterGain(turn.drained);
    board.fight.ShowHeroHit(turn.taken);
    board.fight.ShowEffects(turn.effects);
}
