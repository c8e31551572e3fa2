// The name of a board and what it is about, at its start. It stays as long as it takes to read it.
#pragma once

#include "engine/drawing/label.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/game_object.h"

class BoardCaption : public Component {
public:
    // Set by scenes. The note hangs from its place; the ground grows with it.
    Ref<KitTextLabel> title, note;
    Ref<StretchedSprite> ground;

    void OnEnable() override;

    void Show();
    void Hide() { gameObject->SetActive(false); }

private:
    Coroutine FadeLater();
};
