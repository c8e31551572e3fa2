// A data folder of its own for a test, gone afterwards.
#pragma once

#include "engine/files.h"
#include "engine/log.h"

#include <cstdlib>
#include <gtest/gtest.h>

class SaveFolderTest : public testing::Test {
protected:
    std::string folder = Made();

    SaveFolderTest() {
        Files::SetDataFolder(folder);
        Log::SetQuiet(true);
    }
    ~SaveFolderTest() override {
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

// Tests that repeat something by chance do it far more often in the long run.
inline int Repeats(int usually, int inTheLongRun) {
    return std::getenv("COVERFELL_LONG") ? inTheLongRun : usually;
}
