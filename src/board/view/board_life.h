// Keeps the board moving while the player thinks: figures breathe and blink, sleeping monsters have their
// eyes closed, flags, waves and flames move. Moves only what is in view, never all at the same time, and
// nothing if effects are switched off.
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
    void AddGroundMotion(const List<GridPoint>& ground, const char* prefab);

    Board& board;
    RandomSource random{11}; // its own, so that it doesn't change the random numbers of the game
    float nextLook = 0, openEyesAt = 0;
    List<Ref<Animation>> breathing;
    List<Ref<GameObject>> openEyes; // lids of the figures that could blink now
    Ref<GameObject> blinking;
};
