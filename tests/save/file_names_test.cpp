#include "save/file_names.h"

#include <gtest/gtest.h>

TEST(FileNames, AnyNameGivesAFileNameFromWhichItCanBeReadBack) {
    EXPECT_EQ(FileNameOf("Älva the 2nd_-"), "Älva the 2nd_-");
    EXPECT_EQ(FileNameOf("../a?tag=b&c.x"), "%2E%2E%2Fa%3Ftag%3Db%26c%2Ex");
    std::string everything;
    for (int letter = 0; letter < 256; ++letter) everything += static_cast<char>(letter);
    EXPECT_EQ(FileNameOf(everything).find_first_of(std::string("/\\.?&=:\0", 8)), std::string::npos);
    EXPECT_EQ(NameOfFile(FileNameOf(everything)), everything);
    EXPECT_EQ(NameOfFile("50% of %zz%4"), "50% of %zz%4"); // a file that the game did not name
}
