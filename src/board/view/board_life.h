// What moves on the board while the player thinks: figures breathe and blink, sleepers have their eyes
// closed, flags flutter, waves drift and flames flicker. Only what is in view does, never in step, and
// nothing without effects.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/base/random.h"
#include "engine/objects/ref.h"

class Animation;
class Board;
class GameObject;
struct Monster;

class BoardLife {
public:
    explicit BoardLife(Board& board) : board(board) {}

    void Update();

private:
    void LookAround();
    void AddIdleMotion(const Monster& monster);
    void Breathe(const Ref<GameObject>& body);
    void Blink();
    void Stir(const List<GridPoint>& ground, const char* prefab);

    Board& board;
    RandomSource random{11}; // of its own: it has no part in the game
    float nextLook = 0, openEyesAt = 0;
    List<Ref<Animation>> breathing;
    List<Ref<GameObject>> openEyes; // the lids of those who could blink
    Ref<GameObject> blinking;
};
