// Runs the game without a window, to measure its scenes.
#pragma once

#include "engine/objects/scene.h"
#include "engine/program/app.h"

inline void StartGame() {
    AppOptions options;
    options.headless = true;
    options.scene = "MainMenu";
    App::Start(options);
    while (CurrentScene() != "MainMenu" || IsSceneLoading()) App::RunFrame();
}

inline void OpenScene(const std::string& name) {
    LoadScene(name);
    App::RunFrame();
    App::RunFrame();
}
