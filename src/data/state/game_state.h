// What all scenes share, kept for the life of the program: the game in play, and what outlives it. Scenes
// hand things to one another through it, and the progress store saves most of it.
#pragma once

#include "data/state/board_record.h"
#include "data/state/board_start.h"
#include "data/state/game.h"
#include "data/state/menu_choice.h"
#include "data/state/png_picture.h"

template<class T> List<List<T>> Rows(int rows, int columns) {
    return List<List<T>>(rows, List<T>(columns));
}

std::string OwnNetworkAddress(); // as text, looked up once; "0.0.0.0" without a network

// clang-format off
// What one scene asks of the next.
struct BoardToOpen {
    std::string origin = PlayModes::Course;                  // one of PlayModes: where the board in play comes from
    std::string scene = "Start";                             // where the loadout screen goes on to
    BoardStart start = BoardStart::NewRun;                   // of the board whose scene opens next, see OpenBoard
    std::string levelText = DefaultLevelText;                // the whole level as one text
    std::string startText;                                   // levelText at the start of the board, for a restart
    OptionalTexts campaignLevels = OptionalTexts(10);        // level k in element k - 1
    OptionalTexts campaignStories = OptionalTexts(11);       // 0 intro, k after level k
    std::string recordName = "level-1";                      // resource, file or record that holds the level in play
    std::string campaignText;                                // the whole campaign as one text
    SavedMonsters monsters;                                  // of a saved board
};

struct BoardSlot {
    std::string title, note; // no title: it is empty
};

// What the player has reached and collected.
struct PlayerProgress : Discoveries {
    Array<BoardRecord, 5> boards = {{{}, {31}, {125}, {}, {}}};
    MenuChoice chosen;
    List<List<std::string>> heroNames = Rows<std::string>(2, 5); // [figure][class], empty: the name of the player
    List<bool> heroesUnlocked = List<bool>(5);               // by class
    List<std::string> bagsNormal = List<std::string>(5);     // kept for each hero class, normal course
    List<std::string> bagsHard = List<std::string>(5);       // and hard course
    List<List<int>> loadout = Rows<int>(3, 5);               // [first, second, looked at last][class], -1 empty
    List<int> ownedDice = List<int>(2);                      // element i is i when dice set i is owned, else 0
    List<bool> newDice = List<bool>(71);                     // dice sets not looked at yet
    List<std::string> recordsNormal;                         // the best 15 runs, highest score first, 48 fields each
    List<std::string> recordsHard;
    List<std::string>& Records(bool hardCourse) { return hardCourse ? recordsHard : recordsNormal; }
    int newRecordRank = 0;                                   // place of the last run in that list, from 1
    bool newRecordPending = false;                           // the record screen still has to mark it
    bool newRecordHard = false;                              // in the list of the hard course
    List<int> levelsLastPlayed = List<int>(5);               // the same courses; 0: use levelsReached
    bool hardCourseOpen = false;
    bool puzzlesOpen = false;
    bool questOpen = false;
    List<bool> firstVisits = List<bool>(4);                  // help still to be shown: editor, puzzle, journey, others
    float stamp = 0;                                         // shown on the main menu
    Array<BoardSlot, 4> slots;                               // of the editor; the boards lie in files
    List<std::string> recentBoards;                          // the last 10 opened, newest at the end
    Array<List<std::string>, 5> keptTexts;                   // five lists by kind; element i of all six is one level
    Array<List<std::string>, 5> keptNames;
    Array<List<int>, 5> keptSizes;                           // size codes
    Array<List<int>, 5> keptWorlds;                          // worlds
    Array<List<std::string>, 5> keptIds;
    Array<List<PngPicture>, 5> keptPreviews;                 // 64 x 64
    int unusedValue = 0;
};

// How he likes it.
struct PlayerSettings {
    float musicVolume = 0.8f;
    float soundVolume = 1;
    bool throwsDice = true;                                  // dice are thrown, not only rolled
    bool waitsForTap = false;                                // after a fight, instead of going on after 2 seconds
    bool showsHints = true;                                  // when an ability or action is armed
    bool showsThrow = true;                                  // the two panels beside the dice
    bool viewFollowsHero = true;                             // else the view scrolls only at the edges
    bool shakes = true;                                      // things shake when they are hit
    int tileScheme = 1;                                      // 0 numbered tile sets, 1 tiles of the world
};

// Who plays.
struct AccountState {
    std::string name = DefaultFileText;                      // shown, and the file name of the progress
    std::string account = DefaultFileText;
    std::string password = DefaultFileText;                  // never saved in clear text, never logged
    bool restricted = false;                                 // may play only the first levels, and none of the hard course
    std::string address = OwnNetworkAddress();               // shown by the main menu's mode panel
    bool changed = false;                                    // the menu has to show it
};

// The board editor and its lists.
struct EditorState {
    int firstHeroLevel = 1;                                  // first hero level of the world that is worked on
    bool pieceCarried = false;                               // a picked-up piece is being carried
    bool fileWasPicked = false;                              // a file was picked: the editor opens it on its next frame
    bool recordWasPicked = false;                            // the editor opens the record named by recordName
    int listTab = 1;                                         // saved-board list: 1 boards of mode 1, 2 the others
    int zoom = 1;                                            // as in BoardViewState; stays while he tries his board
    std::string campaign;                                    // name under which the one in work was opened or saved
};

// The board of another player that is played or rated.
struct VisitedBoard {
    std::string id;                                          // shared level being played or rated
    int rating = 0;                                          // 0 to 5
    int tagA = 0;                                            // tags that players gave most, 1 to 9
    int tagB = 0;
    std::string nextAddress;                                 // where the next level is asked for
    int placeInList = 0;                                     // place in the list being played
};

// What is seen of the board.
struct BoardViewState {
    float viewX = -32;                                       // where the view of the board moves to
    float viewY = -32;
    int zoom = 0;                                            // 0, 1 or 2: scale 1, 0.75 or 0.5
    GridPoint pointedAt;                                     // tapped last, shown by the status panel
};

struct GameStateValues {
    Game game;
    BoardToOpen toOpen;
    PlayerProgress progress;
    PlayerSettings settings;
    AccountState player;
    EditorState editing;
    VisitedBoard visiting;
    BoardViewState look;
};

// All of it, for who begins afresh.
struct GameStateData : GameStateValues {
    // Built once, in game_state.cpp: there is much to copy.
    GameStateData();
    GameStateData(const GameStateData&);
    GameStateData& operator=(const GameStateData&);
    ~GameStateData();

    // One "Name = value" a line, without the account's password.
    std::string Describe() const;
};
// clang-format on

extern GameStateData GameState;
inline constinit Game& InPlay = GameState.game;
inline constinit BoardToOpen& ToOpen = GameState.toOpen;
inline constinit PlayerProgress& Progress = GameState.progress;
inline constinit PlayerSettings& Settings = GameState.settings;
inline constinit AccountState& Player = GameState.player;
inline constinit EditorState& Editing = GameState.editing;
inline constinit VisitedBoard& Visiting = GameState.visiting;
inline constinit BoardViewState& BoardLook = GameState.look;

inline Piece PieceAt(GridPoint cell) {
    return InPlay.PieceAt(cell);
}
