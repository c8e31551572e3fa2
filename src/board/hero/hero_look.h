// How the hero looks: his figure by what he wears, its tint and his portrait by how he fares.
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
    Color restingMark;        // and else this colour, that of his dice

    void RefreshFigure();
    void RefreshPortrait();
    void RefreshTint(); // and the portrait
    void RefreshMark();

private:
    Board& board;
};
