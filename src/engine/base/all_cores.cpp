#include "engine/base/all_cores.h"

#include <condition_variable>
#include <mutex>
#include <thread>
#include <vector>

namespace {

struct Job {
    const std::function<void()>& work;
    unsigned wanted, running = 0;
};

// Threads that wait for the next job. Each frame has some jobs, too short to start new threads for them.
class Helpers {
public:
    Helpers() {
        for (unsigned i = 1; i < std::thread::hardware_concurrency(); ++i) {
            threads.emplace_back([this](std::stop_token stop) { Help(stop); });
        }
    }

    void Run(const std::function<void()>& work) {
        Job job{work, static_cast<unsigned>(threads.size())};
        {
            std::lock_guard lock(mutex);
            jobs.push_back(&job);
        }
        comes.notify_all();
        work();
        std::unique_lock lock(mutex);
        std::erase(jobs, &job); // helpers that have not started need not do so any more
        ended.wait(lock, [&] { return job.running == 0; });
    }

private:
    void Help(std::stop_token stop) {
        std::unique_lock lock(mutex);
        while (comes.wait(lock, stop, [this] { return !jobs.empty(); })) {
            Job& job = *jobs.back();
            if (--job.wanted == 0) jobs.pop_back();
            ++job.running;
            lock.unlock();
            job.work();
            lock.lock();
            if (--job.running == 0) ended.notify_all();
        }
    }

    std::mutex mutex;
    std::condition_variable_any comes;
    std::condition_variable ended;
    std::vector<Job*> jobs;
    std::vector<std::jthread> threads;
};

} // namespace

void RunOnAllCores(const std::function<void()>& work) {
    static Helpers& helpers =
        *new Helpers; // never deleted: after a fork the other process has no such threads to end
    helpers.Run(work);
}
