// Numbers that rise over the hero and over the monster he fights.
#pragma once

#include "engine/ref.h"

#include <string>

class BoardController;
class GameObject;

struct PopupStyle {
    int slot;           // of AssetCatalog.PopupPrefabs
    const char* digits; // how the pictures of its digits begin
    float offsetY = 16;
    std::string name;
    int icon = -1; // of LevelData.HeroPrefabs, on the target
    const char* iconName = "";
};

class NumberPopup {
public:
    explicit NumberPopup(BoardController& board) : board(board) {}

    void ShowHeroChange(int value, int icon = -1); // signed; icon: 0 break, monster kind + 1, 12 poison
    void ShowHeroChangeLow(int value, int icon = -1);
    enum class Restored { Health, Energy };
    void ShowHeroRestore(int value, Restored what);
    void ShowVictoryHeal(int value); // one at a time
    void ShowMonsterDamage(int value);
    void ShowMonsterGain(int value);

    // All of these; a missing target shows nothing. Values above 999 show as 999.
    static void Show(const Ref<GameObject>& target, int value, const PopupStyle& style);

private:
    std::string NextHeroName();
    BoardController& board;
    int heroCounter = 1, monsterCounter = 1;
};
