#include "data/state/game_state.h"

#include <gtest/gtest.h>

TEST(GameStateText, ShowsAllButThePassword) {
    InPlay.level.note = "two\nlines";
    InPlay.level.signs[1] = "hello";
    InPlay.monsters = {Monster()};
    Player.password = "secret";
    const std::string text = "\n" + GameState.Describe();
    EXPECT_NE(text.find("\ngame.level.note = two\\nlines\n"), std::string::npos);
    EXPECT_NE(text.find("\ngame.level.signs = [null, hello, null"), std::string::npos);
    EXPECT_NE(text.find("\ngame.hero.health = 10\n"), std::string::npos);
    EXPECT_NE(text.find("\ngame.monsters = [(kind = 0; "), std::string::npos);
    EXPECT_EQ(text.find("secret"), std::string::npos);
}
