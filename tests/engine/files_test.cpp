/*
 * Checks that writing a file either replaces it whole or leaves the old one as it was, and that
 * preferences survive in a text file which players may edit. The file tests write below the test's
 * own folder, then compare the content and often the folder listing too, so that an extra file
 * left behind also counts as an error. The preference tests depend on the data folder in use:
 * changing it saves what is pending, and changing it back shows what the file holds.
 */
#include "engine/base/files.h"

#include "engine/base/preferences.h"
#include "save/save_folder.h"

#include <sys/mount.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

class FilesTest : public SaveFolderTest {};
class PreferencesTest : public SaveFolderTest {};

TEST_F(FilesTest, ReplacesAWholeFileAndCreatesItsFolders) {
    std::string path = folder + "/a/b/text";
    Files::Replace(path, "a long text");
    // The second text is shorter than the first, so a remaining end of the old one would show. The
    // explicit length 2 keeps the zero byte, at which a plain C string would stop.
    Files::Replace(path, std::string_view("s\0", 2));
    EXPECT_EQ(Files::Read(path), std::string("s\0", 2));
    EXPECT_EQ(Files::ListFiles(folder + "/a/b"), List<std::string>{"text"});
}

TEST_F(FilesTest, ErrorsSayWhatIsWrong) {
    EXPECT_THROW(Files::Read(folder + "/nothing"), FileNotFound);
    EXPECT_THROW(Files::Read(folder), FileError);
    EXPECT_THROW(Files::ListFiles(folder + "/nothing"), FileNotFound);
    EXPECT_THROW(Files::Replace(folder + "/" + std::string(300, 'x'), ""), FileError);
    EXPECT_NO_THROW(Files::Delete(folder + "/nothing"));
}

TEST_F(FilesTest, ListsAreSortedAndFiltered) {
    for (const char* name : {"b.map", "a.map", "c.txt"}) Files::Replace(folder + "/" + name, "");
    // This folder matches the pattern "*.map" as well, yet it may appear only among the folders.
    Files::CreateFolder(folder + "/d.map");
    EXPECT_EQ(Files::ListFiles(folder, "*.map"), (List<std::string>{"a.map", "b.map"}));
    EXPECT_EQ(Files::ListFolders(folder), List<std::string>{"d.map"});
}

// Tries to write more than fits on the disk. Returns the text of the error.
std::string FailureOfWriting(const std::string& path, std::size_t length) {
    try {
        Files::Replace(path, std::string(length, 'x'));
        return "none";
    } catch (const FileError& error) {
        return error.what();
    }
}

TEST_F(FilesTest, AFileTooLargeForTheDiskLeavesTheOldOne) {
    Files::Replace(folder + "/text", "old");
    // The lambda ends the life of the FullDisk object before the checks below use the folder
    // again, and hands the outcome out as text.
    std::string failure = [&] {
        FullDisk disk(5000);
        return FailureOfWriting(folder + "/text", 100'000);
    }();
    EXPECT_NE(failure, "none");
    EXPECT_EQ(Files::Read(folder + "/text"), "old");
    EXPECT_EQ(Files::ListFiles(folder), List<std::string>{"text"});
}

TEST_F(FilesTest, AFullOrReadOnlyDiskLeavesTheOldFile) {
    std::string disk = folder + "/disk";
    Files::CreateFolder(disk);
    // The small disk holds 65,536 bytes, so the 100,000 written below cannot fit.
    if (mount("none", disk.c_str(), "tmpfs", 0, "size=64k") != 0)
        GTEST_SKIP() << "only root may mount a small disk";
    Files::Replace(disk + "/text", "old");
    std::string full = FailureOfWriting(disk + "/text", 100'000);
    EXPECT_EQ(Files::Read(disk + "/text"), "old");
    EXPECT_EQ(Files::ListFiles(disk), List<std::string>{"text"});

    mount("none", disk.c_str(), nullptr, MS_REMOUNT | MS_RDONLY, nullptr);
    EXPECT_THROW(Files::Replace(disk + "/text", "new"), FileAccessDenied);
    EXPECT_EQ(Files::Read(disk + "/text"), "old");
    umount(disk.c_str());
    EXPECT_NE(full, "none");
}

// Two running games may save into the same folder.
TEST_F(FilesTest, TwoWritersNeverMixTheirTexts) {
    std::string path = folder + "/text";
    Files::Replace(path, "");
    auto write = [&](char letter) {
        // The lengths grow from 20,000 to 37,700, and each writer uses a single letter, so a
        // mixture of two texts would contain a second letter.
        for (int i = 0; i < 60; ++i) Files::Replace(path, std::string(20'000 + 300 * i, letter));
    };
    std::thread first(write, 'a'), second(write, 'b');
    for (int i = 0; i < 200; ++i) {
        std::string text = Files::Read(path);
        // The empty text from the start passes too: nothing in it differs from its first letter.
        ASSERT_EQ(text.find_first_not_of(text.substr(0, 1)), text.npos);
    }
    first.join();
    second.join();
    EXPECT_EQ(Files::ListFiles(folder), List<std::string>{"text"});
}

TEST_F(PreferencesTest, AreReadBackFromTheFile) {
    List<std::string> texts = {"", "plain", "a=b\\n\\", "two\nlines", "=\\=\n"};
    // The texts are part of the keys as well, so equals signs, backslashes and line breaks must
    // survive on both sides of a line.
    for (const std::string& text : texts) Preferences::SetText("key" + text, text);
    Preferences::SetInt("number", -7);
    Preferences::SetText("gone", "x");
    Preferences::DeleteKey("gone");

    Files::SetDataFolder(folder + "/other"); // saves the changes in the old folder first
    EXPECT_FALSE(Preferences::HasKey("number"));
    Files::SetDataFolder(folder);
    for (const std::string& text : texts) {
        EXPECT_TRUE(Preferences::HasKey("key" + text));
        EXPECT_EQ(Preferences::GetText("key" + text, "?"), text);
    }
    EXPECT_EQ(Preferences::GetInt("number"), -7);
    // A text that is no number gives the default, here 3.
    EXPECT_EQ(Preferences::GetInt("keyplain", 3), 3);
    EXPECT_FALSE(Preferences::HasKey("gone"));
}

// The last line is added while the game runs, by an editor that ends the file without a line break.
TEST_F(PreferencesTest, LinesAndNotesOfThePlayerStayWhereTheyAre) {
    const std::string notes = "# the key is in C:\\\nzoom=1\n\n#service=old\nservice=here\n";
    Files::Replace(folder + "/preferences", notes + "service-key=a");
    EXPECT_EQ(Preferences::GetText("service-key"), "a");
    Preferences::SetText("new", "yes");
    Preferences::Save();
    EXPECT_EQ(Files::Read(folder + "/preferences"), notes + "service-key=a\nnew=yes\n");
    // Changes the file behind the back of the loaded preferences. The next save has to keep this
    // line, change zoom in its place and remove only the line of the deleted key.
    Files::Replace(folder + "/preferences", Files::Read(folder + "/preferences") + "own=line");
    Preferences::SetInt("zoom", 2);
    Preferences::DeleteKey("new");
    Preferences::Save();
    EXPECT_EQ(Files::Read(folder + "/preferences"), "# the key is in C:\\\nzoom=2\n\n#service=old\n"
                                                    "service=here\nservice-key=a\nown=line\n");
}

TEST_F(PreferencesTest, AreWrittenWhenTheProgramEnds) {
    pid_t child = fork();
    if (child == 0) {
        Files::SetDataFolder(folder + "/child");
        Preferences::SetText("key", "value");
        // Unlike _exit, std::exit runs the exit handlers and destroys static objects. Nothing here
        // calls Save, so the value has to be written on that way out.
        std::exit(0);
    }
    waitpid(child, nullptr, 0);
    EXPECT_EQ(Files::Read(folder + "/child/preferences"), "key=value\n");
}

} // namespace
