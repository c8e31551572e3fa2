// A data folder of its own for a test, gone afterwards.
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
        GuardedFiles::BeginAnew();
        Log::SetQuiet(true);
    }
    ~SaveFolderTest() override {
        Preferences::Save(); // else they would come back later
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

// Puts a file there that the disk can't read.
inline void MakeUnreadable(const std::string& path) {
    Files::Delete(path);
    std::filesystem::create_symlink("/proc/self/mem", path);
}

// While it lives, no file can grow beyond so many bytes: writing fails as on a full disk.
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
