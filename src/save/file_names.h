// Names that players give, as names of files. Whatever a name contains, its file lies in the folder it
// belongs to.
#pragma once

#include <string>

// Letters, digits, space, "-" and "_" stay, as does everything outside ASCII; any other byte becomes %XX.
std::string FileNameOf(const std::string& name);
std::string NameOfFile(const std::string& fileName); // the way back
