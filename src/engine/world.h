// The engine's side of objects and scenes: who exists, who is called when. Games use scene.h.
#pragma once

#include "engine/scene.h"

class World {
public:
    // One frame in its order: scene switch, starts, updates, delayed calls, coroutines, tweens, late updates,
    // removal. Time and input have been brought up to date before.
    static void RunFrame();
    static void RunGui();
    // Ends everything, kept objects included.
    static void Clear();

    // Runs a call into game code. A failure ends it, is logged with this place, and false comes back.
    static bool Guard(const std::function<std::string()>& where, const std::function<void()>& call);

    // Steps of other engine modules inside a frame.
    enum class Step { Physics, Gestures, Animation, BeforeDrawing };
    static void AddStep(Step step, std::function<void()> call);

    static int ObjectCount();
    // Calls OnPause of every active component.
    static void SetPaused(bool paused);
};
