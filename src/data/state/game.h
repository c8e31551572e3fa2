// The game in play, as a value: to try something out, copy it. Rules take it as a parameter and know no
// other.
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

using OptionalTexts = List<std::optional<std::string>>; // an empty place holds nothing

struct RuleSet;

// clang-format off
// What can be said of each cell.
struct Cells {
    CellGrid<bool> solid;                                    // a wall
    CellGrid<int> terrain;                                   // 0 none, 1 ring and barriers, 2 burning, 3 puts fire out
    CellGrid<Thing> things;                                  // what lies there
    CellGrid<bool> covered;                                  // not yet uncovered
};

// What his class and the things that he wears do for him, all together.
struct Gifts {
    int attack = 0, defence = 0;                             // points
    int attackSteps = 0, defenceSteps = 0;
    int attackOnRats = 0;
    int reach = 0;                                           // cells that he strikes across, beyond the next one
    int venom = 0;                                           // that his blows have more
    bool knowsRats = false;                                  // they are weaker then, and beetles stronger; else reversed
    bool poisons = false;                                    // with every blow
    bool moreCoins = false;                                  // for each victory
    bool healsByVictory = false;                             // a fifth of his health
    bool keepsKeys = false;                                  // every door opens, and no key is lost
    bool seesAll = false;                                    // traps that only another class sees
    bool burnsHalf = false;
    bool poisonedHalf = false;
};

// Health that his ailments take on a way.
struct WayLosses {
    int poison = 0, burn = 0;
};

// Who he is, what he has, wears and has learned, and what ails him.
struct Hero {
    GridPoint cell = {1, 1};
    List<int> keys = List<int>(3);                           // by colour
    int monsterAttackMalus = 0;                              // steps of 10 percent
    int heroClass = 0;                                       // 0 to 4
    std::string figure = FigureSuffixA;                      // first or second figure, in look and voice
    std::string name;                                        // the hero's name in the quest board's run
    int level = 1;                                           // 20 levels for each world
    int experience = 0;
    float health = 10;                                       // at 0 or below the hero falls
    float energy = 10;                                       // pays for the three skills
    float ownHealth = 10;                                    // the most that he has of himself
    float ownEnergy = 10;
    int healthBonusPercent = 0;                              // added to the maximum
    int energyBonusPercent = 0;
    float attackBase = 0;                                    // of himself, too
    float defenceBase = 0;
    int attackSteps = 0;                                     // of 10 percent, gained for good
    int defenceSteps = 0;
    int growsMost = 0;                                       // what he chose at his last new level, of Growth; 0 nothing

    // These follow from all the rest: RecomputeHero works them out, and nobody else writes them.
    Gifts gifts;
    float healthMax = 10;
    float energyMax = 10;
    float healthTaken = 0;                                   // by the ailment that halves it
    float energyTaken = 0;
    int attackBonus = 0;                                     // steps of 10 percent, may be negative
    int defenceBonus = 0;
    float attack = 0;                                        // in force
    float defence = 0;
    int poisonAttackDamage = 1;                              // of blows that poison

    Bag bag;
    int coins = 0;                                           // 0 to 999: items, potions, upgrades
    int skillPoints = 0;                                     // 0 to 999: skills and the cure
    List<bool> halved = List<bool>(4);                       // halved: attack, defence, health, energy
    int poisonDoses = 0;                                     // loses poisonDoses x poisonStrength health a turn
    int poisonStrength = 0;
    int poisonTurns = 0;                                     // turns left
    int burnTurns = 0;                                       // steps left, 4 when it starts
    bool caughtFire = false;                                 // and feels it with his next step
    WayLosses wayLosses;                                     // that he feels when he has arrived
    int weakenings = 0;                                      // each took 2 steps of attackBonus, 1 with a skill
    int regenerationTurns = 0;                               // turns that action 8 still heals
    int energySkills = 0;                                    // energy skills learned; above 3 the strike grows stronger
    bool breakArmed = false;                                 // paid for, waits for its cell
    bool strikeArmed = false;                                // paid for, waits for its target
    int healPotions = 0;                                     // 0 to 20
    int energyPotions = 0;                                   // 0 to 20
    bool hasBigHeal = false;                                 // bought and not yet used
    Array<bool, 3> bought = {};                              // what the stand of this board sells to wear
    int skillTree = 0;                                       // 1 or 2, 0 before the choice
    int skillTier = 0;                                       // bought last: 1, 2 first branch, 3, 4 second branch, 0 none
    Array<bool, 4> skillsTaken = {};                         // two of each branch; see HasLearned
    bool resistsPoison = false;                              // half damage; 20 % more defence against monster kind 4
    bool resistsWeakening = false;                           // a weakening takes 1 step instead of 2
    Array<int, 3> wornCharges = {3, 3, 3};                   // victories since the action of a worn thing; ready from 3
    int diceSetRow = 0;                                      // which of the hero's two dice sets is chosen
    int dice = 0;                                            // the hero's dice in BoardTables.HeroDice
    int action = 0;                                          // action 1 to 20 that the action button holds, 0 none
    int armedPlace = 0;                                      // of Actions: whose action waits for its target or a fight
    List<int> charges = List<int>(3);                        // charged abilities, ready at 100
    bool wardsOffWeakening = false;                          // action 2: wards off the next weakening
    bool wardsOffPoison = false;                             // action 3: wards off the next poisoning
    bool reachesFarther = false;                             // action 5: reach 1 longer until the next attack
    bool ghostStrikeReady = false;                           // action 13: 50 % against monster kind 5
    bool unseen = false;                                     // action 19: no monster acts until the next fight or trap

    // Shown, and part of file names. A damaged file may tell of a class that does not exist.
    std::string ClassName() const { return HeroClassNames[heroClass >= 0 && heroClass < 5 ? heroClass : 0]; }
};

// The level in play, but for its cells.
struct Level {
    int sizeCode = 1;                                        // 1, 2 or 3: 16 x 12, 26 x 22 or 36 x 32 cells
    int width = 16;                                          // columns in use
    int height = 12;                                         // rows in use
    std::string title = DefaultTitleText;
    std::string note = DefaultNoteText;                      // the description under the title
    std::string author = DefaultFileText;                    // the player who made it
    float stamp = 0;                                         // first field of the level text, never read back
    int modeIndex = 0;                                       // the mode the board was made for, less 1
    int bossLevel = 6;                                       // highest monster level; monsters at or above it are bosses
    int bossKind = 0;                                        // kind of the last boss that the build met
    int style = 0;                                           // 0 ordinary, 1 or 2 a board whose boss is of kind 8 or 9
    OptionalTexts signs = OptionalTexts(10);                 // message n in element n - 1
    OptionalTexts givers = OptionalTexts(10);                // panels of item kind 28, 6 fields
    OptionalTexts friends = OptionalTexts(10);               // panels of item kind 29, 6 fields
    OptionalTexts merchants = OptionalTexts(10);             // panels of item kind 30, 8 fields
    OptionalTexts traders = OptionalTexts(10);               // panels of item kind 31, 8 fields
    OptionalTexts summoners = OptionalTexts(10);             // panels of item kind 32, 8 fields
    int tileTheme = 1;                                       // numbered tile set 1 to 6, for scheme 0
    std::string tileVariant = TileVariantA;                  // TileVariantA or TileVariantB
};

// What one hero lives through, board after board.
struct Run {
    List<int> skillsUsed = List<int>(3);                     // in this run
    List<int> defeated = List<int>(10);                      // by kind
    int attackItems = 0;                                     // attack items taken
    int defenceItems = 0;
    int damageDealt = 0;
    int damageTaken = 0;
    int actionsUsed = 0;                                     // worth 10 points each
    int endCause = 0;                                        // 0 none yet, 1 monster, 4 burn, 5 poison trap, 6 spike trap
    List<int> levels;                                        // level numbers in the order of play
    int place = 0;                                           // levels passed in the run
    List<bool> specialLevelsTaken = List<bool>(5);           // special levels at hero level 20, 40 .. 100
    bool raisedForThisBoard = false;                                // so the world is raised only once for it
    bool worldIntroShown = true;                             // the panel of the new world has been shown
    List<bool> knownFlasks = List<bool>(12);                 // flask n in element n - 1
    List<bool> knownScrolls = List<bool>(30);
};

// The campaign that the board in play belongs to.
struct Campaign {
    std::string title;
    int place = 0;                                           // level in play from 1, 0 the introduction
    int levelCount = 2;                                      // 1 to 10
    int number = -1;                                         // built-in campaign in play from 1, -1 any other
};

// The game in play.
struct Game {
    Cells cells;
    List<std::string> litCells;                              // covered ones that a torch shows: column, separator, row
    List<Monster> monsters;
    int monstersSoFar = 0;                                   // each gets a number of its own
    Hero hero;
    Level level;
    Run run;
    Campaign campaign;
    int mode = 1;                                            // 1 puzzle board, 2 journey and editor, 3 quest, 4 campaign
    bool hard = false;                                       // the second course, with progress and records of its own
    int world = 1;                                           // as the level says; the puzzle and journey board go by it
    int worldInPlay = 1;                                     // in play; the campaign and quest board go by it
    int worldOfGoods = 1;                                    // level of bought items, art of monster kinds 8 and 9
    int savesLeft = 3;                                       // how many times this board may still be saved
    bool boardWon = false;                                   // quest and campaign: he has left it by its exit
    int courseLevel = 1;                                     // level in play on the puzzle and journey board's course
    RandomSource luck;                                       // of all that rules draw: a copy draws the same
    ::Fight fight;
    ::Foe foe;
    const Discoveries* known = nullptr;                      // of the player in all his games; null: nothing

    const RuleSet& Rules() const; // of its kind of board
    // One cell as a level tells it: who stands there, else what lies there, else the ground.
    Piece PieceAt(GridPoint cell) const;
    void Put(GridPoint cell, const Piece& piece); // in the place of all that
    CellGrid<Piece> Pieces() const;               // all cells, for those who draw levels or change them
    void PutAll(const CellGrid<Piece>& pieces);

    void Open(GridPoint cell) { cells.covered[cell] = false; }
    void SetWall(GridPoint cell, bool is) { cells.solid[cell] = is; }
    void SetGround(GridPoint cell, int terrain) { cells.terrain[cell] = terrain; } // one of Terrains
    bool IsPlainFloor(GridPoint cell) const;      // there is nothing and nobody, but a wall may be
    bool IsBlocked(GridPoint cell) const;         // nobody can enter it, covered or not
    bool IsCellBlocked(GridPoint cell) const; // whoever stands there
    bool IsOnEdge(GridPoint cell) const;          // in the outer ring
    int FindMonster(GridPoint cell) const;        // its place in the list, or -1
    Monster* MonsterAt(GridPoint cell);           // null: none
    const Monster* MonsterAt(GridPoint cell) const;
    void RemoveMonster(GridPoint cell);

private:
    void Place(GridPoint cell, const Piece& piece);
};
// clang-format on
