// Runs independent parts of a job on all processor cores.
#pragma once

#include <atomic>
#include <cstddef>
#include <functional>

// Runs `work` on this thread and on a helper for each other core. Returns when all have ended. Can be called
// from any thread.
void RunOnAllCores(const std::function<void()>& work);

// Runs work(0) to work(count - 1), each once, and returns when all are done.
template<class Work> void OnAllCores(std::size_t count, const Work& work) {
    std::atomic<std::size_t> next = 0;
    RunOnAllCores([&] {
        for (std::size_t i; (i = next++) < count;) work(i);
    });
}
