// All state that scenes share, kept while the program runs. Include this header only to reset everything;
// otherwise include the header of the part that you need.
#pragma once

#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/board_view_state.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/state/player_settings.h"
#include "data/state/visited_board.h"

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

struct GameStateData : GameStateValues {
    // Defined in game_state.cpp, so that this large struct is not compiled into every file that copies it.
    GameStateData();
    GameStateData(const GameStateData&);
    GameStateData& operator=(const GameStateData&);
    ~GameStateData();

    // One "Name = value" per line, without the account's password.
    std::string Describe() const;
};

extern GameStateData GameState;
