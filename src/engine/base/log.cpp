#include "engine/base/log.h"

#include <atomic>
#include <cstdio>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace {

struct Line {
    std::string text, details;
    LogKind kind;
};

const std::thread::id gameThread = std::this_thread::get_id();
std::vector<const Log::Listener*> listeners;
bool telling = false;
std::atomic<int> failures = 0;
std::atomic<bool> quiet = false;
std::mutex mutex; // for the output, and for lines of other threads
std::vector<Line> linesOfOthers;

const char* Word(LogKind kind) {
    switch (kind) {
    case LogKind::Error: return "error";
    case LogKind::Assert: return "assert";
    case LogKind::Warning: return "warning";
    case LogKind::Information: return "info";
    case LogKind::Exception: return "failure";
    }
    return "";
}

void CallListeners(const Line& line) {
    if (std::exchange(telling, true)) return;
    for (std::size_t i = 0; i < listeners.size(); ++i) {
        try {
            listeners[i]->call(line.text, line.details, line.kind);
        } catch (const std::exception& failure) {
            std::fprintf(stderr, "failure: log listener: %s\n", failure.what());
        }
    }
    telling = false;
}

void Write(LogKind kind, const std::string& text, const std::string& details) {
    if (kind == LogKind::Error || kind == LogKind::Assert || kind == LogKind::Exception) ++failures;
    const bool byGame = std::this_thread::get_id() == gameThread;
    {
        std::lock_guard lock(mutex);
        if (!quiet) {
            std::fprintf(stderr, "%s: %s%s%s\n", Word(kind), details.c_str(), details.empty() ? "" : ": ",
                         text.c_str());
        }
        if (!byGame) linesOfOthers.push_back({text, details, kind});
    }
    if (byGame) CallListeners({text, details, kind});
}

} // namespace

namespace Log {

void Information(const std::string& text) {
    Write(LogKind::Information, text, "");
}
void Warning(const std::string& text) {
    Write(LogKind::Warning, text, "");
}
void Error(const std::string& text) {
    Write(LogKind::Error, text, "");
}
void Exception(const std::string& where, const std::string& text) {
    Write(LogKind::Exception, text, where);
}

Listener::Listener(Call call) : call(std::move(call)) {
    listeners.push_back(this);
}
Listener::~Listener() {
    std::erase(listeners, this);
}

void TellLinesOfOtherThreads() {
    std::vector<Line> lines;
    {
        std::lock_guard lock(mutex);
        lines.swap(linesOfOthers);
    }
    for (const Line& line : lines) CallListeners(line);
}

int FailureCount() {
    return failures;
}
void ResetFailureCount() {
    failures = 0;
}
void SetQuiet(bool value) {
    quiet = value;
}

} // namespace Log
