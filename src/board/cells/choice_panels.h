// Shows what talking figures offer: two things to choose from, some at a price.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/ref.h"
#include "rules/cells/choices.h"

class Board;
class GameObject;
class KitSprite;
class KitTextLabel;

// One of the two offers on the panel.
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

    void Open(GridPoint cell); // of the figure there
    void Choose(int option);   // 1 or 2

private:
    void Show(const Offer& offer, ChoiceButton& button);
    void TakeLeave(const Offer& taken);
    Currency CurrencyHere() const;

    Board& board;
    GridPoint cell;
};
