// The palettes of monsters and items: each shows the chosen piece between its neighbours, what it does, and
// how many are left.
#pragma once

#include "data/state/cell.h"
#include "data/state/kinds.h"
#include "engine/objects/ref.h"

#include <string>

class InfoCard;
class BoardEditorScene;
class GameObject;
class KitSprite;
class KitTextLabel;
class Prefab;

// Three pictures, the chosen one in the middle.
struct Carousel {
    Ref<KitSprite> before, chosen, after;
    void Show(const std::string& beforePath, const std::string& chosenPath, const std::string& afterPath);
};

class PiecePalette {
public:
    explicit PiecePalette(BoardEditorScene& editor) : editor(editor) {}

    // Set by scenes.
    Carousel carousel;
    Ref<GameObject> previewAnchor;
    Ref<KitTextLabel> stockLabel;
    std::string stockWords, levelWords; // for stockLabel, with # for the number
    Ref<KitSprite> limitSwitch;         // switches between a limited and an unlimited stock
    // Whether new pieces change their cells at each start. Hidden for puzzle boards.
    Ref<KitSprite> badgeSwitch;
    Ref<KitTextLabel> badgeWords;

protected:
    Ref<InfoCard> ShowPreview(const Ref<Prefab>& card, const List<int>& numbers,
                              const std::string& title = "");
    void ShowStock(int left, bool mayMove);

    BoardEditorScene& editor;

private:
    Ref<GameObject> preview;
};

class MonsterPalette : public PiecePalette {
public:
    using PiecePalette::PiecePalette;

    // Set by scenes.
    Ref<KitTextLabel> levelLabel, healthLabel, attackLabel, defenceLabel;
    Ref<KitSprite> fireBossSwitch, darkBossSwitch;

    void Reset();         // for a new board
    void Refresh();       // after a change of the stock, the world or the choice
    Piece Chosen() const; // the piece that would be placed

    void StepKind(int step);
    void StepLevel(int step);
    // Offers the great bosses up to this one, or none. The board gets this boss's look unless it has a great
    // boss already.
    void ToggleBoss(int style);
    int chosenStyle = 0;              // the look of the board without a great boss
    int kinds = MonsterKinds::Person; // offered; both great bosses until one of them is switched

private:
    int kind = 0, level = 1;
};

class ItemPalette : public PiecePalette {
public:
    using PiecePalette::PiecePalette;

    void Reset();
    void Refresh();
    Piece Chosen() const;
    void Step(int step);
    void Choose(int kind);

private:
    int item = 0; // by its place on the palette
};
