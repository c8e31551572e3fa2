// What all scenes share: one object, GameState, kept for the life of the program. Scenes hand things to one
// another through it, and the progress store saves most of it.
#pragma once

#include "data/state/board_record.h"
#include "data/state/board_start.h"
#include "data/state/fight.h"
#include "data/state/fixed_texts.h"
#include "data/state/foe.h"
#include "data/state/grid_point.h"
#include "data/state/hero_move.h"
#include "data/state/menu_choice.h"
#include "data/state/png_picture.h"
#include "engine/base/containers.h"

#include <optional>
#include <string>

using OptionalTexts = List<std::optional<std::string>>; // an empty place holds nothing

template<class T> List<List<T>> Rows(int rows, int columns) {
    return List<List<T>>(rows, List<T>(columns));
}

std::string OwnNetworkAddress(); // as text, looked up once; "0.0.0.0" without a network

// clang-format off
struct GameStateData {
    // Built once, in game_state.cpp: there is much to copy.
    GameStateData();
    GameStateData(const GameStateData&);
    GameStateData& operator=(const GameStateData&);
    ~GameStateData();

    // The mode and the board in play
    int Mode = 1;                                // 1 puzzle board, 2 journey and editor, 3 quest, 4 campaign
    std::string BoardKind = BoardKinds::Puzzle;  // one of BoardKinds; each board sets its own when it wakes
    std::string PlayModeText = PlayModes::Course; // one of PlayModes: where the board in play comes from
    bool HardModeOn = false;                     // the second course, with progress and records of its own
    std::string NextSceneName = "Start";         // where the loadout screen goes on to
    int BoardSizeCode = 1;                       // 1, 2 or 3: 16 x 12, 26 x 22 or 36 x 32 cells
    int BoardWidth = 16;                         // columns in use
    int BoardHeight = 12;                        // rows in use
    int World = 1;                               // as the level says; the puzzle and journey board go by it
    int CurrentWorld = 1;                        // in play; the campaign and quest board go by it
    int AltWorld = 1;                            // level of bought items, art of monster kinds 8 and 9
    int RemainingSaveCount = 3;                  // how many times this board may still be saved
    bool BoardReady = false;                     // the board has been built
    BoardStart NextStart = BoardStart::NewRun;   // of the board whose scene opens next, see OpenBoard
    bool BoardWon = false;                       // quest and campaign: he has left it by its exit

    // By mode; the first element belongs to none
    Array<BoardRecord, 5> Boards = {{{}, {31}, {125}, {.KnownFlasks = List<bool>(6)}, {.KnownFlasks = List<bool>(6)}}};

    // The level
    std::string LevelText = DefaultLevelText;    // the whole level as one text
    std::string LevelStartText;                  // LevelText at the start of the board, for a restart
    std::string LevelTitle = DefaultTitleText;
    std::string LevelNote = DefaultNoteText;     // the description under the title
    std::string LevelAuthor = DefaultFileText;   // the player who made it
    float LevelStamp = 0;                        // first field of the level text, never read back
    int LevelModeIndex = 0;                      // the mode the board was made for, less 1
    int BossLevel = 6;                           // highest monster level; monsters at or above it are bosses
    int BossKind = 0;                            // kind of the last boss that the build met
    int WorldStyle = 0;                          // 0 ordinary, 1 or 2 a board whose boss is of kind 8 or 9
    OptionalTexts MessageTexts = OptionalTexts(10); // message n in element n - 1
    OptionalTexts ChoiceRecords1 = OptionalTexts(10); // panels of item kind 28, 6 fields
    OptionalTexts ChoiceRecords2 = OptionalTexts(10); // panels of item kind 29, 6 fields
    OptionalTexts ChoiceRecords3 = OptionalTexts(10); // panels of item kind 30, 8 fields
    OptionalTexts ChoiceRecords4 = OptionalTexts(10); // panels of item kind 31, 8 fields
    OptionalTexts ChoiceRecords5 = OptionalTexts(10); // panels of item kind 32, 8 fields

    // How the board looks
    int TileScheme = 1;                          // 0 numbered tile sets, 1 tiles of the world
    int TileTheme = 1;                           // numbered tile set 1 to 6, for scheme 0
    std::string TileVariant = TileVariantA;      // TileVariantA or TileVariantB
    int ObjectTheme = 1;                         // world whose monster pictures are used
    float ViewX = -32;                           // where the view of the board moves to
    float ViewY = -32;
    int ZoomLevel = 0;                           // 0, 1 or 2: scale 1, 0.75 or 0.5

    // The hero
    int HeroClass = 0;                           // 0 to 4
    std::string HeroClassName = HeroClassNames[0]; // shown, and part of file names
    std::string HeroVoiceSuffix = FigureSuffixA; // first or second figure, in look and voice
    int VoicePitch = -2;                         // semitones
    bool HeroClass0FirstLook = true;             // first or second figure of each class
    bool HeroClass1FirstLook = true;
    bool HeroClass2FirstLook = true;
    bool HeroClass3FirstLook = true;
    bool HeroClass4FirstLook = true;
    List<List<std::string>> HeroNames = Rows<std::string>(2, 5); // [figure][class], empty: PlayerName
    std::optional<MenuChoice> ChosenInMenu;      // set aside while a saved board has brought another hero
    std::string RunHeroName;                     // the hero's name in the quest board's run
    List<bool> HeroesUnlocked = List<bool>(5);   // by class
    int HeroLevel = 1;                           // 20 levels for each world
    int Experience = 0;
    int ExperienceNeeded = 30;                   // for the next level-up
    int ExperienceCarry = 0;                     // what a level-up leaves over
    float Health = 10;                           // at 0 or below the hero falls
    float HealthMax = 10;
    float Energy = 10;                           // pays for the three skills
    float EnergyMax = 10;
    int HealthBonusPercent = 0;                  // added to the maximum
    int EnergyBonusPercent = 0;
    float AttackBase = 0;                        // before gear and bonus steps
    int AttackBonus = 0;                         // steps of 10 percent, may be negative
    int AttackGear = 0;                          // points from worn items
    float Attack = 0;                            // in force
    float DefenceBase = 0;
    int DefenceBonus = 0;
    int DefenceGear = 0;
    float Defence = 0;
    bool ExtraHealthGrowth = false;              // level-up choice confirmed last; at most one of the four
    bool ExtraEnergyGrowth = false;
    bool ExtraAttackGrowth = false;
    bool ExtraDefenceGrowth = false;
    int Coins = 0;                               // 0 to 999: items, potions, upgrades
    int SkillPoints = 0;                         // 0 to 999: skills and the cure

    // Where the hero is and goes
    GridPoint HeroCell = {1, 1};
    GridPoint TargetCell;                        // tapped last, shown by the status panel
    GridPoint StopCell = {1, 1};                 // where a walk towards a monster ends
    int StopStepCount = 1;                       // steps of the path asked for last
    HeroMove Move;                               // the one under way

    // What ails the hero
    List<bool> HeroAilments = List<bool>(4);     // halved: attack, defence, health, energy
    float HealthTaken = 0;                       // what the third of them took from the maximum
    float EnergyTaken = 0;                       // and the fourth
    bool Poisoned = false;
    int PoisonStackCount = 0;                    // loses PoisonStackCount x PoisonStrength health a turn
    int PoisonStrength = 0;
    int PoisonTurns = 0;                         // turns left
    int BurnTurns = 0;                           // steps left, 4 when it starts
    int WeakenCount = 0;                         // each took 2 steps of AttackBonus, 1 with a skill
    int RegenerationTurns = 0;                   // turns that action 8 still heals

    // The three energy skills, the potions and what the board sold
    int AbilityTier = 0;                         // energy skills learned; above 3 the strike grows stronger
    List<int> SkillUseCounts = List<int>(3);     // in this run
    bool BreakAbilityArmed = false;              // paid for, waits for its cell
    bool OneShotArmed = false;                   // paid for, waits for its target
    int HealPotionCount = 0;                     // 0 to 20
    int EnergyPotionCount = 0;                   // 0 to 20
    bool HealItemHeld = false;                   // bought and not yet used
    bool GearABought = false;                    // on this board
    bool GearBBought = false;
    bool GearCBought = false;
    List<int> KeyCounts = List<int>(3);          // by colour

    // The skill tree
    bool SkillTreeChosen = false;                // until then the skill panel offers both trees
    int SkillTree = 0;                           // 1 or 2, 0 before the choice
    int SkillTier = 0;                           // bought last: 1, 2 first branch, 3, 4 second branch, 0 none
    bool Tree1FirstSkillTaken = false;
    bool Tree1SecondSkillTaken = false;
    bool Tree2FirstSkillTaken = false;
    bool Tree2SecondSkillTaken = false;
    bool HeroResistsPoison = false;              // half damage; 20 % more defence against monster kind 4
    bool HeroResistsWeakening = false;           // a weakening takes 1 step instead of 2
    bool FelledMonsterCannotStrike = false;      // a felled monster does not strike back
    bool FocusOnKind1 = false;                   // 1 more attack step against that monster kind
    bool FocusOnKind4 = false;                   // 1 more
    bool FocusOnKind5 = false;                   // 2 more
    bool BreakCostHalved = false;                // breaking a wall costs class 1 half the health
    bool VictoryHealFromSkill = false;           // every victory heals 20 % of the maximum
    bool EnergyRaised = false;                   // by a skill, an upgrade or worn item 65
    bool OneShotStrengthened = false;            // the strike does 20 % more
    bool AttackSkillLearned = false;             // gave 1 attack step
    bool HeroStrikesInRevenge = false;           // 20 % of the damage taken is added to the damage done
    bool PoisonAttackDoubled = false;
    bool MonsterMalusSkillOne = false;           // took 1 step from the monsters' attack
    bool MonsterMalusSkillTwo = false;           // took 2

    // Worn items and what they do
    int WornItemA = -1;                          // catalogue numbers 0 to 66, -1 none
    int WornItemB = -1;
    int WornItemC = -1;
    int WornActionA = -1;                        // actions they offer: 1 to 20 or -2, -1 none
    int WornActionB = -1;
    int WornActionC = -1;
    int WornActionChargeA = 3;                   // monsters defeated since it was used; ready from 3
    int WornActionChargeB = 3;
    int WornActionChargeC = 3;
    int KindOneAdvantage = 0;                    // 1: monster kind 1 is weaker and 3 stronger; 0: reversed
    int KindOneAttackBonus = 0;                  // extra attack against monster kind 1
    bool MonsterMalusFromGear = false;           // item 63 lowers the monsters' attack
    bool VictoryHealFromGear = false;            // item 64: every victory heals 20 % of the maximum
    bool ExtraCoinsPerVictory = false;           // item 36: 10 more coins
    bool BurnDamageHalved = false;               // item 49
    bool PoisonDamageHalved = false;             // item 50
    bool KeysNotUsedUp = false;                  // item 39: every gate opens, no key is lost
    bool ClassCellsOpenToAll = false;            // item 41: cells of one hero class are there for every class
    bool PoisonAttackOn = false;                 // the hero's blows poison: class 4, or item 51
    int PoisonAttackDamage = 1;                  // of those blows, from the hero's level
    int PoisonAttackBonus = 0;                   // part that a worn item adds

    // The hero's bag
    std::string BagText;                         // what it holds, as one text
    bool BagFull = false;                        // all 40 places are taken
    List<std::string> BagTextsNormal = List<std::string>(5); // kept for each hero class, normal course
    List<std::string> BagTextsHard = List<std::string>(5); // and hard course
    List<bool> BagFullNormal = List<bool>(5);
    List<bool> BagFullHard = List<bool>(5);
    List<List<bool>> ItemsFoundNormal = Rows<bool>(52, 4); // [item][world - 1]
    List<List<bool>> ItemsFoundHard = Rows<bool>(52, 4);

    // Dice, actions and charged abilities
    int DiceSetRow = 0;                          // which of the hero's two dice sets is chosen
    List<List<int>> HeroLoadout = Rows<int>(3, 5); // [first, second, looked at last][class], -1 empty
    int DiceRecordIndex = 0;                     // the hero's dice in BoardTables.HeroDice
    List<int> OwnedLoadoutItems = List<int>(2);  // element i is i when dice set i is owned, else 0
    List<bool> NewLoadoutItems = List<bool>(71); // dice sets not looked at yet
    int ActionCode = 0;                          // action 1 to 20 that the action button holds, 0 none
    int ArmedPlace = 0;                          // of Actions: whose action waits for its target or a fight
    List<int> SkillCharges = List<int>(3);       // charged abilities, ready at 100
    bool WeakenGuardReady = false;               // action 2: wards off the next weakening
    bool PoisonGuardReady = false;               // action 3: wards off the next poisoning
    bool ReachActionArmed = false;               // action 5: reach 1 longer until the next attack
    bool RegenerationOn = false;                 // action 8: heals while RegenerationTurns lasts
    bool OpeningStrikeKind5Ready = false;        // action 13: 50 % against monster kind 5
    bool HeroUnseen = false;                     // action 19: no monster acts until the next fight or trap

    // The monster in the fight, and what the hero takes from all of them
    ::Fight Fight;
    ::Foe Foe;
    int MonsterAttackMalus = 0;                  // steps of 10 percent
    int MonsterDefenceMalus = 0;

    // Monsters on the board
    int AlertTurns = 3;                          // turns that a state lasts without seeing the hero
    int FollowTurns = 3;
    int HuntTurns = 5;
    List<int> PromotedMonsterColumns;            // cells of the promoted monsters
    List<int> PromotedMonsterRows;
    List<int> MonsterStates;                     // of a saved board: column, row, state and turns of each

    // The run and its score
    List<int> MonsterDefeatCounts = List<int>(10); // by kind
    int AttackItemCount = 0;                     // attack items taken
    int DefenceItemCount = 0;
    int RunDamageDealt = 0;
    int RunDamageTaken = 0;
    int RunExtraCount = 0;                       // worth 10 points each
    int EndCause = 0;                            // 0 none yet, 1 monster, 4 burn, 5 poison trap, 6 spike trap
    List<std::string> RunRecordsNormal;          // the best 15 runs, highest score first, 48 fields each
    List<std::string> RunRecordsHard;
    int NewRecordRank = 0;                       // place of the last run in that list, from 1
    bool NewRecordPending = false;               // the record screen still has to mark it

    // Courses and progress
    std::string LevelRecordName = "level-1";     // resource, file or record that holds the level in play
    int CourseLevel = 1;                         // level in play on the puzzle and journey board's course
    List<int> LevelsReached = List<int>(5);      // puzzle board; journey, hard; longest run of quest, hard
    List<int> LevelsLastPlayed = List<int>(5);   // the same courses; 0: use LevelsReached
    bool HardModeUnlocked = false;
    bool Mode1Unlocked = false;
    bool Mode3Unlocked = false;
    List<bool> FirstVisitFlags = List<bool>(4);  // help still to be shown: editor, puzzle, journey, others

    // The quest board's run
    List<int> NumberDeck;                        // level numbers in the order of play
    List<int> NumberDeckB;                       // saved beside it, always empty
    List<std::string> PairLabels;                // tile variant for each place in the deck
    int DeckPosition = 0;                        // levels passed in the run
    List<bool> SpecialStagesTaken = List<bool>(5); // special levels at hero level 20, 40 .. 100
    bool WorldRaisedSinceSpecialStage = false;   // so the world is raised only once for it
    bool WorldIntroShown = true;                 // the panel of the new world has been shown

    // Campaigns: the campaign board's levels
    std::string CampaignText;                    // the whole campaign as one text
    std::string CampaignTitle;
    OptionalTexts CampaignLevelTexts = OptionalTexts(10); // level k in element k - 1
    OptionalTexts CampaignStoryTexts = OptionalTexts(11); // 0 intro, k after level k
    int CampaignLevelNumber = 0;                 // level in play from 1, 0 the introduction
    int CampaignLevelCount = 2;                  // 1 to 10
    int BuiltInCampaignIndex = -1;               // built-in campaign in play from 1, -1 any other
    int LastOpenCampaign = 0;                    // last built-in campaign that is open; adds loot pieces
    List<std::string> BuiltInCampaignNames = {"the-sunken-lantern", "the-hollow-king"}; // file names
    bool CampaignLoaded = false;                 // a campaign text waits for the campaign editor

    // The board editor and the player's own boards
    int EditorLevel = 1;                         // first hero level of the world that is worked on
    bool PieceCarried = false;                   // a picked-up piece is being carried
    bool BoardFilePicked = false;                // a file was picked: the editor opens it on its next frame
    bool LevelRecordPicked = false;              // the editor opens the record named by LevelRecordName
    int BoardListTab = 1;                        // saved-board list: 1 boards of mode 1, 2 the others
    std::string BoardSlotTitle1;                 // the four board slots
    std::string BoardSlotNote1;
    std::string BoardSlotTitle2;
    std::string BoardSlotNote2;
    std::string BoardSlotTitle3;
    std::string BoardSlotNote3;
    std::string BoardSlotTitle4;
    std::string BoardSlotNote4;

    // The player and the account
    std::string PlayerName = DefaultFileText;    // shown, and the file name of the progress
    std::string AccountName = DefaultFileText;
    std::string AccountPassword = DefaultFileText; // never saved in clear text, never logged
    bool AccountRestricted = false;              // may play only the first levels, and none of the hard course
    float ProgressStamp = 0;                     // shown on the main menu
    std::string DeviceAddress = OwnNetworkAddress(); // shown by the main menu's mode panel

    // Requests to the main menu, which answers on its next frame and clears them
    bool SignInAccepted = false;
    bool SignedOut = false;
    bool MenuStarted = false;

    // Shared levels and the lists that the player keeps of them
    std::string OnlineEntryId;                   // shared level being played or rated
    int OnlineEntryRating = 0;                   // 0 to 5
    int OnlineTagA = 0;                          // tags that players gave most, 1 to 9
    int OnlineTagB = 0;
    std::string OnlineQueryAddress;              // where the next level is asked for
    int LevelListIndex = 0;                      // place in the list being played
    List<std::string> RecentEntryIds;            // the last 10 opened, newest at the end
    Array<List<std::string>, 5> SavedListTexts;  // five lists by kind; element i of all six is one level
    Array<List<std::string>, 5> SavedListNames;
    Array<List<int>, 5> SavedListSizes;          // size codes
    Array<List<int>, 5> SavedListKinds;          // worlds
    Array<List<std::string>, 5> SavedListIds;
    Array<List<PngPicture>, 5> SavedListPreviews; // 64 x 64

    // Settings
    float MusicVolume = 0.8f;
    float SoundVolume = 1;
    bool PhysicsThrowOn = true;                  // dice are thrown, not only rolled
    bool WaitForTapOn = false;                   // after a fight, instead of going on after 2 seconds
    bool HintPicturesOn = true;                  // when an ability or action is armed
    bool ThrowResultsShown = true;               // the two panels beside the dice
    bool ViewFollowsHero = true;                 // else the view scrolls only at the edges
    bool PunchEffectsOn = true;                  // things shake when they are hit

    // Kept in the save files, though nothing uses them
    List<bool> ReservedFlags = List<bool>(50);
    int UnusedBoardValue = 15;
    int UnusedProgressValue = 0;
    bool UnusedRunFlag = false;

    // One "Name = value" a line, without the account's password.
    std::string Describe() const;
};
// clang-format on

extern GameStateData GameState;
