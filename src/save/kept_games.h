// The games that somebody can go on with: which boards are kept, for whom, and how far. Whatever happens to a
// game is told here, and one table says what becomes of its files. Nobody else names, writes or deletes them.
#pragma once

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"

#include <optional>

// Whose game it is, on which kind of board, and who made the board. Each has files of its own.
struct WhichGame {
    int kind;                         // one of Modes
    std::string maker = {};           // empty: a board of the game; else as it stands in the names of files
    std::string player = Player.name; // who plays

    static WhichGame Present();                                // the one in play
    static WhichGame Visited(int kind, const std::string& id); // on the board of another player
    bool IsOfTheGame() const { return maker.empty(); }
};

enum class GameEvent {
    BoardBegins, // the first one of a run, or the next
    Pauses,      // the window closes; other walls, other dice
    Saves,       // by himself, also to leave
    LeavesUnsaved,
    EntersExit,  // of a board of a run, which goes on behind it
    BeginsAgain, // on the same board
    Falls,       // and may try again
    Ends,        // won, lost for good or given up; or another game takes its place
};

// A board as its files hold it.
struct KeptBoard {
    Game game;
    BoardToOpen toOpen;
    std::string account = Player.account; // under which it was played; older files do not say it
    static KeptBoard Present() { return {.game = InPlay, .toOpen = ToOpen}; }
};

namespace KeptGames {

// Does to the files what the table says, and saves the progress. False: not all could be written. What is
// written is the game in play.
bool Tell(GameEvent event, const WhichGame& game = WhichGame::Present());

bool Has(const WhichGame& game, BoardStart state);
bool HasAny(const WhichGame& game);
// The newest that can be read, from this state on. What the files of older games lack is as in the game in
// play, but for the level of the course: that is 0 then.
std::optional<KeptBoard> Find(const WhichGame& game, BoardStart from = BoardStart::AsLeft);
bool TakeUp(BoardStart from = BoardStart::AsLeft); // the same, of the game in play: it goes on from there

List<std::string> Visits(int kind); // boards of other players that wait, by their ids
void DeleteForgotten();             // by each progress that is saved

} // namespace KeptGames
