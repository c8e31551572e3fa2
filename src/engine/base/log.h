// The game's log: lines on standard error, and whoever listens. Failures of handlers count, so that a run
// without a window can end with an exit status.
#pragma once

#include <functional>
#include <string>

enum class LogKind { Error, Assert, Warning, Information, Exception };

namespace Log {

void Information(const std::string& text);
void Warning(const std::string& text);
void Error(const std::string& text);
// A handler failed: where says which object and which handler.
void Exception(const std::string& where, const std::string& text);

// The newest listener gets every line, one at a time; a line written while it runs does not reach it again.
void Listen(std::function<void(const std::string& text, const std::string& details, LogKind kind)> listener);

// Errors and exceptions since the start or the last ResetFailureCount.
int FailureCount();
void ResetFailureCount();

// Tests expect some failures and keep the output readable with this.
void SetQuiet(bool quiet);

} // namespace Log
