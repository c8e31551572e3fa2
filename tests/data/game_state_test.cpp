#include "data/state/game_state.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

// A new field is easily forgotten in the list.
TEST(GameStateText, ShowsEveryField) {
    GameState = {};
    InPlay.level.note = "two\nlines";
    InPlay.level.signs[1] = "hello";
    Player.password = "secret";
    const std::string text = "\n" + GameState.Describe();

    std::ifstream header(PROJECT_FOLDER "/src/data/state/game_state.h");
    int fields = 0;
    for (std::string line; std::getline(header, line);) {
        if (!line.starts_with("    ") || line.starts_with("    //") || line.find("return") != line.npos)
            continue;
        std::istringstream words(line.substr(0, line.find_first_of("=;")));
        std::string name;
        while (words >> name) {
        }
        const bool isFunction = name.ends_with(')') || name == "const" || name == "operator";
        if (name == "AccountPassword" || name == "ChosenInMenu" || isFunction) continue;
        EXPECT_NE(text.find("\n" + name + " = "), std::string::npos) << name;
        ++fields;
    }
    EXPECT_GT(fields, 250);
    EXPECT_NE(text.find("\nLevelNote = two\\nlines\n"), std::string::npos);
    EXPECT_NE(text.find("\nMessageTexts = [null, hello, null"), std::string::npos);
    EXPECT_NE(text.find("\nHealth = 10\n"), std::string::npos);
    EXPECT_EQ(text.find("secret"), std::string::npos);
}
