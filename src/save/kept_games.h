// Saves the games that a player can continue. Report every GameEvent with UpdateFiles: a table then decides
// which files are written or deleted. No other code names, writes or deletes these files.
#pragma once

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"

#include <optional>

// Identifies a saved game, and so its files.
struct WhichGame {
    int kind;               // one of Modes
    std::string maker = {}; // who made the board, as in file names; empty: the game's own boards
    std::string account = Player.account;

    static WhichGame Present();                                // the game in play
    static WhichGame Visited(int kind, const std::string& id); // a game on another player's board
    bool IsOfTheGame() const { return maker.empty(); }
};

enum class GameEvent {
    BoardBegins,    // the first or next board of a run
    TurnEnds,       // the game waits for the player's next move
    Pauses,         // the window closes, or the player goes to choose other walls or dice
    Saves,          // the player uses the save button
    SavesAndLeaves, // the same, but the player also leaves the board, even if the disk is full
    LeavesUnsaved,  // the player leaves without saving, or after a defeat
    EntersExit,     // the hero leaves the board by its exit, and the run continues
    BeginsAgain,    // the player restarts the same board
    Falls,          // the hero is defeated, and the player can try again
    Ends,           // the game is won, lost for good, given up, or replaced by another
};

// The data in a saved board's file.
struct KeptBoard {
    Game game;
    BoardToOpen toOpen;
    static KeptBoard Present() { return {.game = InPlay, .toOpen = ToOpen}; }
};

namespace KeptGames {

// Writes and deletes files as the table says, and saves the progress. False: not everything could be
// written. At the end of a turn it writes in the background, without the progress.
bool UpdateFiles(GameEvent event, const WhichGame& game = WhichGame::Present(),
                 const KeptBoard& board = KeptBoard::Present());

// Identifies the state of a game. It stays the same until the player does something.
std::uint64_t StateOf(KeptBoard board);

bool Has(const WhichGame& game, BoardStart state);
bool HasAny(const WhichGame& game);
// Returns the newest readable state, starting with `from` and going on to older ones. Values that a file
// lacks are taken from the game in play, except those that belong only to the saved board: they are empty,
// and the level of the course is 0.
std::optional<KeptBoard> Find(const WhichGame& game, BoardStart from = BoardStart::AsLeft);
// Finds the saved state of the game in play, and continues it.
bool TakeUp(BoardStart from = BoardStart::AsLeft);

// Games that the account in use may not play, for example because it was restricted later.
List<WhichGame> Forbidden();
// For a game that doesn't fit the new progress: keeps copies of its files. After a power cut before the new
// progress is saved, the player goes on with the old one and this game.
void PutAside(const WhichGame& game);
List<std::string> Visits(int kind); // ids of other players' boards that the player can continue
void StartAllOver(); // begins a new game and deletes the boards in play, except for other players' boards
// Deletes the files of games that are over. Call it after saving the progress, and save that again if this
// returns true: it has changed.
bool DeleteForgotten();

} // namespace KeptGames
