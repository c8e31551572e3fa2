// All that scenes share and hand to one another, kept for the life of the program. Include it only to begin
// everything again; the headers below have the single parts.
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
    // Built once, in game_state.cpp: there is much to copy.
    GameStateData();
    GameStateData(const GameStateData&);
    GameStateData& operator=(const GameStateData&);
    ~GameStateData();

    // One "Name = value" a line, without the account's password.
    std::string Describe() const;
};

extern GameStateData GameState;
