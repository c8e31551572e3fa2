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
    .field("homes", &DiceThrow::homes);

namespace {

constexpr float showSeconds = 0.2f;
constexpr const char *spinId = "dice-spin", *moveId = "dice-move";
constexpr Vector3 spin = {700, 500, 300}; // degrees a second
constexpr int heroDice = 2;

void SetPictures(const DiceSet& set, const Ref<GameObject>& first, const Ref<GameObject>& second) {
    first->GetComponent<Renderer>()->SetTexture(Resources::Load<Texture2D>("dice/" + set.TextureA()));
    second->GetComponent<Renderer>()->SetTexture(Resources::Load<Texture2D>("dice/" + set.TextureB()));
}

} // namespace

void DiceThrow::ShowPictures() {
    SetPictures(BoardTables::HeroDice[InPlay.hero.dice], dice[0], dice[1]);
    SetPictures(BoardTables::MonsterDice[InPlay.fight.monsterDice], dice[2], dice[3]);
}

void DiceThrow::PutAway() {
    Tweens::Kill(spinId);
    Tweens::Kill(moveId);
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
    for (int i = 0; i < dice.Count(); ++i) {
        dice[i]->transform.SetPosition(places[i]->transform.Position());
        dice[i]->transform.SetRotation(Random::Rotation());
        Tweens::TurnForever(dice[i], spin).Id(spinId);
    }
}

void DiceThrow::Throw() {
    Tweens::Kill(spinId);
    for (int i = 0; i < dice.Count(); ++i) {
        // The die flies to the other side of the tray, and down to its floor.
        const float side = i < heroDice ? 1.0f : -1.0f;
        const Vector3 way = {side * Random::RangeFloat(2, 9), -Random::RangeFloat(0.5f, 4.5f),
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
