#include "data/state/game_state.h"
#include "engine/base/files.h"

#include <gtest/gtest.h>

#include <set>
#include <sstream>

// A new field is easily forgotten in the list.
TEST(GameStateText, ShowsEveryField) {
    GameState = {};
    InPlay.level.note = "two\nlines";
    InPlay.level.signs[1] = "hello";
    Player.password = "secret";
    const std::string text = "\n" + GameState.Describe();

    // The board tells its cells, and options are told by their rows.
    const std::set<std::string> elsewhere = {"Cells", "WayLosses"};
    std::set<std::string> groups;
    std::string allHeaders;
    for (const char* header : {"game", "discoveries", "account_state", "board_to_open", "board_view_state",
                               "editor_state", "player_progress", "visited_board"})
        allHeaders += Files::Read(PROJECT_FOLDER "/src/data/state/" + std::string(header) + ".h");
    std::istringstream headers(allHeaders);
    int fields = 0;
    std::string group;
    for (std::string line; std::getline(headers, line);) {
        std::istringstream words(line.substr(0, line.find_first_of("=;{")));
        std::string type, name;
        words >> type;
        if (type == "struct") groups.insert((words >> group, group));
        const bool isFunction = line.find('(') < line.find_first_of("=;");
        if (!line.starts_with("    ") || line.starts_with("     ") || type == "using" || type == "}" ||
            type.starts_with("//") || isFunction || elsewhere.contains(group) || groups.contains(type))
            continue;
        while (words >> name) {
        }
        if (name == "password" || name == "luck" || name == "monsters" || name == "monstersSoFar" ||
            name == "known")
            continue;
        EXPECT_NE(text.find("." + name + " = "), std::string::npos) << name;
        ++fields;
    }
    EXPECT_GT(fields, 180);
    EXPECT_NE(text.find("\ngame.level.note = two\\nlines\n"), std::string::npos);
    EXPECT_NE(text.find("\ngame.level.signs = [null, hello, null"), std::string::npos);
    EXPECT_NE(text.find("\ngame.hero.health = 10\n"), std::string::npos);
    EXPECT_EQ(text.find("secret"), std::string::npos);
}
