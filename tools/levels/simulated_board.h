// A board on paper: its rules without pictures, sounds and time, so that a whole level is played in some
// milliseconds.
#pragma once

#include "hands.h"
#include "rules/turn/turn.h"

#include <functional>
#include <string>
#include <utility>

class SimulatedBoard : public Hands {
public:
    using Dice = std::function<ThrownSides()>;

    // Opens a level in the game in play. The hero is GameState's: his class, dice and what he knows stay as
    // they are. Runs go on with the same hero and his bag, from BoardStart::NextBoard on; each of them has
    // its own way to prepare the monsters of an opened level.
    explicit SimulatedBoard(const std::string& levelText, const RuleSet& rules = PuzzleRules,
                            BoardStart start = BoardStart::NewRun, const std::function<void()>& prepare = {});
    // Goes on with a game as it is: with a copy, to try something out.
    explicit SimulatedBoard(Game& game, Dice dice = {}) : game(game), dice(std::move(dice)) {}

    void Follow(const Turn& turn);               // of this game; dice that are due are thrown
    std::function<void(const TurnEvent&)> watch; // sees all that happens, if there is one

    void Act(GridPoint cell) override;
    void Drink(Potion potion) override;
    void Press(int skill) override;
    void Choose(int option) override;
    void Learn(int skill) override;
    void BuyCure() override;
    void BuyPotion() override;
    void BuyUpgrade(Upgrade upgrade) override;
    bool IsWon() const override;

    void Grow(Growth choice) override;
    void UseAction(int place) override;
    void Aim(GridPoint cell) override;
    void UseThing(int place) override;
    void SellThing(int place) override;
    void BuyThing(int item) override;

private:
    Game& game;
    Dice dice;
    GridPoint talker;
    bool won = false;
};
