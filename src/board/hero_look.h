// How the hero looks: his figure by what he wears, tint and portrait by how he fares.
#pragma once

#include "engine/ref.h"

class BoardController;
class KitSprite;

class HeroLook {
public:
    explicit HeroLook(BoardController& board) : board(board) {}

    Ref<KitSprite> portrait;  // set by scenes
    Ref<KitSprite> fightMark; // on the figure; red in a fight

    void RefreshFigure();
    void RefreshPortrait();
    void RefreshTint(); // and the portrait
    void MarkFight(bool on);

private:
    BoardController& board;
};
