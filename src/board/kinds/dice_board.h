// Base of the three boards with dice: monsters that move after each step of the hero, and fights
// with thrown dice.
#pragma once

#include "board/actions/action_items.h"
#include "board/actions/bag_effects.h"
#include "board/board.h"
#include "board/fight/dice_fight.h"
#include "board/fight/dice_panel.h"

struct FightLeft;

class DiceBoard : public Board {
public:
    DiceThrow dice;
    FightView fightView{*this};
    DiceFight diceFight{*this, dice, fightView};
    DicePanel dicePanel{*this, dice};
    ActionItems actions{*this};
    BagEffects effects{*this};

    explicit DiceBoard(const RuleSet& rules) : Board(rules) {}

    void Update() override;
    void LoadBoard() override;
    void Start() override;
    void ActOnTap(GridPoint cell) override;
    void ActOnNeighbour(GridPoint cell) override;
    List<KeyCommand> OwnCommands() override;
    void ShowOwn(const TurnEvent& turnEvent) override;
    void EndFight() override { diceFight.WaitForClose(); }
    void CloseFight() override { diceFight.Close(); }
    bool AimsAtCells() const override;
    void ShowFight(const FightBegun& begun) override;
    void LandDice() override { diceFight.LandDice(); }
    void ApplyEvent(int event) override;
    void AfterFight() override;
    void UseUp(int place) override;
    virtual std::string BagAtStart() const { return {}; } // of a new run

    // For the hero's actions.
    bool TakesActions(); // false: also plays the refusal sound
    void ShowLitCells(); // makes the covers in the light of torches transparent
    bool FightTakesPress() override { return diceFight.TakesPress(); }
    void LeaveForInterlude(); // saves the board and opens the choice of dice

protected:
    void GoToDice(BoardStart next); // how the board begins after that

private:
    void OfferLevel();
    void ShowLeft(const FightLeft& left);
    void ShowOrRefuse(const Turn& turn); // empty: nothing happened
};
