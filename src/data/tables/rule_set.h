// The differences between the four kinds of boards. Shared code checks a rule here, never the kind of
// board. The defaults are what most boards use.
#pragma once

#include "data/state/board_start.h"
#include "data/state/game.h"
#include "data/state/kinds.h"

enum class Rounding { Nearest, Up, Down };
enum class Currency { Coins, SkillPoints };
enum class BoardEnd { EndPanel, ExitPortal };

// clang-format off
struct RuleSet {
    int mode;
    const char* scene;
    BoardStart startAgain = BoardStart::NewRun;

    // Worlds and strength
    bool hasHardCourse = true;               // most values are halved in the normal course
    bool runHasWorlds = false;               // worldInPlay changes during the run; false: the level sets it
    bool levelSetsWorld = true;              // the level's text sets world, worldOfGoods and the look of the tiles
    int Game::*worldOfLevel = &Game::worldInPlay; // the world that the level's text stores
    bool levelSetsHero = false;              // the hero's values follow from his level; false: each new level adds to them

    // Cells and pictures
    int cellTextFields = 4;                  // numbers stored in a cell's text, including its kind
    int floorInOrderInWorld = 0;             // the floor tiles of this world are not shuffled
    bool objectsBeforeTiles = false;         // monsters are placed before tiles, as some of them make walls
    bool hidesThings = true;                 // some traps and items are seen by one hero class only
    bool showsGivers = true;                 // action SeeItems also shows figures that give something away

    // Pointer and view
    bool homeKeyShowsCorner = false;         // the home key shows the first cell of the board; false: the hero
    bool breakMarkerOnMonsters = false;      // an armed break also marks monsters; false: an armed action does
    bool strikeMarkerNeedsFire = false;      // an armed strike marks cells without a monster only if they burn
    bool panBounded = true;
    bool swipeSound = false;
    bool backLeavesTest = false;             // the back key leaves a test of a board immediately

    // The hero moves
    float hopSeconds = 0.1f;
    Rounding halfPoisonRounding = Rounding::Down; // for poison damage of a hero who resists poison
    bool revealHealShowsDigits = false;

    // Hero and items
    bool usesGear = true;                    // the hero wears items from the bag; false: the board sells upgrades
    bool roundBonusUp = true;                // rounds bonus steps of attack and defence away from zero
    bool statItemRaisesBase = false;         // a found attack or defence item adds a point instead of a step
    bool cureLiftsAll = true;                // the bought cure also removes the four lasting ailments
    bool shopClosesAfterPurchase = false;
    bool drinksAtLimit = true;               // the hero drinks a potion immediately if he has twenty
    bool countsPastThree = false;            // abilities found after the third still count
    bool takesTolls = true;                  // talking figures can ask for a price and offer nothing for it
    Currency choiceFourCurrency = Currency::SkillPoints; // the price at the fourth kind of talking figure

    // Monsters
    bool monstersMove = true;
    bool monsterFormula = false;             // strength from the formula for endless runs; false: from the tables
    float monsterGradePercent = 15;          // added strength for each grade above the first
    float monsterGradePercentHard = 20;
    int easyMonsterLevel = -1;               // monsters up to this level have a step less of attack and defence
    bool (*isFirstBoard)(const Game&) = nullptr;    // `easyMonsterLevel` only counts on this board; null: everywhere
    int nineBandOffset = -1;                 // on the largest boards, added to the highest monster level of each ring
    bool summonWithinWorld = true;           // summoned monsters have a level of this world; false: any up to 100
    bool digitsAddWorld = true;              // levels count within the world; 20 are added per world when shown

    // The fight
    bool diceFights = true;
    int weakestDice = 6;                     // sets of dice that the lowest tier of monsters throws, the mildest first
    int strikeResistKind = MonsterKinds::Beetle; // this kind of monster takes less damage from the strike skill
    int strikeResistPercent = 50;
    bool strikeGrowsWithAbilities = false;   // the strike skill grows with each ability found after the third
    Rounding percentRounding = Rounding::Up; // for opening strikes and energy from dice
    Rounding halvingRounding = Rounding::Up; // for the opening by Strike40 against beetles
    int drainDivisor = 1;                    // divides the health that leeches drain, in the normal course
    bool secondHealAddsSum = false;          // of two heals after a victory, the second gives the sum of both
    bool promotedAlwaysDrops = false;        // false: a promoted monster drops something every second time

    // Rewards for a monster. Some hero classes get twice as much of one of them.
    int coinReward = 5;
    int skillPointReward = 5;
    int experiencePerLevel = 3;
    bool quickFirstLevels = true;            // the first two new levels need less experience
    bool immediateLevelUp = false;           // false: the player chooses what to improve

    // The end of a board, and what is saved
    BoardEnd ending = BoardEnd::EndPanel;
    bool fallEndsRun = false;                // false: the player can try again after a defeat
    bool countsRun = false;                  // counts the run's statistics
    float stageClearSeconds = 1;             // until the banner appears
    bool savesAreCounted = true;             // the save button uses up InPlay.savesLeft
    int savedList = 1;                       // index in Progress.savedLevels when a saved level is played

    // Panels
    float popupGuard = 0.8f;                 // seconds until the next number over a monster
    int firstVisitIndex = 3;                 // index in Progress.firstVisits
    bool guidesEachNewHero = false;          // the guide opens each time the first level begins; false: at the first visit
    int helpPageCount = 5;
};
// clang-format on

extern const RuleSet PuzzleRules;   // PuzzleBoard: no dice, monsters that stand still
extern const RuleSet JourneyRules;  // JourneyBoard: the long course
extern const RuleSet QuestRules;    // QuestBoard: one run through shuffled levels
extern const RuleSet CampaignRules; // CampaignBoard: levels that players put together
