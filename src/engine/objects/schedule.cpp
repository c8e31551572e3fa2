/*
 * Keeps lists of the components that wait for Start or take part in each frame, and of delayed
 * calls and coroutines. Shown only queues a component; RunStarts calls Start and sorts it into the
 * lists that RunUpdates, RunLateUpdates and RunGui go through. The lists hold Refs, so a component
 * may be destroyed at any time and is then skipped and later dropped.
 */
#include "engine/objects/schedule.h"

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "engine/objects/world.h"

#include <algorithm>

namespace {

// Dead Refs must go first, because the comparison would throw on them. The sort is stable:
// components with equal order numbers keep their order in the list.
void SortByOrder(std::vector<Ref<Component>>& list) {
    std::erase_if(list, [](const auto& component) { return !component; });
    std::stable_sort(list.begin(), list.end(), [](const auto& a, const auto& b) {
        return a->Class().OrderNumber() < b->Class().OrderNumber();
    });
}

} // namespace

void Schedule::Shown(Component& component) {
    if (!component.started) starting.push_back(&component);
    // A component that is hidden and shown again is still listed, so it does not get each message
    // twice.
    if (component.listed) return;
    const auto& overridden = component.Class().Overridden();
    if (!overridden.update && !overridden.lateUpdate && !overridden.onGui) return;
    component.listed = true;
    newlyShown.push_back(&component);
}

void Schedule::RunStarts() {
    // A Start can show further components. They land in the emptied list, and the loop goes on
    // until they have had their Start too.
    while (!starting.empty()) {
        Called now = std::move(starting);
        starting.clear();
        SortByOrder(now);
        for (const auto& reference : now) {
            Component* component = reference.Try();
            // An earlier Start may have destroyed or hidden this one. If hidden, it stays
            // unstarted, and Shown queues it again. The last test catches a component that was
            // queued twice.
            if (!component || !component->shown || component->started) continue;
            // Set before the call, so that a Start that throws is not repeated.
            component->started = true;
            World::Guard([=] { return component->Description() + ".Start"; }, [=] { component->Start(); });
        }
    }
    if (newlyShown.empty()) return;
    for (const auto& component : newlyShown) {
        if (!component) continue;
        const auto& overridden = component->Class().Overridden();
        if (overridden.update) updating.push_back(component);
        if (overridden.lateUpdate) lateUpdating.push_back(component);
        if (overridden.onGui) drawingGui.push_back(component);
    }
    newlyShown.clear();
    SortByOrder(updating);
    SortByOrder(lateUpdating);
    SortByOrder(drawingGui);
}

void Schedule::CallAll(Called& list, void (Component::*message)(), const char* name) {
    // Components shown during these calls go to newlyShown, so the list does not grow here. The
    // state is tested just before each call, as an earlier one may have changed it.
    for (std::size_t i = 0; i < list.size(); ++i) {
        Component* component = list[i].Try();
        if (!component || !component->shown || !component->enabled) continue;
        World::Guard([=] { return component->Description() + "." + name; }, [=] { (component->*message)(); });
    }
}

void Schedule::RunUpdates() {
    CallAll(updating, &Component::Update, "Update");
}
void Schedule::RunLateUpdates() {
    CallAll(lateUpdating, &Component::LateUpdate, "LateUpdate");
}
void Schedule::RunGui() {
    CallAll(drawingGui, &Component::OnGui, "OnGui");
}

void Schedule::After(Component& component, float seconds, std::function<void()> call) {
    delayed.emplace(double(Time::Now()) + seconds, Delayed{&component, std::move(call)});
}

void Schedule::RunDelayedCalls() {
    std::vector<Delayed> due;
    // Includes calls due exactly now: one asked for at 10 with 0.5 seconds runs once the time is
    // 10.5 or later.
    auto end = delayed.upper_bound(Time::Now());
    // Taken out before the first call, because a call may use After. Even with 0 seconds, the new
    // one waits for the next RunDelayedCalls.
    for (auto entry = delayed.begin(); entry != end; ++entry) due.push_back(std::move(entry->second));
    delayed.erase(delayed.begin(), end);
    for (const Delayed& entry : due) {
        Component* component = entry.owner.Try();
        // Only a destroyed owner cancels the call; a hidden or disabled one still gets it.
        if (!component) continue;
        World::Guard([=] { return component->Description() + ", delayed call"; }, entry.call);
    }
}

RunningCoroutine Schedule::Run(Component& component, Coroutine routine) {
    auto waiting = std::make_shared<Waiting>(
        Waiting{std::move(routine), Ref<Component>(&component), std::make_shared<bool>(false), false});
    // Listed before the first step, so that StopCoroutines also finds it when called from within
    // that step.
    coroutines.push_back(waiting);
    Step(*waiting);
    return RunningCoroutine(waiting->ended);
}

void Schedule::Step(Waiting& waiting) {
    Coroutine::Handle handle = waiting.routine.Get();
    const Component* owner =
        waiting.owner.Try(); // stays in memory until the end of this frame, even if the coroutine destroys it
    // Makes RemoveEnded keep the entry, since a coroutine must not be freed while it is executing.
    waiting.running = true;
    handle.resume();
    waiting.running = false;
    // Taken out of the promise, so that it is reported once, and thrown again inside Guard.
    if (auto failure = std::exchange(handle.promise().failure, nullptr)) {
        World::Guard([=] { return owner->Description() + ", coroutine"; },
                     [=] { std::rethrow_exception(failure); });
    }
    if (handle.done()) *waiting.ended = true;
}

void Schedule::RunCoroutines() {
    // Coroutines that start during this loop have already run until their first wait. They continue in the
    // next frame.
    std::size_t count = coroutines.size();
    for (std::size_t i = 0; i < count; ++i) {
        // A copy of the pointer: the step may start coroutines, and the growing vector would move
        // its elements.
        std::shared_ptr<Waiting> waiting = coroutines[i];
        if (*waiting->ended || !waiting->owner) continue;
        auto& condition = waiting->routine.Get().promise().waitsFor;
        // Stays true if the condition throws, so the coroutine goes on instead of waiting for a
        // broken condition.
        bool over = true;
        World::Guard([] { return std::string("wait of a coroutine"); },
                     [&] { over = !condition || condition(); });
        if (over) Step(*waiting);
    }
    RemoveEnded();
}

void Schedule::StopCoroutines(Component& component) {
    for (const auto& waiting : coroutines) {
        // Only marks it. RemoveEnded frees it later, so a coroutine can stop itself.
        if (waiting->owner.Try() == &component) *waiting->ended = true;
    }
}

void Schedule::RemoveEnded() {
    std::erase_if(coroutines, [](const auto& waiting) {
        if (!waiting->owner) *waiting->ended = true;
        return *waiting->ended && !waiting->running;
    });
}

void Schedule::Clear() {
    starting.clear();
    newlyShown.clear();
    updating.clear();
    lateUpdating.clear();
    drawingGui.clear();
    delayed.clear();
    coroutines.clear();
}
