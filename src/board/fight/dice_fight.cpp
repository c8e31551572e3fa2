#include "board/fight/dice_fight.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "data/state/player_settings.h"
#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/program/app.h"
#include "hud/panel/status_panel.h"
#include "rules/fight/fight.h"
#include "rules/turn/turn.h"
#include "ui/input_locks.h"

namespace {

// The dice are thrown while the cups still shake.
constexpr float shakeSeconds = 0.5f, flightSeconds = 1.5f, placeSeconds = 0.2f, lookSeconds = 2,
                fallSeconds = 3.6f; // until the menu opens

} // namespace

void DiceFight::Start() {
    state = State::Closed;
    dice.PutAway();
    view.Close();
}

void DiceFight::Open(const FightBegun& begun) {
    if (begun.monsterBegan) AudioKit::Play("monster-step");
    board.fight.Open(begun);
    view.Open(begun);
    state = State::Ready;
}

void DiceFight::Resume(const FightBegun& begun) {
    Open(begun);
    view.ShowResumed();
    if (!InPlay.fight.landed) return;
    dice.TakeOut(InPlay.fight.way.empty());
    board.StartCoroutine(ShowLanded(lookSeconds));
}

void DiceFight::Throw(bool monsterThrows) {
    if (App::IsEnding()) { // nobody would see the blows
        InPlay.fight.landed = DrawSides(InPlay);
        return;
    }
    view.CentreOnFighters(); // the player may have looked elsewhere
    dice.TakeOut(monsterThrows);
    if (Settings.throwsDice) {
        board.StartCoroutine(LetDiceFly());
        return;
    }
    const ThrownSides sides = DrawSides(InPlay);
    dice.ShowDrawn(sides);
    board.show.Begin(::Throw(InPlay, sides));
}

Coroutine DiceFight::LetDiceFly() {
    board.turnReady = false;
    dice.Shake();
    co_await Seconds(shakeSeconds);
    dice.Throw();
    co_await Seconds(flightSeconds);
    InPlay.fight.landed = dice.Read();
    board.StartCoroutine(ShowLanded(placeSeconds));
}

Coroutine DiceFight::ShowLanded(float seconds) {
    board.turnReady = false;
    const ThrownSides sides = *InPlay.fight.landed;
    dice.Show(sides);
    co_await Seconds(seconds); // the dice can't be read while they move
    board.turnReady = true;
    board.show.Begin(::Throw(InPlay, sides));
}

void DiceFight::LandDice() {
    if (!board.turnReady && !InPlay.fight.landed) InPlay.fight.landed = dice.Read();
}

void DiceFight::Show(const BeforeThrow& turn) {
    view.Show(turn);
    board.ailments.ShowInFight(turn.ailments);
    if (turn.regenerated > 0) board.numbers.ShowHeroChange(turn.regenerated);
    if (turn.openingStrike.changesPlaces) {
        board.mover.PlaceAt(InPlay.hero.cell);
        board.fight.ShowMonsterMoved();
        view.CentreOnFighters();
    }
    if (turn.victory || InPlay.hero.health <= 0) dice.PutAway(); // nobody throws any more
    const int damage = turn.venom + turn.openingStrike.damage;
    if (damage == 0) return;
    if (turn.openingStrike.damage > 0) AudioKit::Play("action-hit");
    board.fight.ShowDamage(damage, turn.victory);
}

void DiceFight::Show(const SkillBlow& blow) {
    view.Show(blow);
    if (blow.victory) dice.PutAway();
    board.skills.Show(blow);
}

void DiceFight::Show(const ActionBlow& blow) {
    view.Show(blow);
    dice.PutAway();
    AudioKit::Play("action-hit");
    board.fight.ShowDamage(blow.damage, blow.victory);
}

void DiceFight::Show(const DiceTurn& turn) {
    view.Show(turn);
    PlayFaces(turn);
    if (turn.monsterStrikes)
        board.fight.ShowEffects(turn.firstBlow);
    else
        board.fight.ShowMonsterMoved();
    if (turn.heroIsHit) board.fight.ShowHeroHit(turn.taken.damage);
    if (turn.heroHealed > 0) board.numbers.ShowHeroChange(turn.heroHealed);
    if (const int gain = turn.drained + turn.monsterHealed; gain > 0) board.numbers.ShowMonsterGain(gain);
    board.fight.ShowDamage(turn.dealt.damage, turn.victory);
}

void DiceFight::PlayFaces(const DiceTurn& turn) {
    const DieFace &hero = turn.faces.heroFirst, &monster = turn.faces.monsterFirst;
    if (hero.blow <= -80) AudioKit::Play("miss");
    if (hero.answer < 0) AudioKit::Play("shield");
    if (hero.blow > -40) AudioKit::Play("hero-attack-" + ToText(InPlay.hero.heroClass));
    if (monster.answer < 0) AudioKit::Play("shield");
    if (monster.blow >= 50 || (monster.answer < 0 && monster.blow > 0)) AudioKit::Play("monster-attack");

    PanelPopups& popups = StatusPanel::Instance->popups;
    if (turn.effects.coins > 0) {
        AudioKit::Play("coins");
        popups.ShowGain("hud/coin-popup", "+" + ToText(turn.effects.coins));
    }
    if (turn.effects.skillPoints > 0) {
        AudioKit::Play("blessing");
        popups.ShowGain("hud/skill-point-popup", "+" + ToText(turn.effects.skillPoints));
    }
    if (turn.energy > 0) {
        AudioKit::Play("energy-gain");
        popups.ShowEnergyGain(turn.energy);
    }
    if (turn.heroHealed > 0) AudioKit::Play("heal");
    if (turn.effects.action != 0) AudioKit::Play("action-ready");
    if (turn.firstBlow.warded) AudioKit::Play("action-hit");
}

void DiceFight::WaitForClose() {
    const bool fallen = InPlay.hero.health <= 0; // also by a flask after the victory
    if (state == State::Closed || (state == State::Over && !fallen)) return;
    state = State::Over;
    overSince = Time::Now();
    InputLocks::PathLocked.Hold(LockHolder::Fight);
    view.ShowEnd();
    if (Settings.waitsForTap && !fallen) return;
    board.After(fallen ? fallSeconds : lookSeconds, [this, since = overSince] {
        if (since == overSince) Close();
    });
}

bool DiceFight::TakesPress() {
    if (state != State::Over) return false;
    if (Settings.waitsForTap) {
        AudioKit::Play("click");
        Close();
    }
    return true;
}

void DiceFight::Close() {
    if (state != State::Over) return;
    state = State::Closed;
    if (InPlay.fight.on) { // the hero is defeated
        EndFight(InPlay);
        board.fight.ShowEnd();
    }
    InputLocks::PathLocked.Release(LockHolder::Fight);
    view.Close();
    dice.PutAway();
    board.AfterFight();
}

void DiceFight::Leave() {
    board.fight.ShowEnd();
    state = State::Over;
    Close();
}
