// Saves and loads boards in tests that show no board.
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
