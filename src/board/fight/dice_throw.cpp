#include "board/fight/dice_throw.h"

#include "audio/audio_kit.h"
#include "data/state/in_play.h"
#include "data/state/player_settings.h"
#include "engine/base/random.h"
#include "engine/drawing/renderer.h"
#include "engine/motion/physics.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

MODULE(DiceThrow)
    .field("dice", &DiceThrow::dice)
    .field("places", &DiceThrow::places)
    .field("homes", &DiceThrow::homes)
    .field("cups", &DiceThrow::cups);

namespace {

constexpr float showSeconds = 0.2f, intoCupSeconds = 0.1f, cupSeconds = 0.6f, tipSeconds = 0.1f;
constexpr const char *spinId = "dice-spin", *moveId = "dice-move", *shakeId = "dice-shake";
constexpr Vector3 spin = {700, 500, 300}; // degrees a second
constexpr int heroDice = 2;

// Towards the other fighter: 1 for the hero's dice, -1 for the monster's.
float SideOf(int die) {
    return die < heroDice ? 1.0f : -1.0f;
}

void SetPictures(const DiceSet& set, const Ref<GameObject>& first, const Ref<GameObject>& second) {
    first->GetComponent<Renderer>()->SetTexture(Resources::Load<Texture2D>("dice/" + set.TextureA()));
    second->GetComponent<Renderer>()->SetTexture(Resources::Load<Texture2D>("dice/" + set.TextureB()));
}

// Downwards and to one side: 1 right, -1 left. Above are the gauges, which must stay visible.
void Shake(const Ref<GameObject>& object, float side, float seconds) {
    Tweens::PunchPosition(object, {50 * side, -20, 0}, seconds, 30, 0).Id(shakeId).Apart();
}

} // namespace

void DiceThrow::ShowPictures() {
    SetPictures(BoardTables::HeroDice[InPlay.hero.dice], dice[0], dice[1]);
    SetPictures(BoardTables::MonsterDice[InPlay.fight.monsterDice], dice[2], dice[3]);
}

void DiceThrow::PutAway() {
    for (const char* movement : {spinId, moveId, shakeId}) Tweens::Kill(movement);
    for (const Ref<GameObject>& cup : cups) cup->SetActive(false);
    for (int i = 0; i < dice.Count(); ++i) {
        dice[i]->GetComponent<RigidBody>()->kinematic = true;
        // The dice return at once: if their panel has closed, a movement would be seen over the board.
        if (i < heroDice)
            dice[i]->transform.SetPosition(homes[i]->transform.Position());
        else
            dice[i]->SetActive(false);
    }
    ShowResting();
}

void DiceThrow::ShowResting() {
    for (int i = 0; i < heroDice; ++i) dice[i]->SetActive(Settings.throwsDice);
}

void DiceThrow::TakeOut(bool monsterThrows) {
    AudioKit::Play("dice-throw");
    ShowPictures();
    for (int i = 0; i < dice.Count(); ++i) dice[i]->SetActive(i < heroDice || monsterThrows);
}

void DiceThrow::Shake() {
    for (int i = 0; i < cups.Count(); ++i) {
        cups[i]->SetActive(dice[heroDice * i]->IsActive());
        cups[i]->transform.SetRotation({});
        ::Shake(cups[i], SideOf(heroDice * i), cupSeconds);
    }
    for (int i = 0; i < dice.Count(); ++i) {
        const Vector3 cup = cups[i / heroDice]->transform.Position();
        const Vector3 place = cup + Vector3{i % heroDice == 0 ? -20.0f : 20.0f, 24, 0};
        if (i < heroDice) { // they are visible before the throw
            Tweens::MoveTo(dice[i], place, intoCupSeconds).Id(moveId).Apart();
        } else {
            dice[i]->transform.SetPosition(place);
            dice[i]->transform.SetRotation(Random::Rotation());
        }
        Tweens::TurnForever(dice[i], spin).Id(spinId);
        ::Shake(dice[i], SideOf(i), cupSeconds);
    }
}

void DiceThrow::Throw() {
    for (const char* movement : {spinId, moveId, shakeId}) Tweens::Kill(movement);
    for (int i = 0; i < cups.Count(); ++i) {
        const Ref<GameObject> cup = cups[i];
        Tweens::TurnTo(cup, {0, 0, -70 * SideOf(heroDice * i)}, tipSeconds).OnComplete([cup] {
            cup->SetActive(false);
        });
    }
    for (int i = 0; i < dice.Count(); ++i) {
        // The die flies to the other side of the tray, and down to its floor.
        const Vector3 way = {SideOf(i) * Random::RangeFloat(2, 9), -Random::RangeFloat(0.5f, 4.5f),
                             Random::RangeFloat(2, 5)};
        const Ref<RigidBody> body = dice[i]->GetComponent<RigidBody>();
        body->kinematic = false;
        body->AddImpulse(way.Normalised() * Random::RangeFloat(10500, 16500));
        const float turn = 500 * dice[i]->transform.LocalScale().Length();
        body->AddTorqueImpulse(Vector3{Random::Value(), Random::Value(), Random::Value()} * -turn);
    }
}

ThrownSides DiceThrow::Read() const {
    ThrownSides sides;
    for (int i = 0; i < dice.Count(); ++i) sides[i] = Physics::SideSeen(dice[i]->transform);
    return sides;
}

void DiceThrow::Show(const ThrownSides& sides) {
    for (int i = 0; i < dice.Count(); ++i) {
        dice[i]->GetComponent<RigidBody>()->kinematic = true;
        Tweens::TurnTo(dice[i], Physics::AnglesToShow(sides[i]), showSeconds);
        Tweens::MoveTo(dice[i], places[i]->transform.Position(), showSeconds).Id(moveId).Apart();
    }
}

void DiceThrow::ShowDrawn(const ThrownSides& sides) {
    for (int i = 0; i < dice.Count(); ++i) {
        dice[i]->transform.SetPosition(places[i]->transform.Position());
        dice[i]->transform.SetRotation(Random::Rotation()); // a die that keeps its side turns, too
    }
    Show(sides);
    for (const Ref<GameObject>& die : dice) ::Shake(die, 1, showSeconds);
}
