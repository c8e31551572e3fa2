#include "board/fight/plain_fight.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/text.h"
#include "hud/panel/status_panel.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/deeds.h"

// Until he has won his first level he is told at each start.
static bool IsFirstFight() {
    return Progress.levelsReached[0] <= 1 && InPlay.hero.level == 1 && InPlay.hero.experience == 0;
}

void PlainFight::ResolveFight(GridPoint cell) {
    board.pointer.HideCursor();
    if (!InPlay.fight.on && board.mover.longPath && !board.fight.InReach(cell)) return WalkTo(cell);
    board.path.RemoveMarkers();
    if (!InPlay.fight.on) {
        if (!board.fight.Open(cell)) return;
        if (IsFirstFight()) StatusPanel::Instance->ShowNotice("hud/first-fight-notice");
    }

    const PlainTurn turn = FightPlainly(InPlay);
    Show(turn);
    if (turn.strike && InPlay.fight.on) return ResolveFight(InPlay.foe.cell);
    if (InPlay.hero.health <= 0) return;
    BoardLook.pointedAt = InPlay.foe.cell;
    StatusPanel::Instance->inspector.Inspect();
}

// Up to the cell from which the two can reach each other. The steps cost him what his ailments take; each
// exchange of blows counts its own.
void PlainFight::WalkTo(GridPoint cell) {
    const int steps = BoardLook.stopSteps;
    board.ailments.Add(SufferOnWay(InPlay, board.path.cells, steps));
    board.stats.ShowPendingDamage();
    board.mover.afterMove = [=, this] {
        BoardLook.pointedAt = cell;
        board.path.Request();
        board.fight.origin = InPlay.hero.cell;
        ResolveFight(cell);
    };
    board.mover.FollowPath(steps);
}

void PlainFight::Show(const PlainTurn& turn) {
    board.ailments.Show(turn.ailments);
    ShowAilments(turn.ailments.loss);
    if (turn.strike) return board.strike.Show(*turn.strike);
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

void PlainFight::ShowAilments(int loss) {
    if (loss == 0) return;
    board.numbers.ShowHeroChange(-loss);
    board.mover.Shake();
    StatusPanel::Instance->hero.Refresh();
    StatusPanel::Instance->popups.ShowHeroDamage(loss);
}

void PlainFight::ShowMonsterBlow(const PlainTurn& turn) {
    if (turn.drained > 0) board.numbers.ShowMonsterGain(turn.drained);
    board.fight.ShowHeroHit(turn.taken);
    board.fight.ShowEffects(turn.effects);
}
