// Shows how the hero is: his figure with what he wears, and its tint and his portrait by ailments and fights.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/ref.h"

class Board;
class KitSprite;

class HeroLook {
public:
    explicit HeroLook(Board& board) : board(board) {}

    Ref<KitSprite> portrait;  // set by scenes
    Ref<KitSprite> fightMark; // a disc below his figure, red in a fight
    Color restingMark;        // its colour outside a fight: that of his dice

    void RefreshFigure();
    void RefreshPortrait();
    void RefreshTint(); // and the portrait
    void RefreshMark();

private:
    Board& board;
};
