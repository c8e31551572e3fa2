// The view of the board: it follows the hero, scrolls and zooms, by keys, mouse and gestures.
#pragma once

#include "engine/gestures.h"
#include "engine/maths.h"
#include "engine/ref.h"

class BoardController;
class Camera;
class GameObject;

class BoardView {
public:
    static constexpr float MoveSeconds = 0.1f;

    explicit BoardView(BoardController& board) : board(board) {}

    // Set by scenes.
    Ref<Camera> camera;
    Ref<GameObject> viewHolder; // carries the camera
    Ref<GameObject> background; // the plane under the board
    // How near the hero may come to the edge of the picture before it follows, in pixels of the screen.
    int margin = 0, marginRight = 0;

    float scale = 1; // world units for a pixel: 1, 1.333 or 2

    void Start();
    void CentreOnCell(int column, int row);
    void CentreOnPoint(Vector3 point);
    void CentreOnHero();
    void FollowHero(); // scrolls by a cell when he is near the edge
    void Pan(int columns, int rows);
    void Zoom(int step); // 1 farther away, -1 nearer
    void MoveNextFrame();

    void HandleViewKeys();
    void SubscribeGestures();
    void UnsubscribeGestures();

private:
    void MoveTo(float x, float y);
    void ApplyZoom();
    void TileBackground(float tile);
    bool CanPan(int columns, int rows) const;

    BoardController& board;
    int visibleWidth = 0; // of a picture 384 units high
    bool swipeActive = false;
    bool heldPanel = false; // GameState.PanelOpen is set by two fingers on the screen
};
