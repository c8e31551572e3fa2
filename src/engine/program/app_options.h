// The command line: the program's own options, those the game has added, and --check.
#pragma once

#include "engine/program/app.h"

namespace GameOptions {
// False: one of them failed, and the log says why.
bool Use(const std::map<std::string, std::string>& given);
} // namespace GameOptions

namespace CommandLine {

enum class Outcome { Play, Done, Wrong };
// Done after --help; wrong options are reported on standard error.
Outcome Read(int argumentCount, char** arguments, AppOptions& options);
int Check(); // exit status of --check

} // namespace CommandLine
