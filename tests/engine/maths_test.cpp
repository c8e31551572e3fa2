// Checks rounding and random numbers, on which damage and prices depend.
#include "engine/base/maths.h"
#include "engine/base/random.h"

#include <gtest/gtest.h>

#include <set>

namespace {

TEST(Maths, HalvesAreRoundedToTheEvenNumber) {
    // Halves go to the even neighbour, so 1.5 and 2.5 both give 2. These halves are exact in a
    // float; 2.6 shows ordinary rounding.
    const std::pair<float, int> cases[] = {{1.5f, 2},  {2.5f, 2},   {3.5f, 4},
                                           {-0.5f, 0}, {-1.5f, -2}, {2.6f, 3}};
    for (const auto& [value, rounded] : cases) EXPECT_EQ(RoundToInt(value), rounded) << value;
}

TEST(Maths, ValuesAreRoundedToFloatBeforeTheyAreRoundedUp) {
    // The product is about 3.00000004. As a float it becomes exactly 3; rounded up as a double it
    // would give 4.
    const double term = double(0.2f) * 15; // a little more than 3
    EXPECT_GT(term, 3);
    EXPECT_EQ(CeilToInt(static_cast<float>(term)), 3);
    EXPECT_EQ(PercentUp(15, 20), 3);
    EXPECT_EQ(PercentUp(16, 20), 4);
    EXPECT_EQ(CeilToInt(-0.75f), 0);
    EXPECT_EQ(FloorToInt(-0.75f), -1);
}

TEST(Maths, RandomNumbersCoverTheirRangeAndNothingElse) {
    struct Case {
        int from, below;
        std::set<int> numbers;
    };
    // The first number is included and the second is not, even when counting down: 5 to 2 gives 5,
    // 4 and 3. Equal bounds give that number.
    const Case cases[] = {{2, 5, {2, 3, 4}}, {0, 1, {0}}, {4, 4, {4}}, {5, 2, {3, 4, 5}}, {3, 2, {3}}};
    for (const Case& each : cases) {
        std::set<int> seen;
        for (int i = 0; i < 200; ++i) seen.insert(Random::Range(each.from, each.below));
        EXPECT_EQ(seen, each.numbers) << each.from << " to " << each.below;
    }
}

} // namespace
