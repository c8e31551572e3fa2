// Shows the name of a board and its note at the start, for as long as it takes to read them.
#pragma once

#include "engine/drawing/label.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/game_object.h"

class BoardCaption : public Component {
public:
    // Set by scenes. The ground grows with the note.
    Ref<KitTextLabel> title, note;
    Ref<StretchedSprite> ground;

    void OnEnable() override;
    void Update() override;

    void Show();
    void Hide() { gameObject->SetActive(false); }

private:
    float left = 0; // seconds until it has been read; they pass only while it can be seen
};
