#include "engine/base/log.h"

#include <atomic>
#include <cstdio>
#include <mutex>

namespace {

std::function<void(const std::string&, const std::string&, LogKind)> listener;
bool insideListener = false;
std::atomic<int> failures = 0;
std::atomic<bool> quiet = false;
std::mutex outputMutex;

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

void Write(LogKind kind, const std::string& text, const std::string& details) {
    if (kind == LogKind::Error || kind == LogKind::Assert || kind == LogKind::Exception) ++failures;
    if (!quiet) {
        std::lock_guard lock(outputMutex);
        std::fprintf(stderr, "%s: %s%s%s\n", Word(kind), details.c_str(), details.empty() ? "" : ": ",
                     text.c_str());
    }
    if (!listener || insideListener) return;
    insideListener = true;
    try {
        listener(text, details, kind);
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "failure: log listener: %s\n", failure.what());
    }
    insideListener = false;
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

void Listen(std::function<void(const std::string&, const std::string&, LogKind)> newListener) {
    listener = std::move(newListener);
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
