// Gives a test an empty data folder, and deletes it at the end.
#pragma once

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/base/preferences.h"
#include "save/guarded_files.h"

#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <sys/resource.h>

class SaveFolderTest : public testing::Test {
protected:
    std::string folder = Made();

    SaveFolderTest() {
        Files::SetDataFolder(folder);
        GuardedFiles::ForgetAll();
        Log::SetQuiet(true);
    }
    ~SaveFolderTest() override {
        Preferences::Save(); // otherwise they would be written into the next folder
        Files::Delete(folder);
        Files::SetDataFolder(oldFolder);
        Log::SetQuiet(false);
        Log::ResetFailureCount();
    }

private:
    std::string oldFolder = Files::DataFolder();

    static std::string Made() {
        std::string name = testing::TempDir() + "coverfell-XXXXXX";
        return mkdtemp(name.data());
    }
};

// Creates a file that can't be read.
inline void MakeUnreadable(const std::string& path) {
    Files::Delete(path);
    std::filesystem::create_symlink("/proc/self/mem", path);
}

// As long as this object exists, no file can grow beyond this size. Writing fails as on a full disk.
class FullDisk {
public:
    explicit FullDisk(rlim_t bytes) {
        getrlimit(RLIMIT_FSIZE, &usual);
        std::signal(SIGXFSZ, SIG_IGN);
        rlimit small = {bytes, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &small);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &usual);
        std::signal(SIGXFSZ, SIG_DFL);
    }

private:
    rlimit usual;
};
