// Shares out work that falls into independent parts.
#pragma once

#include <algorithm>
#include <atomic>
#include <cstddef>
#include <thread>
#include <vector>

// Runs work(0) to work(count - 1), each once, and returns when all are done.
template<class Work> void OnAllCores(std::size_t count, const Work& work) {
    std::atomic<std::size_t> next = 0;
    auto run = [&] {
        for (std::size_t i; (i = next++) < count;) work(i);
    };
    std::vector<std::jthread> others;
    std::size_t threads = std::min<std::size_t>(count, std::max(1u, std::thread::hardware_concurrency()));
    for (std::size_t i = 1; i < threads; ++i) others.emplace_back(run);
    run();
}
