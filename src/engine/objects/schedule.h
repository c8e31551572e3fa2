// Calls components at the right time: starts, updates of every frame, delayed calls, coroutines.
#pragma once

#include "engine/objects/component.h"

#include <map>
#include <memory>
#include <vector>

class Schedule {
public:
    void Shown(Component& component); // it has become active: sends Start and then the messages of each frame
    void StopCoroutines(Component& component); // its object was hidden
    void After(Component& component, float seconds, std::function<void()> call);
    RunningCoroutine Run(Component& component, Coroutine routine);

    void RunStarts();
    void RunUpdates();
    void RunLateUpdates();
    void RunGui();
    void RunDelayedCalls();
    void RunCoroutines();
    void RemoveEnded(); // frees coroutines whose component is gone
    void Clear();

private:
    using Called = std::vector<Ref<Component>>;
    struct Waiting {
        Coroutine routine;
        Ref<Component> owner;
        std::shared_ptr<bool> ended;
        bool running = false;
    };
    void CallAll(Called& list, void (Component::*message)(), const char* name);
    void Step(Waiting& waiting);

    Called starting, newlyShown, updating, lateUpdating, drawingGui;
    struct Delayed {
        Ref<Component> owner;
        std::function<void()> call;
    };
    std::multimap<double, Delayed> delayed; // by time; equal times in the order of the calls
    std::vector<std::shared_ptr<Waiting>> coroutines;
};
