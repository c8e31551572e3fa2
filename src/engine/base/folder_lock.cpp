#include "engine/base/folder_lock.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

bool FolderLock::Take(const std::string& folder) {
    Release();
    handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    return handle < 0 || flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

void FolderLock::Release() {
    if (handle >= 0) close(handle);
    handle = -1;
}
