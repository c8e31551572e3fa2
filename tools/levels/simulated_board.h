// A board without pictures, sounds and waiting. Plays a whole level by the rules in some milliseconds.
#pragma once

#include "hands.h"
#include "rules/turn/turn.h"

#include <functional>
#include <string>
#include <utility>

class SimulatedBoard : public Hands {
public:
    using Dice = std::function<ThrownSides()>;

    // Opens a level in InPlay. The hero comes from GameState: his class, his dice and what he knows. From
    // BoardStart::NextBoard on, quests and campaigns go on with the same hero and bag. Each of them prepares
    // the monsters of an opened level in its own way.
    explicit SimulatedBoard(const std::string& levelText, const RuleSet& rules = PuzzleRules,
                            BoardStart start = BoardStart::NewRun, const std::function<void()>& prepare = {});
    // Continues this game. Use a copy to try something out.
    explicit SimulatedBoard(Game& game, Dice dice = {}) : game(game), dice(std::move(dice)) {}

    void Follow(const Turn& turn); // the turn must belong to this game; throws the dice if necessary
    std::function<void(const TurnEvent&)> watch; // called for each event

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
