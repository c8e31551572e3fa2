// Moves the hero from cell to cell and, when a move ends, carries out what the rules left for that moment.
#pragma once

#include "engine/containers.h"
#include "engine/maths.h"
#include "engine/ref.h"

#include <string>

class BoardController;
class GameObject;

class HeroMover {
public:
    explicit HeroMover(BoardController& board) : board(board) {}

    Ref<GameObject> heroBase;   // what moves from cell to cell
    Ref<GameObject> heroFigure; // rides on it: hops, shivers, carries the numbers

    bool longPath = false; // the way has more than two cells: steps add up until Walk starts

    // Left for the end of the move; -1, empty and false for nothing.
    int pendingPoisonLoss = -1, pendingBurnLoss = -1; // taken from his health then
    int pendingLossPopup = -1;                        // already taken, shown then
    bool hurtShakePending = false;
    std::string pendingSound;
    int pendingEffect = -1;   // of AssetCatalog.EffectPrefabs
    int pendingTeleport = -1; // of board.objects.portals
    // He walks towards a monster and opens the fight with it when he is there.
    bool walkingToFight = false;
    int lastTargetColumn = -1, lastTargetRow = -1;

    void Clear();

    // One cell, with all that leaving and entering means for the two cells. On a long path it only adds the
    // cell; Walk then goes them all.
    void StepTo(int column, int row);
    // All cells of the requested way from this place in it to that, the first step being 1. Walks at once.
    void StepAlongPath(int first, int last);
    void Walk();
    void PlaceAt(int column, int row); // at once, with the end of the move
    void FinishMove();
    bool IsWalking() const { return walking; }

    void BreakInto(int column, int row); // a wall: he pays with health, unless the skill is armed
    void Teleport(int portal);
    void EndTeleport();

    void ShowEffect(int effect); // travels with him
    void Shake(const Ref<GameObject>& object);
    void ShakeMonster(const Ref<GameObject>& object);
    void PlayHurtSound();

private:
    void LeaveCell();
    void EnterCell(int column, int row);
    void MoveTo(Vector3 place);
    void TakeLoss(int& loss, int icon);
    int PayForBreak();
    void ClearWall(int column, int row);
    void FinishBreak();
    void ShowBump();

    BoardController& board;
    List<Vector3> walkPoints;
    bool walking = false;
    bool breakPending = false; // he is on his way onto the wall
    int breakColumn = 0, breakRow = 0;
};
