// The state of a running game. Rules receive it as a parameter and use no other state, so you can try out a
// move on a copy.
#pragma once

#include "data/state/bag.h"
#include "data/state/cell.h"
#include "data/state/discoveries.h"
#include "data/state/fight.h"
#include "data/state/fixed_texts.h"
#include "data/state/foe.h"
#include "data/state/grid_point.h"
#include "data/state/monster.h"
#include "engine/base/containers.h"
#include "engine/base/random.h"

#include <optional>
#include <string>

using OptionalTexts = List<std::optional<std::string>>;

struct RuleSet;

// clang-format off
// The state of all cells. Monsters and the hero are not in it.
struct Cells {
    CellGrid<bool> solid;                                    // a wall
    CellGrid<int> terrain;                                   // of Terrains; 0: none
    CellGrid<Thing> things;                                  // items, traps, doors, stalls and so on
    CellGrid<bool> covered;
};

// The sum of what the hero's class and worn items do for him.
struct HeroBonuses {
    int attack = 0, defence = 0;                             // in points
    int attackSteps = 0, defenceSteps = 0;
    int attackOnRats = 0;
    int reach = 0;                                           // how many cells beyond the next one he can strike
    int venom = 0;                                           // added to the poison damage of his blows
    bool knowsRats = false;                                  // rats weaker, beetles stronger; false: the other way round
    bool poisons = false;                                    // every blow poisons the monster
    bool moreCoins = false;
    bool healsByVictory = false;                             // a fifth of his maximum health
    bool keepsKeys = false;                                  // opens every door without using up a key
    bool seesAll = false;                                    // also sees traps that only another class can see
    bool burnsHalf = false;
    bool poisonedHalf = false;

    bool operator==(const HeroBonuses&) const = default;
};

// Health that poison and fire cost while the hero walks. Subtracted when he arrives.
struct WayLosses {
    int poison = 0, burn = 0;

    bool operator==(const WayLosses&) const = default;
};

// The hero: class, strength, items, skills and ailments.
struct Hero {
    GridPoint cell = {1, 1};
    List<int> keys = List<int>(3);                           // by colour
    int monsterAttackMalus = 0;                              // steps of 10 percent
    int heroClass = 0;                                       // of HeroKinds
    std::string figure = FigureSuffixA;                      // first or second figure, in look and voice
    std::string name;                                        // the hero's name in the quest board's run
    int level = 1;                                           // 20 levels for each world
    int experience = 0;
    float health = 10;                                       // at 0 or below the hero is defeated
    float energy = 10;                                       // pays for the three skills
    float ownHealth = 10;                                    // maximum without class, gear and bonuses
    float ownEnergy = 10;
    int healthBonusPercent = 0;
    int energyBonusPercent = 0;
    float attackBase = 0;                                    // without class, gear and bonuses
    float defenceBase = 0;
    int attackSteps = 0;                                     // permanent bonus steps, 10 percent each
    int defenceSteps = 0;
    int growsMost = 0;                                       // chosen at the last new level, a Growth value; 0: nothing

    // Calculated from the values above and the bag. Only RecomputeHero writes them.
    HeroBonuses bonuses;
    float healthMax = 10;
    float energyMax = 10;
    float healthTaken = 0;                                   // subtracted by the ailment that halves health
    float energyTaken = 0;
    int attackBonus = 0;                                     // steps of 10 percent, may be negative
    int defenceBonus = 0;
    float attack = 0;                                        // with all bonuses
    float defence = 0;
    int poisonAttackDamage = 1;                              // damage that his poisonous blows do to a monster

    Bag bag;
    int coins = 0;                                           // 0 to 999: pays for items, potions and upgrades
    int skillPoints = 0;                                     // 0 to 999: pays for skills and the cure
    List<bool> halved = List<bool>(4);                       // ailments that halve: attack, defence, health, energy
    int poisonDoses = 0;                                     // loses poisonDoses x poisonStrength health a turn
    int poisonStrength = 0;
    int poisonTurns = 0;                                     // turns left
    int burnTurns = 0;                                       // steps left, 4 when it starts
    bool caughtFire = false;                                 // the first fire damage comes at the end of his next step
    WayLosses wayLosses;                                     // subtracted when he arrives
    int weakenings = 0;                                      // each took 2 steps of attackBonus, 1 with a skill
    int regenerationTurns = 0;                               // turns for which Regrow still heals
    int energySkills = 0;                                    // energy skills learned; above 3 the strike grows stronger
    bool breakArmed = false;                                 // paid for, waits for its cell
    bool strikeArmed = false;                                // paid for, waits for its target
    int healPotions = 0;                                     // 0 to 20
    int energyPotions = 0;                                   // 0 to 20
    bool hasBigHeal = false;                                 // bought and not yet used
    Array<bool, 3> bought = {};                              // wearable items already bought on this board
    int skillTree = 0;                                       // 1 or 2, 0 before the choice
    int skillTier = 0;                                       // last skill bought: 1, 2 first branch, 3, 4 second branch, 0 none
    Array<bool, 4> skillsTaken = {};                         // two of each branch; see HasLearned
    int venomDoublings = 0;                                  // by DoubleVenom learned again, until the next level, board or venomous weapon
    bool resistsPoison = false;                              // half damage; 20 % more defence against snakes
    bool resistsWeakening = false;                           // a weakening takes 1 step instead of 2
    Array<int, 3> wornCharges = {3, 3, 3};                   // victories since the worn item's action; ready from 3
    int diceSetRow = 0;                                      // which of the hero's two dice sets is chosen
    int dice = 0;                                            // the hero's dice in BoardTables.HeroDice
    int action = 0;                                          // of Actions, on the action button
    int armedPlace = 0;                                      // where the armed action comes from, see Actions::At
    List<int> charges = List<int>(3);                        // charged abilities, ready at 100
    bool wardsOffWeakening = false;                          // by WardWeak, once
    bool wardsOffPoison = false;                             // by WardPoison, once
    bool reachesFarther = false;                             // by Reach: 1 cell, until the next attack
    bool ghostStrikeReady = false;                           // by GhostStrike: takes a ghost half its health
    bool unseen = false;                                     // by Cloak: no monster acts until the next fight or trap

    // Also part of file names. The check is for damaged files, which may contain an unknown class.
    std::string ClassName() const { return HeroClassNames[heroClass >= 0 && heroClass < 5 ? heroClass : 0]; }
    bool operator==(const Hero&) const = default;
};

// The level in play, without its cells.
struct Level {
    int sizeCode = 1;                                        // 1, 2 or 3: 16 x 12, 26 x 22 or 36 x 32 cells
    int width = 16;                                          // columns in use
    int height = 12;                                         // rows in use
    std::string title = DefaultTitleText;
    std::string note = DefaultNoteText;                      // the description under the title
    std::string author = DefaultFileText;                    // the player who made it
    float stamp = 0;                                         // first field of the level text, never read back
    int modeIndex = 0;                                       // mode that the board was made for, minus 1
    int bossLevel = 6;                                       // highest monster level; monsters at or above it are bosses
    int bossKind = 0;                                        // kind of the last boss found on the board
    int style = 0;                                           // 1: its boss is a Giant, 2: a Shadow, 0: any other
    OptionalTexts signs = OptionalTexts(10);                 // message n in element n - 1
    List<int> signsRead;                                     // messages that the player has read on this board
    OptionalTexts givers = OptionalTexts(10);                // what they offer, see ChoiceRecord
    OptionalTexts friends = OptionalTexts(10);
    OptionalTexts merchants = OptionalTexts(10);
    OptionalTexts traders = OptionalTexts(10);
    OptionalTexts summoners = OptionalTexts(10);
    int tileTheme = 1;                                       // numbered tile set 1 to 6, for scheme 0
    std::string tileVariant = TileVariantA;                  // TileVariantA or TileVariantB
};

// Statistics and progress of one run, over all its boards.
struct Run {
    List<int> skillsUsed = List<int>(3);                     // in this run
    List<int> defeated = List<int>(10);                      // monsters defeated, by kind
    int attackItems = 0;                                     // attack items taken
    int defenceItems = 0;
    int damageDealt = 0;
    int damageTaken = 0;
    int actionsUsed = 0;                                     // worth 10 points each
    int endCause = 0;                                        // of EndCauses; see CauseOfEnd
    List<int> levels;                                        // level numbers in the order of play
    int place = 0;                                           // levels passed in the run
    List<bool> specialLevelsTaken = List<bool>(5);           // special levels at hero level 20, 40 .. 100
    bool raisedForThisBoard = false;                         // already raised after the current special level
    bool worldIntroShown = true;                             // false: the panel for the new world is still to be shown
    List<bool> knownFlasks = List<bool>(12);                 // flask n in element n - 1
    List<bool> knownScrolls = List<bool>(30);
};

// The campaign that the board in play belongs to.
struct Campaign {
    std::string title;
    int place = 0;                                           // current level from 1; 0: the introduction
    int levelCount = 2;                                      // 1 to 10
    int number = -1;                                         // built-in campaign from 1; -1: any other
};

struct Game {
    Cells cells;
    List<std::string> litCells;                              // where torches burn: column, separator, row; see CellsInLight
    List<Monster> monsters;
    int monstersSoFar = 0;                                   // for Monster::number
    Hero hero;
    Level level;
    Run run;
    Campaign campaign;
    int mode = 1;                                            // of Modes; the editor has that of the journey
    bool hard = false;                                       // the hard course, with its own progress and records
    int world = 1;                                           // world of the level, for the puzzle and journey board
    int worldInPlay = 1;                                     // world of the run, for the campaign and quest board
    int worldOfGoods = 1;                                    // level of bought items, look of Giants and Shadows
    int savesLeft = 3;                                       // how many times this board may still be saved
    bool boardWon = false;                                   // quest and campaign: the hero left by the exit
    bool levelWaits = false;                                 // the last victory ended the board: the next level is offered on the next one
    int courseLevel = 1;                                     // level in play on the puzzle and journey board's course
    RandomSource luck = RandomSource();                      // random results of the rules; a copy gets the same ones
    ::Fight fight;
    ::Foe foe;
    const Discoveries* known = nullptr;                      // from all games of this player; null: nothing

    const RuleSet& Rules() const; // for this kind of board
    // The cell's content as the level text stores it: a monster or the hero if there is one, otherwise the
    // item, otherwise the terrain.
    Piece PieceAt(GridPoint cell) const;
    void Put(GridPoint cell, const Piece& piece); // replaces everything on the cell
    CellGrid<Piece> Pieces() const;               // all cells, for code that draws or changes levels
    void PutAll(const CellGrid<Piece>& pieces);

    void Open(GridPoint cell) { cells.covered[cell] = false; }
    void SetWall(GridPoint cell, bool is) { cells.solid[cell] = is; }
    void SetGround(GridPoint cell, int terrain) { cells.terrain[cell] = terrain; } // one of Terrains
    bool IsPlainFloor(GridPoint cell) const;      // no item, monster, hero, barrier or fire; it may be a wall
    bool IsBlocked(GridPoint cell) const;         // by itself or by a monster, covered or not
    bool IsCellBlocked(GridPoint cell) const;     // by its wall, ground or item; ignores hero and monsters
    bool IsOnEdge(GridPoint cell) const;          // in the outer ring
    int FindMonster(GridPoint cell) const;        // index in `monsters`, -1: none
    Monster* MonsterAt(GridPoint cell);           // null: none
    const Monster* MonsterAt(GridPoint cell) const;
    void RemoveMonster(GridPoint cell);

private:
    void Place(GridPoint cell, const Piece& piece);
};
// clang-format on
