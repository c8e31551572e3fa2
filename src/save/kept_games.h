// Keeps the games that a player can go on with. Report here whatever happens to a game: one table says what
// becomes of its files, and no other code names, writes or deletes them.
#pragma once

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"

#include <optional>

// Says which files belong to a game.
struct WhichGame {
    int kind;                         // one of Modes
    std::string maker = {};           // of the board, as in the names of files; empty: the game's own boards
    std::string player = Player.name; // who plays

    static WhichGame Present();                                // the game in play
    static WhichGame Visited(int kind, const std::string& id); // on a board of another player
    bool IsOfTheGame() const { return maker.empty(); }
};

enum class GameEvent {
    BoardBegins,   // the first board of a run, or the next one
    TurnEnds,      // and the game waits for the player
    Pauses,        // the window closes; the player chooses other walls or dice
    Saves,         // with the save button, or "Save and leave"
    LeavesUnsaved, // also by "Main menu" after a defeat
    EntersExit,    // of a board, and the run goes on
    BeginsAgain,   // on the same board
    Falls,         // the hero is defeated, and the player may try again
    Ends,          // won, lost for good or given up; or another game takes its place
};

// A board as its files hold it.
struct KeptBoard {
    Game game;
    BoardToOpen toOpen;
    static KeptBoard Present() { return {.game = InPlay, .toOpen = ToOpen}; }
};

namespace KeptGames {

// Does to the files what the table says, and saves the progress. False: not all could be written. The end of a
// turn is written in the background, without the progress.
bool Tell(GameEvent event, const WhichGame& game = WhichGame::Present(),
          const KeptBoard& board = KeptBoard::Present());

bool Has(const WhichGame& game, BoardStart state);
bool HasAny(const WhichGame& game);
// The newest state that can be read, from this one on. Values that the files of older games lack are as in the
// game in play, except the level of the course: 0.
std::optional<KeptBoard> Find(const WhichGame& game, BoardStart from = BoardStart::AsLeft);
bool TakeUp(BoardStart from = BoardStart::AsLeft); // finds the game in play, and goes on with it

List<std::string> Visits(int kind); // the ids of other players' boards that the player can go on with
void DeleteForgotten();             // called after each progress that was saved

} // namespace KeptGames
