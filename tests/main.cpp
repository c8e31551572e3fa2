#include "data/state/game_state.h"

#include <gtest/gtest.h>

namespace {

// Each test begins with the state of a new program, in any order.
class NewState : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { GameState = {}; }
};

} // namespace

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new NewState);
    return RUN_ALL_TESTS();
}
