// Keeps a folder for this program alone. The system lets go of it when the program ends, however it ends.
#pragma once

#include <string>

class FolderLock {
public:
    FolderLock() = default;
    ~FolderLock() { Release(); }
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // False: another program has it. Where the system knows no locks there is nothing to wait for.
    bool Take(const std::string& folder);
    void Release();

private:
    int handle = -1;
};
