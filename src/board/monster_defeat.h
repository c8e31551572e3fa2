// A monster falls: reward, healing, its cell, perhaps the end of the board.
#pragma once

class BoardController;

class MonsterDefeat {
public:
    explicit MonsterDefeat(BoardController& board) : board(board) {}

    int healAmount = 0;

    void Defeat();
    void ShowHeal();
    void ShowEffect(int effect); // of AssetCatalog.EffectPrefabs, where the monster stands

private:
    BoardController& board;
};
