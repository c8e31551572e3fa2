// Turns names that players type into safe file names. Whatever a name contains, its file stays in its
// folder.
#pragma once

#include <string>

// Keeps letters, digits, space, "-", "_" and everything outside ASCII; any other byte becomes %XX.
std::string FileNameOf(const std::string& name);
std::string NameOfFile(const std::string& fileName); // the reverse of FileNameOf
