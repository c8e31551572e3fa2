/*
 * Throws simulated dice into a tray and checks that they stay inside, land evenly on their faces,
 * and repeat a throw exactly for the same seed. The fixture builds the tray and the dice and holds
 * the dice as kinematic bodies. Throw puts them at their starting places, frees them, pushes them,
 * runs frames until they should lie still, and holds them again. Face then reads the result from
 * the rotation. Gravity points along positive z, which is away from the viewer.
 */
#include "engine/frames.h"
#include "engine/motion/physics.h"

namespace {

constexpr int Dice = 4;

class PhysicsTest : public WorldTest {
protected:
    Ref<GameObject> tray = CreateObject("Tray");
    Array<Ref<RigidBody>, Dice> dice;

    PhysicsTest() {
        Physics::SetGravity({0, 0, 1000});
        auto box = tray->AddComponent<DiceTray>();
        // The tray is centred on the origin, so its inner limits are half of each value: 240, 150
        // and 100.
        box->size = {480, 300, 200};
        for (int i = 0; i < Dice; ++i) {
            auto die = CreateObject("Die" + std::to_string(i));
            die->transform.SetLocalScale({40, 40, 40});
            dice[i] = die->AddComponent<RigidBody>();
            dice[i]->mass = 10;
            dice[i]->kinematic = true;
        }
    }

    // Throws all dice from the same places, as a fight does.
    void Throw() {
        for (int i = 0; i < Dice; ++i) {
            Transform& transform = dice[i]->gameObject->transform;
            // Dice 0 and 1 start on the left, 2 and 3 on the right; even ones at y = 50, odd ones
            // at -50.
            float side = i < 2 ? -1.0f : 1.0f;
            transform.SetPosition({side * 180, i % 2 == 0 ? 50.0f : -50.0f, 20});
            transform.SetRotation({});
            dice[i]->kinematic = false;
            // Values in braces are evaluated from left to right, so the random numbers are drawn
            // in a fixed order, as a repeatable throw needs.
            Vector3 way = {side * (2 + 7 * Random::Value()), 0.5f + 4 * Random::Value(),
                           -2 - 3 * Random::Value()};
            // The negative factor turns the push against way, which points outward: a die at x =
            // -180 flies towards the middle.
            Vector3 push = way.Normalised() * (-35 - 20 * Random::Value());
            for (int n = 0; n < 10; ++n) {
                dice[i]->AddImpulse(push * 30);
                // Each of the ten rounds draws a new turn while the push stays the same.
                Vector3 turn = {Random::Value(), Random::Value(), Random::Value()};
                dice[i]->AddTorqueImpulse(turn * (-50 * transform.LocalScale().Length()));
            }
        }
        RunFrames(90);
        for (auto& die : dice) die->kinematic = true;
        RunFrames(1);
    }

    // The side that points away from the viewer, 0 to 5.
    int Face(int die) const {
        const Transform& transform = dice[die]->gameObject->transform;
        Array<Vector3, 3> axes = {transform.Up(), transform.Right(), transform.Forward()};
        int face = 0;
        float farthest = 0;
        for (int i = 0; i < 3; ++i) {
            // A strict comparison is not needed for ties: the axis seen first is kept.
            if (std::abs(axes[i].z) <= farthest) continue;
            farthest = std::abs(axes[i].z);
            // Each axis stands for two opposite faces. If Right has the largest share of z and it
            // is negative, the face is 2 * 1 + 1 = 3.
            face = 2 * i + (axes[i].z < 0);
        }
        return face;
    }
};

TEST_F(PhysicsTest, ThrownDiceAreFair) {
    // Counts each die by itself, so that an uneven one can't be hidden by the others.
    Array<Array<int, 6>, Dice> counts;
    constexpr int Throws = 400;
    for (int i = 0; i < Throws; ++i) {
        Throw();
        for (int die = 0; die < Dice; ++die) {
            ++counts[die][Face(die)];
            Vector3 place = dice[die]->gameObject->transform.Position();
            ASSERT_LT(std::abs(place.x), 240);
            ASSERT_LT(std::abs(place.y), 150);
            ASSERT_LT(std::abs(place.z), 100);
        }
    }
    for (const auto& count : counts) {
        double unevenness = 0, expected = Throws / 6.0;
        // This is the chi-square sum. About 66.7 throws are expected for each face; a face that
        // came 90 times would add 23.3 * 23.3 / 66.7, about 8.2.
        for (int n : count) unevenness += (n - expected) * (n - expected) / expected;
        // Fair dice exceed this value once in a thousand tests.
        EXPECT_LT(unevenness, 20.5);
    }
}

TEST_F(PhysicsTest, TheSameSeedGivesTheSameThrow) {
    auto thrown = [&] {
        Random::Seed(7);
        Throw();
        return dice[2]->gameObject->transform.Position();
    };
    Vector3 first = thrown();
    Random::Seed(8);
    Throw();
    EXPECT_NE(dice[2]->gameObject->transform.Position(), first);
    // The throw with seed 8 in between shows that nothing left over from an earlier throw changes
    // the result.
    EXPECT_EQ(thrown(), first);
}

TEST_F(PhysicsTest, HeldDiceStayInTheirPlace) {
    Transform& held = dice[0]->gameObject->transform;
    Transform& carried = dice[1]->gameObject->transform;
    held.SetPosition({10, 0, 0});
    // A held die must ignore the impulse; its place is compared below.
    dice[0]->AddImpulse({1000, 0, 0});
    dice[1]->kinematic = false;
    for (int i = 0; i < 10; ++i) {
        // Putting the die back in each frame, as when it is dragged, must not be undone by the
        // simulation.
        carried.SetPosition({-100, 0, 0});
        RunFrames(1);
        EXPECT_NEAR(carried.Position().x, -100, 0.1f);
    }
    EXPECT_EQ(held.Position(), (Vector3{10, 0, 0}));
    EXPECT_FALSE(dice[1]->IsAtRest());
    RunFrames(60);
    EXPECT_TRUE(dice[1]->IsAtRest());
    // The floor is at 100 and half of the die's edge of 40 is 20, so its centre comes to rest at
    // 80.
    EXPECT_NEAR(carried.Position().z, 80, 1); // has fallen to the floor, away from the viewer
    carried.gameObject->SetActive(false);
    // Gravity now pulls towards the viewer, but a hidden die must not move.
    Physics::SetGravity({0, 0, -1000});
    RunFrames(10);
    EXPECT_NEAR(carried.Position().z, 80, 1);
}

} // namespace
