// The game's log: lines on standard error and for listeners. Failures of handlers count, so that a run
// without a window can end with an exit status.
#pragma once

#include <functional>
#include <string>

enum class LogKind { Error, Assert, Warning, Information, Exception };

namespace Log {

void Information(const std::string& text);
void Warning(const std::string& text);
void Error(const std::string& text);
// For a failed handler. `where` names the object and the handler.
void Exception(const std::string& where, const std::string& text);

// Receives every line while it exists. All listeners run on the game's thread: lines of other threads follow
// with the next frame. Lines that a listener writes are not sent to any listener.
class Listener {
public:
    using Call = std::function<void(const std::string& text, const std::string& details, LogKind kind)>;
    explicit Listener(Call call);
    ~Listener();
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;

    const Call call;
};
// Called by the engine once a frame.
void TellLinesOfOtherThreads();

// Errors and exceptions since the start or the last ResetFailureCount.
int FailureCount();
void ResetFailureCount();

// For tests that expect failures: prints nothing.
void SetQuiet(bool quiet);

} // namespace Log
