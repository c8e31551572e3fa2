// The four brushes for the ground, with the effect of the chosen one on the hero.
#pragma once

#include "editor/editor_ground.h"
#include "engine/base/containers.h"

class BoardEditorScene;
class GameObject;
class KitSprite;

class TerrainPalette {
public:
    explicit TerrainPalette(BoardEditorScene& editor) : editor(editor) {}

    // Set by scenes.
    Array<Ref<GameObject>, 4> buttons; // by Ground
    Ref<GameObject> previewAnchor;

    void Refresh();               // after a change of the brush, the tool or the look of the board
    void ChooseBrush(int number); // from 1
    void Reset() { brush = Ground::Wall; }
    Ground Brush() const { return brush; }

private:
    BoardEditorScene& editor;
    Ground brush = Ground::Wall;
    Array<Ref<GameObject>, 4> pictures;
    Ref<GameObject> preview;
};
