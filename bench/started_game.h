// The game without a window, from the end of its start-up to the end of the block.
#pragma once

#include "data/game_state.h"
#include "engine/app.h"
#include "engine/scene.h"

struct StartedGame {
    StartedGame() {
        AppOptions options;
        options.headless = true;
        options.scene = "MainMenu";
        App::Start(options);
        while (CurrentScene() != options.scene && App::RunFrame()) continue;
        GameState.FirstVisitFlags.assign(4, false); // no help at first
    }
    ~StartedGame() { App::Stop(); }

    // Up to the frame in which the scene stands.
    static void Open(const std::string& scene) {
        while (IsSceneLoading()) App::RunFrame();
        LoadScene(scene);
        App::RunFrame();
    }
};
