/*
 * Checks which box a ray or a press on the screen meets. Boxes and cameras are created in the
 * global world, where the rays search for them, so the world must be cleared after each test. Rays
 * test one box or the nearest of all, while Physics::Under() begins with a place on the screen and
 * has to respect the order of the cameras as well.
 */
#include "engine/input/collider.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/scene.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

class ColliderTest : public testing::Test {
protected:
    ~ColliderTest() override { World::Clear(); }

    static Ref<BoxCollider> Box(const std::string& name, Vector3 place, Vector3 size = {64, 64, 0},
                                int layer = 0) {
        auto object = CreateObject(name);
        object->SetLayer(layer);
        object->transform.SetPosition(place);
        auto box = object->AddComponent<BoxCollider>();
        box->size = size;
        return box;
    }
    static void View(int order, List<int> layers, Vector3 place) {
        auto object = CreateObject("Camera");
        object->transform.SetPosition(place);
        auto camera = object->AddComponent<Camera>();
        camera->order = order;
        camera->layers = layers;
    }
    static std::string Under(Vector2 place) {
        Physics::Hit hit = Physics::Under(place);
        return hit ? hit.collider->gameObject->Name() : "nothing";
    }
    // Starts at z -500 and looks towards larger z, so of two boxes the one with the smaller z is
    // met first.
    static Ray Forward(float x, float y) { return {{x, y, -500}, {0, 0, 1}}; }
};

TEST_F(ColliderTest, ABoxWithoutSizeFollowsItsPicture) {
    // Width and height of 0 mean that the picture's size is used, at the time of the ray. Around x
    // 100 a picture 200 wide ends at 200, and after SetSize() with 100 it ends at 150.
    auto box = Box("Button", {100, 100, 0}, {0, 0, 0.2f});
    auto picture = box->gameObject->AddComponent<StretchedSprite>();
    picture->SetSize({200, 40});
    EXPECT_TRUE(box->Raycast(Forward(199, 119)));
    EXPECT_FALSE(box->Raycast(Forward(201, 100)));
    picture->SetSize({100, 40});
    EXPECT_FALSE(box->Raycast(Forward(199, 100)));

    box->gameObject->transform.SetLocalScale({2, 2, 1});
    EXPECT_TRUE(box->Raycast(Forward(199, 139)));
    // Scaled by 2 the box is 200 x 80. A quarter turn makes it 80 x 200, so the hit at 199, 139
    // moves to 139, 199.
    box->gameObject->transform.SetLocalRotation(Quaternion::Euler(0, 0, 90));
    EXPECT_TRUE(box->Raycast(Forward(139, 199)));
    EXPECT_FALSE(box->Raycast(Forward(199, 139)));
    // A box without width can't be hit, not even in its centre.
    box->gameObject->transform.SetLocalScale({0, 2, 1});
    EXPECT_FALSE(box->Raycast(Forward(100, 100)));
}

TEST_F(ColliderTest, TheNearestBoxIsHit) {
    Box("Far", {100, 100, 20});
    auto near = Box("Near", {100, 100, -5}, {64, 64, 10});
    Physics::Hit hit = Physics::Raycast(Forward(100, 100));
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit.collider, near);
    // The box is 10 deep around z -5, so its front is at -10, which is 490 away from the start at
    // -500. A reach of 489 is just too short.
    EXPECT_EQ(hit.distance, 490);
    EXPECT_FALSE(Physics::Raycast(Forward(100, 100), 489));
    // The last argument is a mask of layers. Here it holds only layer 16, and both boxes are in
    // layer 0.
    EXPECT_FALSE(Physics::Raycast(Forward(100, 100), 1000, 1 << 16));
    near->gameObject->SetActive(false);
    EXPECT_EQ(Physics::Raycast(Forward(100, 100)).collider->gameObject->Name(), "Far");
}

TEST_F(ColliderTest, TheFrontmostObjectOnTheScreenIsPressed) {
    // The camera of the board has moved, the one of the panel has not.
    View(0, {}, {1000, 0, -500});
    View(1, {16}, {0, 0, -500});
    Box("Cell", {1100, 100, 0});
    Box("Panel", {100, 200, 50}, {64, 64, 0}, 16);
    // Seen from the camera at x 1000 this box is at 100, 200 on the screen, the same place as the
    // panel.
    Box("Hidden", {1100, 200, -50}); // nearer, but its camera draws before the other
    EXPECT_EQ(Under({100, 100}), "Cell");
    EXPECT_EQ(Under({100, 200}), "Panel");
    EXPECT_EQ(Under({300, 300}), "nothing");
}

} // namespace
