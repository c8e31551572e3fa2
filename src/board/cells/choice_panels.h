// What talking figures offer: two things to choose from, some at a price.
#pragma once

#include "data/state/grid_point.h"
#include "engine/base/containers.h"
#include "engine/objects/ref.h"

#include <string>

class Board;
class GameObject;
class KitSprite;
class KitTextLabel;

// One of the two, as it stands on the panel.
struct ChoiceButton {
    Ref<GameObject> button;
    Ref<KitTextLabel> text;
    Ref<KitSprite> priceTag; // shows the currency; hidden when it costs nothing
    Ref<KitTextLabel> price;
};

class ChoicePanels {
public:
    explicit ChoicePanels(Board& board) : board(board) {}

    // Set by scenes. All figures share one panel.
    Ref<GameObject> window;
    Ref<KitSprite> picture; // of the figure
    Ref<KitTextLabel> title;
    Array<ChoiceButton, 2> buttons;

    void Open(int talker, GridPoint cell); // item kind 28 to 32, on this cell
    void Choose(int option);               // 1 or 2

private:
    struct Offer {
        std::string text, reward;
        int price = 0, summons = 0; // level of a monster that comes instead of the reward
        bool IsEmpty() const;
    };
    void Show(const Offer& offer, ChoiceButton& button);
    bool Pay(int price);

    Board& board;
    int talker = 0;
    GridPoint cell;
    Array<Offer, 2> offers;
    std::string look;
};
