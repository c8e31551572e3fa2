// Shows what flasks and scrolls do to the hero.
#pragma once

class DiceBoard;
struct ActionRead;
struct FlaskDrunk;

class BagEffects {
public:
    explicit BagEffects(DiceBoard& board) : board(board) {}

    void Show(const FlaskDrunk& drunk);
    static void Show(const ActionRead& read);

private:
    void ShowOnHero(const FlaskDrunk& drunk); // numbers and effects on his figure

    DiceBoard& board;
};
