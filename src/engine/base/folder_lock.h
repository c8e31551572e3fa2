// Reserves a folder for this program. The system releases it when the program ends, however it ends.
#pragma once

#include <string>

class FolderLock {
public:
    FolderLock() = default;
    ~FolderLock() { Release(); }
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // False: another program uses the folder. Always true on systems without such locks.
    bool Take(const std::string& folder);
    void Release();

private:
    int handle = -1;
};
