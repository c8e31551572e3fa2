// In what the four boards differ. They share their code; it asks a rule, never which board it runs on. What a
// board does not name is as most boards have it.
#pragma once

#include "data/state/board_start.h"
#include "data/state/game.h"

enum class Rounding { Nearest, Up, Down };
enum class Currency { Coins, SkillPoints };
enum class BoardEnd { EndPanel, ExitPortal };

// clang-format off
struct RuleSet {
    int mode;
    const char* scene;
    BoardStart startAgain = BoardStart::NewRun;

    // Worlds and strength
    bool hasHardCourse = true;               // in the normal one most values are halved
    bool runHasWorlds = false;               // worldInPlay changes with the run; else it is the level's
    bool levelSetsWorld = true;              // world, worldOfGoods and the look of the tiles
    int Game::*worldOfLevel = &Game::worldInPlay; // that its text keeps
    bool levelSetsHero = false;              // his values follow from his level alone; else each one adds to them

    // Cells and pictures
    int cellTextFields = 4;                  // numbers that a cell's text keeps, with its kind
    int floorInOrderInWorld = 0;             // in this world the looks of the floor are not shuffled
    bool objectsBeforeTiles = false;         // a fresh board places its monsters first, as some make walls
    bool hidesThings = true;                 // each kind of trap is seen by one hero class only, and so on

    // Pointer and view
    bool homeKeyShowsCorner = false;         // the first cell of the board; else the hero
    bool breakMarkerOnMonsters = false;      // an armed break shows its mark on monsters; else an armed action
    bool strikeMarkerNeedsFire = false;      // an armed strike shows its mark only on burning ground
    bool panBounded = true;                  // the view stops at the board's edge
    bool swipeSound = false;
    bool backLeavesTest = false;             // the back key leaves a board under test at once

    // The hero moves
    float hopSeconds = 0.1f;
    Rounding halfPoisonRounding = Rounding::Down; // of what poison takes from who resists it
    bool revealHealShowsDigits = false;

    // Hero and items
    bool usesGear = true;                    // worn items from the bag; else the upgrades that the board sells
    bool roundBonusUp = true;                // bonus steps of attack and defence, away from zero
    bool statItemRaisesBase = false;         // a found attack or defence item adds a point instead of a step
    bool cureLiftsAll = true;                // the bought cure lifts the four lasting ailments too
    bool shopClosesAfterPurchase = false;
    bool drinksAtLimit = true;               // a potion beyond the twentieth is drunk at once
    bool countsPastThree = false;            // abilities found after the third still count
    Currency choiceFourCurrency = Currency::SkillPoints; // pays at the fourth kind of talking figure

    // Monsters
    bool monstersMove = true;                // they wake, watch and hunt
    bool monsterFormula = false;             // strength by the formula for endless runs; else from the tables
    float monsterGradePercent = 15;          // stronger by this for each grade above the first
    float monsterGradePercentHard = 20;
    int easyMonsterLevel = -1;               // up to it they have a step less of attack and defence
    bool (*isFirstBoard)(const Game&) = nullptr;    // they have it there only; null: everywhere
    int nineBandOffset = -1;                 // added to the nine levels by which monsters are spread
    bool summonWithinWorld = true;           // summoned monsters have a level of this world; else any up to 100
    bool digitsAddWorld = true;              // levels count within the world; shown with 20 more per world

    // The fight
    bool diceFights = true;
    int strikeResistKind = 3;                // takes less from the strike skill
    int strikeResistPercent = 50;
    bool strikeGrowsWithAbilities = false;   // by each ability found after the third
    Rounding percentRounding = Rounding::Up; // opening strikes, energy from the dice
    Rounding halvingRounding = Rounding::Up; // opening strike 16 against kind 3
    int drainDivisor = 1;                    // of what kind 2 drains, in the normal course
    bool secondHealAddsSum = false;          // two victory heals: the second gives both amounts
    bool promotedAlwaysDrops = false;        // else a promoted monster leaves something every second time

    // Rewards for a monster; the hero class that earns more of one gets twice as much
    int coinReward = 5;
    int skillPointReward = 5;
    int experiencePerLevel = 3;
    bool quickFirstLevels = true;            // the first two take less experience
    bool immediateLevelUp = false;           // else the player chooses what grows

    // The end of a board, and what is kept
    BoardEnd ending = BoardEnd::EndPanel;
    bool fallEndsRun = false;                // else he may try again
    bool countsRun = false;                  // keeps the tallies of a run and what ended it
    int awardCounter = -1;                   // in Progress.levelsReached, wins dice sets; hard course + 1
    float stageClearSeconds = 1;             // before the banner
    bool savesAreCounted = true;             // the save button uses up InPlay.savesLeft
    int savedList = 1;                       // of Progress.keptTexts, when a kept level is played

    // Panels
    float popupGuard = 0.8f;                 // seconds until the next number over a monster
    int firstVisitIndex = 3;                 // of Progress.firstVisits
    int helpPageCount = 5;
};
// clang-format on

extern const RuleSet PuzzleRules;   // PuzzleBoard: no dice, monsters that stand still
extern const RuleSet JourneyRules;  // JourneyBoard: the long course
extern const RuleSet QuestRules;    // QuestBoard: one run through shuffled levels
extern const RuleSet CampaignRules; // CampaignBoard: levels that players put together
