// The program as a whole, on the example scene: what a player does and what comes of it.
#include "play.h"

#include "engine/gui.h"
#include "engine/label.h"
#include "engine/widgets.h"

#include <gtest/gtest.h>

namespace {

std::string TextOf(const Play& play, const std::string& label) {
    return play.Object(label)->GetComponent<KitTextLabel>()->GetText();
}

TEST(PlayExample, AFirstGame) {
    Play play("Example");
    play.Do("tap 200 390\ntype Ada\nkey Left\ntype m");
    EXPECT_EQ(TextOf(play, "Greeting"), "Hello, Adma!");
}

} // namespace
