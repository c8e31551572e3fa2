/*
 * Plays clips from a YAML text and checks what they do to the place, size, turn and opacity of an
 * object. The fixture gives the resources a temporary folder, and a test writes its clips there
 * before it plays one. RunFrames() then moves the time on by 60 frames for each second, and the
 * test compares the transform or the fade of a label with the value between two keys. The folder
 * of the resources is shared by the whole program, so it is put back at the end.
 */
#include "engine/drawing/drawn.h"
#include "engine/drawing/label.h"
#include "engine/frames.h"
#include "engine/motion/animation.h"
#include "engine/motion/tween.h"
#include "engine/objects/resources.h"

#include <filesystem>
#include <fstream>

namespace {

class AnimationTest : public WorldTest {
protected:
    // Must be read before the constructor's body sets the new folder. Initialisers of members run
    // before that body, so the old one is kept here.
    std::string before = Resources::Folder();
    // The process id and the name of the test keep tests that run at the same time out of each
    // other's folders.
    std::filesystem::path folder = std::filesystem::temp_directory_path() /
                                   ("clips-" + std::to_string(getpid()) + "-" +
                                    testing::UnitTest::GetInstance()->current_test_info()->name());
    Ref<GameObject> hero = CreateObject("Hero");
    Ref<Animation> animation = hero->AddComponent<Animation>();
    const Transform& transform = hero->transform;

    AnimationTest() {
        std::filesystem::create_directory(folder);
        Resources::SetFolder(folder.string());
    }
    ~AnimationTest() override {
        Resources::SetFolder(before);
        std::filesystem::remove_all(folder);
    }
    void Write(const std::string& clips) { std::ofstream(folder / "clips.yaml") << "objects:\n" << clips; }
};

TEST_F(AnimationTest, AClipPlaysCorrectlyWhileTheObjectIsMovedOrScaled) {
    Write("  teleport: {keys: [{at: 0, scale: 1}, {at: 0.4, scale: 0, turn: 540}, {at: 1, scale: 1, turn: "
          "720}]}\n");
    hero->transform.SetLocalScale({2, 3, 1});
    Tweens::PunchScale(hero, {0.1f, 0.2f, 0}, 0.4f, 50); // still running when the clip begins
    RunFrames(1);
    animation->Play("teleport");
    // 24 frames are 0.4 seconds, the time of the key with scale 0.
    RunFrames(24);
    EXPECT_NEAR(transform.LocalScale().x, 0, 0.01f);
    hero->transform.SetPosition({640, 320, 1});
    // At this moment the scale is not the object's own. The second run must still end at {2, 3,
    // 1}, so it may not take the momentary scale as its base.
    animation->Play("teleport"); // before the first run has ended
    // The clip lasts 60 frames: after 59 it still plays, after 61 it is over. The turn of 720
    // degrees is two full circles and ends without rotation.
    RunFrames(59);
    EXPECT_TRUE(animation->IsPlaying());
    RunFrames(2);
    EXPECT_FALSE(animation->IsPlaying());
    EXPECT_EQ(transform.LocalScale(), (Vector3{2, 3, 1}));
    EXPECT_EQ(transform.LocalRotation(), Quaternion());
    EXPECT_EQ(transform.Position(), (Vector3{640, 320, 1}));
}

TEST_F(AnimationTest, APopupFadesWithAllItsPartsAndGoes) {
    Write("  rise: {then: remove, keys: [{at: 0, alpha: 1, move: [0, 0]}, {at: 1, alpha: 0, move: [0, "
          "24]}]}\n");
    auto digits = CreateObject("Digits");
    digits->transform.SetParent(hero);
    auto label = digits->AddComponent<KitTextLabel>();
    animation->Play("rise");
    RunFrames(30);
    // Half of the second has passed, so alpha is 0.5 and the object has risen by 12 of 24. The
    // label belongs to the child, which gets both from its parent.
    EXPECT_NEAR(label->Fade(), 0.5f, 0.01f);
    EXPECT_NEAR(digits->transform.Position().y, 12, 0.1f);
    hero->SetActive(false); // an object that is hidden and shown again is opaque
    EXPECT_EQ(label->Fade(), 1);
    hero->SetActive(true);
    animation->Play("rise");
    RunFrames(62);
    // "then: remove" destroys the object after its 60 frames, and its child goes with it. A Ref to
    // a destroyed object or component tests as false.
    EXPECT_FALSE(hero);
    EXPECT_FALSE(label);
}

// Effects get their parent and place only after they were made.
TEST_F(AnimationTest, AnEffectMayGetItsParentRightAfterItWasMade) {
    Write("  burst: {keys: [{at: 0, scale: 0.5, move: [0, -6]}, {at: 0.5, scale: 1, move: [0, 0]}]}\n");
    auto effect = CreateObject("Effect"), target = CreateObject("Target");
    effect->AddComponent<Animation>()->Play("burst");
    target->transform.SetLocalScale({2, 2, 1});
    effect->transform.SetParent(target);
    effect->transform.SetLocalPosition({5, 5, -6});
    RunFrames(1);
    // SetParent() keeps the size in the world, so under a parent of scale 2 the effect's own scale
    // counts as 0.5. One frame into the clip the world scale is about 0.52, not twice that.
    EXPECT_LT(effect->transform.Scale().x, 0.55f); // already in the first frame
    RunFrames(32);
    EXPECT_EQ(effect->transform.Scale().x, 1);
    EXPECT_EQ(effect->transform.LocalPosition(), (Vector3{5, 5, -6}));
}

TEST_F(AnimationTest, ANegativeSpeedPlaysBackwards) {
    Write("  jump: {keys: [{at: 0, move: [0, 0]}, {at: 1, move: [0, 60]}]}\n");
    animation->Play("jump");
    RunFrames(30);
    // The clip moves by 1 each frame. At speed -2, 10 frames lead from 30 back to 10, and 6 more
    // pass the start at 0, which ends the clip.
    EXPECT_NEAR(transform.Position().y, 30, 0.1f);
    animation->speed = -2;
    RunFrames(10);
    EXPECT_NEAR(transform.Position().y, 10, 0.1f);
    RunFrames(6);
    EXPECT_FALSE(animation->IsPlaying());
    animation->Play("jump"); // with a negative speed from the end
    RunFrames(1);
    EXPECT_NEAR(transform.Position().y, 58, 0.1f);
}

TEST_F(AnimationTest, TwoKeysAtTheSameTimeMakeASuddenChange) {
    Write("  blink: {then: repeat, keys: [{at: 0.1, alpha: 1}, {at: 0.1, alpha: 0}, {at: 0.2, alpha: 0}]}\n");
    auto label = hero->AddComponent<KitTextLabel>();
    animation->Play("blink");
    // A round takes 0.2 seconds or 12 frames, as 5 + 4 + 3. Before the first key at 0.1 its value
    // already holds, so frame 5 shows alpha 1 and frame 9 shows 0.
    for (int round = 0; round < 3; ++round) {
        RunFrames(5);
        EXPECT_EQ(label->Fade(), 1);
        RunFrames(4);
        EXPECT_EQ(label->Fade(), 0);
        RunFrames(3);
    }
}

TEST_F(AnimationTest, MistakesInClipsAreReported) {
    Write("  good: {keys: [{at: 1, scale: 2}]}\n"
          "  typo: {keys: [{at: 1, scal: 2}]}\n"
          "  order: {keys: [{at: 1}, {at: 0.5}]}\n"
          "  still: {keys: [{at: 0}]}\n"
          "  end: {then: vanish, keys: [{at: 1}]}\n");
    List<std::string> mistakes;
    // Only "good" counts as correct. The others have an unknown field, times that run backwards,
    // no duration and an unknown ending, one mistake each.
    EXPECT_EQ(ObjectClips::Check(mistakes), 1);
    EXPECT_EQ(mistakes.Count(), 4);
    EXPECT_NE(mistakes[0].find("clips.yaml:3"), std::string::npos) << mistakes[0];
}

} // namespace
