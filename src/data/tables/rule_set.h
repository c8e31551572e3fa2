// In what the four boards differ. They share their code; it asks a rule, never which board it runs on. What a
// board does not name is as most boards have it.
#pragma once

#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"

enum class Rounding { Nearest, Up, Down };
enum class Currency { Coins, SkillPoints };
// Whether the hero's values follow from his level alone, or grow by steps from what they were.
enum class HeroGrowth { FreshAtEachLevel, FreshInEachWorld, BySteps };
enum class BoardEnd { EndPanel, ExitPortal };

// clang-format off
struct RuleSet {
    int Mode;
    const char* BoardKind;
    const char* Scene;
    BoardStart StartAgain = BoardStart::NewRun;

    // Worlds and strength
    bool HasHardCourse = true;               // in the normal one most values are halved
    bool RunHasWorlds = false;               // CurrentWorld changes with the run; else it is the level's
    bool LevelSetsWorld = true;              // World, AltWorld and the look of the tiles
    int Game::*WorldOfLevel = &Game::worldInPlay; // that its text keeps
    HeroGrowth Growth = HeroGrowth::FreshInEachWorld;

    // Cells and pictures
    int CellTextFields = 4;                  // numbers that a cell's text keeps, with its kind
    int CoverSlot = CoverSlots::OtherBoards;
    int FloorFixedInWorld = 0;               // in this world every floor tile has the first look
    bool ObjectsBeforeTiles = false;         // a fresh board places its monsters first, as some make walls
    bool HidesThings = true;                 // each kind of trap is seen by one hero class only, and so on

    // Pointer and view
    bool HomeKeyShowsCorner = false;         // the first cell of the board; else the hero
    bool BreakMarkerOnMonsters = false;      // an armed break shows its mark on monsters; else an armed action
    bool StrikeMarkerNeedsFire = false;      // an armed strike shows its mark only on burning ground
    bool PanBounded = true;                  // the view stops at the board's edge
    bool SwipeSound = false;
    bool BackLeavesTest = false;             // the back key leaves a board under test at once

    // The hero moves
    float HopSeconds = 0.1f;
    Rounding HalfPoisonRounding = Rounding::Down; // of what poison takes from who resists it
    bool RevealHealShowsDigits = false;

    // Hero and items
    bool UsesGear = true;                    // worn items from the bag; else the upgrades that the board sells
    bool RoundBonusUp = true;                // bonus steps of attack and defence, away from zero
    bool StatItemRaisesBase = false;         // a found attack or defence item adds a point instead of a step
    bool CureLiftsAll = true;                // the bought cure lifts the four lasting ailments too
    bool ShopClosesAfterPurchase = false;
    bool DrinksAtLimit = true;               // a potion beyond the twentieth is drunk at once
    bool CountsPastThree = false;            // abilities found after the third still count
    Currency ChoiceFourCurrency = Currency::SkillPoints; // pays at the fourth kind of talking figure

    // Monsters
    bool MonstersMove = true;                // they wake, watch and chase
    bool MonsterFormula = false;             // strength by the formula for endless runs; else from the tables
    float MonsterGradePercent = 15;          // stronger by this for each grade above the first
    float MonsterGradePercentHard = 20;
    int EasyMonsterLevel = -1;               // up to it they have a step less of attack and defence
    bool (*IsFirstBoard)() = nullptr;        // they have it there only; null: everywhere
    int NineBandOffset = -1;                 // added to the nine levels by which monsters are spread
    bool SummonWithinWorld = true;           // summoned monsters have a level of this world; else any up to 100
    bool DigitsAddWorld = true;              // levels count within the world; shown with 20 more per world

    // The fight
    bool DiceFights = true;
    int StrikeResistKind = 3;                // takes less from the strike skill
    int StrikeResistPercent = 50;
    bool StrikeGrowsWithAbilities = false;   // by each ability found after the third
    Rounding PercentRounding = Rounding::Up; // opening strikes, energy from the dice
    Rounding HalvingRounding = Rounding::Up; // opening strike 16 against kind 3
    int DrainDivisor = 1;                    // of what kind 2 drains, in the normal course
    bool SecondHealAddsSum = false;          // two victory heals: the second gives both amounts
    bool PromotedAlwaysDrops = false;        // else a promoted monster leaves something every second time

    // Rewards for a monster; the hero class that earns more of one gets twice as much
    int CoinReward = 5;
    int SkillPointReward = 5;
    int ExperiencePerLevel = 3;
    bool QuickFirstLevels = true;            // the first two take less experience
    bool ImmediateLevelUp = false;           // else the player chooses what grows

    // The end of a board, and what is kept
    BoardEnd End = BoardEnd::EndPanel;
    bool FallEndsRun = false;                // else he may try again
    bool CountsRun = false;                  // keeps the tallies of a run and what ended it
    int AwardCounter = -1;                   // in Progress.levelsReached, wins dice sets; hard course + 1
    float StageClearSeconds = 1;             // before the banner
    bool SavesAreCounted = true;             // the save button uses up InPlay.savesLeft
    int SavedList = 1;                       // of Progress.keptTexts, when a kept level is played

    // Panels
    float PopupGuard = 0.8f;                 // seconds until the next number over a monster
    int FirstVisitIndex = 3;                 // of Progress.firstVisits
    int HelpPageCount = 5;
};
// clang-format on

extern const RuleSet PuzzleRules;   // PuzzleBoard: no dice, monsters that stand still
extern const RuleSet JourneyRules;  // JourneyBoard: the long course
extern const RuleSet QuestRules;    // QuestBoard: one run through shuffled levels
extern const RuleSet CampaignRules; // CampaignBoard: levels that players put together
