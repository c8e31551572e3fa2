// What the panels beside a board ask of it. They know no board by name, and none which of the four is played.
#pragma once

#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/rule_set.h"

class BoardHooks {
public:
    // The board of this scene; null in scenes without one. It is there before any Start.
    static inline BoardHooks* Current = nullptr;

    const RuleSet& rules;

    explicit BoardHooks(const RuleSet& rules) : rules(rules) {}
    virtual ~BoardHooks() = default;

    virtual bool FightActive() const = 0; // a fight or a teleport is running
    virtual void EndFight() = 0;          // the view of the fight may close: by a tap, or by itself
    virtual void CloseFight() {}          // at once: something else needs the room

    // On the hero's figure.
    enum class Amount { Health, Energy };
    virtual void ShowAmountOverHero(int value, Amount what) = 0;
    virtual void ShowEffectOnHero(const char* prefab) = 0;
    virtual void ShowPopupOverHero(const char* prefab) = 0;
    virtual void ShowHeroLevel() = 0;
    virtual void TakeHeroAway() = 0; // he fell

    virtual void UnlockInput() = 0; // after a panel that held the start of the board
    virtual void GoOn() = 0;        // a board was won: to the next one
    virtual bool ContinuesAutomatically() const { return false; } // unless something was won
    virtual bool ShowRunResult() { return false; }                // false: the run is not over
    virtual bool IsLastBoard() const {                            // of the course
        return rules.ending == BoardEnd::EndPanel && ToOpen.origin == PlayModes::Course &&
               InPlay.courseLevel >= Progress.boards[rules.mode].courseLevelCount;
    }

    // For the bag. False: nothing opens now.
    virtual bool MakesWayForPanel() = 0;
    virtual void Drink(int) {}      // a flask, 1 to 8
    virtual void Read(int) {}       // a scroll, 1 to 30
    virtual void ShowWorn() = 0;    // on the hero's figure
    virtual void ReloadBoard() = 0; // he sees other things than before
};
