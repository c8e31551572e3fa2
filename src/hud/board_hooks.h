// The functions of a board that the panels beside it call, the same for all four kinds of boards.
#pragma once

#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "data/tables/rule_set.h"

class BoardHooks {
public:
    // The board of this scene; null in scenes without one. Set before any Start().
    static inline BoardHooks* Current = nullptr;

    const RuleSet& rules;

    explicit BoardHooks(const RuleSet& rules) : rules(rules) {}
    virtual ~BoardHooks() = default;

    virtual bool FightActive() const = 0; // a fight or a teleport is running
    virtual void EndFight() = 0;          // lets the view of the fight close, by a tap or automatically
    virtual void CloseFight() {}          // closes that view at once, to make room

    // These show something at the hero's figure.
    enum class Amount { Health, Energy };
    virtual void ShowAmountOverHero(int value, Amount what) = 0;
    virtual void ShowEffectOnHero(const char* prefab) = 0;
    virtual void ShowPopupOverHero(const char* prefab) = 0;
    virtual void ShowHeroLevel() = 0;
    virtual void TakeHeroAway() = 0; // after his defeat

    virtual void UnlockInput() = 0; // after a panel that delayed the start of the board
    virtual void GoOn() = 0;        // to the next board, after a victory
    virtual bool ContinuesAutomatically() const { return false; } // unless there are awards to show
    virtual bool ShowRunResult() { return false; }                // false: the run is not over
    virtual bool IsLastBoard() const {                            // of the course
        return rules.ending == BoardEnd::EndPanel && ToOpen.origin == PlayModes::Course &&
               InPlay.courseLevel >= LastLevel(CourseInPlay());
    }

    // Call it before a panel opens. False: none can open now, for instance in a fight.
    virtual bool MakesWayForPanel() = 0;
    // The same for the bag. It also opens in a fight, between two blows, and while the end is shown.
    virtual bool MakesWayForBag() = 0;
    virtual bool DiceRoll() const = 0;
    virtual void UseUp(int) {}      // a flask or scroll, by its place in the bag
    virtual void ShowWorn() = 0;    // on the hero's figure
    virtual void ReloadBoard() = 0; // the hero sees more or less than before
};
