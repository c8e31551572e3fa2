// The game without a window, past its start-up, for measures of its scenes.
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
