#include "engine/drawing/label.h"
#include "play.h"

#include <gtest/gtest.h>

namespace {

TEST(ChosenMark, DarkensTheTextOfItsParentWhileVisible) {
    Play play("MainMenu");
    play.Do("wait 60\ntap 622 590\nwait 60"); // opens the collection
    const auto isDark = [&](const char* tab) {
        const Ref<GameObject> text = play.Object(tab)->transform.FindChild("Text");
        return text->GetComponent<KitTextLabel>()->GetColor() != Color::White;
    };
    EXPECT_TRUE(isDark("MonstersTab"));
    EXPECT_FALSE(isDark("DiceTab"));
    play.Do("tap 250 136\nwait 10");
    EXPECT_FALSE(isDark("MonstersTab"));
    EXPECT_TRUE(isDark("DiceTab"));
}

} // namespace
