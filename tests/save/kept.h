// Boards that are kept and taken up without a board on the screen.
#pragma once

#include "data/state/in_play.h"
#include "save/kept_games.h"

inline bool KeepBoard(int kind, GameEvent event = GameEvent::Pauses) {
    InPlay.mode = kind;
    return KeptGames::UpdateFiles(event);
}

inline bool TakeUpBoard(int kind, BoardStart from = BoardStart::AsLeft) {
    InPlay.mode = kind;
    return KeptGames::Has(WhichGame::Present(), from) && KeptGames::TakeUp(from);
}
