/*
 * Checks the life of objects and components: when their messages come, how references, searches,
 * delayed calls and coroutines behave, and what the end of an object does to them. Probe and its
 * subclasses append what happens to one global string, and the tests compare this string with the
 * expected order. Time moves only through Frames, in steps of 0.05 s, so delays can be counted in
 * frames. SetUp empties the world, the clock, the failure count and the string, because all of
 * them outlive a test.
 */
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/objects/scene.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

std::string told; // reports of all probes, in order

struct Probe : Component {
    void Awake() override { Tell("awake"); }
    void OnEnable() override { Tell("enable"); }
    void Start() override { Tell("start"); }
    void OnDisable() override { Tell("disable"); }
    void OnDestroy() override { Tell("destroy"); }
    // Each report has the form name:what with a space behind it, so expected texts end with a
    // space too.
    void Tell(const std::string& what) { told += gameObject->Name() + ":" + what + " "; }
    // Using a null reference throws NullReference, which makes this a handler that fails each
    // time.
    void Fail() { Ref<GameObject>()->SetActive(true); }
    Coroutine Sequence(int frames) {
        Tell("begin");
        // With 0 frames there is no wait, and both reports would come at once.
        for (int i = 0; i < frames; ++i) co_await NextFrame();
        Tell("end");
    }
    Coroutine Outer() {
        // Waits for another coroutine, so outer can't be told before the end of the inner one.
        co_await StartCoroutine(Sequence(2));
        Tell("outer");
    }
    Coroutine RemoveItself() {
        // Destroys its own object while it runs. The code goes on to the next wait and is not
        // resumed after that, so the component must remain usable until then.
        DestroyNow(Ref<GameObject>(gameObject));
        Tell("still here");
        co_await NextFrame();
        Tell("never");
    }
};
COMPONENT(Probe).message("Fail", &Probe::Fail);

// Reports what it does in a frame.
struct Busy : Probe {
    void Update() override { Tell("update"); }
    void LateUpdate() override { Tell("late"); }
    void OnPause(bool paused) override { Tell(paused ? "pause" : "resume"); }
    void Hear() { Tell("heard"); }
};
// Behaves like Busy and differs by its registration: a different place in the frame order, and
// being found as a Busy as well.
struct BusyEarly : Busy {};
COMPONENT(Busy).message("Hear", &Busy::Hear);
COMPONENT(BusyEarly).inherits<Busy>().order(Order::Button);

class Objects : public testing::Test {
protected:
    void SetUp() override {
        World::Clear();
        Time::Reset();
        Log::ResetFailureCount();
        told.clear();
    }
    void TearDown() override {
        Log::SetQuiet(false);
        World::Clear();
    }
    static void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Time::Advance(0.05);
            World::RunFrame();
        }
    }
    static Ref<Probe> Make(const std::string& name) { return CreateObject(name)->AddComponent<Probe>(); }
};

TEST_F(Objects, ReceiveTheirMessagesInOrder) {
    Ref<Probe> probe = Make("a");
    EXPECT_EQ(told, "a:awake a:enable ");
    // Start comes with the first frame and just once; hiding and showing the object repeats enable
    // but not start.
    Frames(2);
    probe->gameObject->SetActive(false);
    probe->gameObject->SetActive(true);
    Frames(1);
    Destroy(Ref<GameObject>(probe->gameObject));
    // Destroy takes effect in the next frame, so the reference still holds here. DestroyNow
    // doesn't wait.
    EXPECT_TRUE(probe);
    Frames(1);
    EXPECT_FALSE(probe);
    EXPECT_EQ(told, "a:awake a:enable a:start a:disable a:enable a:disable a:destroy ");
}

TEST_F(Objects, CreatedHiddenTheyStartWhenFirstShown) {
    Ref<GameObject> object = CreateObject("a");
    // The object is hidden before it gets its component, so even Awake has to wait until it is
    // shown.
    object->SetActive(false);
    object->AddComponent<Probe>();
    Frames(1);
    EXPECT_EQ(told, "");
    object->SetActive(true);
    Frames(1);
    EXPECT_EQ(told, "a:awake a:enable a:start ");
}

TEST_F(Objects, ARefToADestroyedOneEqualsNull) {
    Ref<GameObject> old = CreateObject("a");
    DestroyNow(old);
    Frames(1);
    Ref<GameObject> next = CreateObject("b"); // may get the address of the old one
    EXPECT_EQ(old, nullptr);
    // Comparing bare addresses could make the two equal if the memory is used again.
    EXPECT_FALSE(old == next);
    EXPECT_THROW(old->SetActive(true), NullReference);
}

TEST_F(Objects, OfSeveralWithOneNameTheNewestVisibleOneIsFound) {
    Ref<GameObject> first = CreateObject("popup"), second = CreateObject("popup");
    EXPECT_EQ(FindObject("popup"), second);
    second->SetActive(false);
    EXPECT_EQ(FindObject("popup"), first);
    Ref<GameObject> parent = CreateObject("parent");
    first->transform.SetParent(parent);
    // The child stays active itself but counts as hidden because of its parent. With the second
    // popup inactive too, none is left to find.
    parent->SetActive(false);
    EXPECT_EQ(FindObject("popup"), nullptr);
    second->SetActive(true);
    second->SetName("other");
    // After the new name, the second object must no longer be found by its old one, while the
    // first is still hidden by its parent.
    EXPECT_EQ(FindObject("popup"), nullptr);
    EXPECT_EQ(FindObject("other"), second);
}

TEST_F(Objects, AFailingHandlerStopsNoOther) {
    Log::SetQuiet(true);
    Ref<Probe> bad = Make("bad"), good = Make("good");
    bad->After(0.1f, &Probe::Fail);
    good->After(0.1f, [=] { good->Tell("called"); });
    bad->gameObject->SendMessage("Fail");
    bad->gameObject->SendMessage("Unknown");
    Frames(4);
    // The failures are the delayed Fail, the Fail sent as a message, and the message Unknown that
    // nobody answers.
    EXPECT_EQ(Log::FailureCount(), 3);
    EXPECT_NE(told.find("good:called"), std::string::npos);
}

TEST_F(Objects, DelayedCallsComeInOrderAndEndWithTheirComponent) {
    Ref<Probe> a = Make("a"), b = Make("b");
    told.clear();
    a->After(0.14f, [=] { a->Tell("late"); });
    a->After(0.06f, [=] { a->Tell("early"); });
    a->After(0.06f, [=] { a->Tell("early too"); });
    // Is due in the second frame, but b is destroyed in the first, and its calls go with it.
    b->After(0.06f, [=] { b->Tell("never"); });
    Destroy(Ref<GameObject>(b->gameObject));
    Frames(4);
    // Frames end at 0.05, 0.10, 0.15 and 0.20 s: calls after 0.06 s come in the second, the one
    // after 0.14 s in the third. Calls with equal delay keep the order in which they were asked
    // for.
    EXPECT_EQ(told, "a:start b:start b:disable b:destroy a:early a:early too a:late ");
}

TEST_F(Objects, ACoroutineRunsAtOnceUntilItsFirstWait) {
    Ref<Probe> probe = Make("a");
    Frames(1);
    told.clear();
    probe->StartCoroutine(probe->Outer());
    EXPECT_EQ(told, "a:begin ");
    // The inner coroutine waits for two frames, so the first one adds no report.
    Frames(1);
    EXPECT_EQ(told, "a:begin ");
    Frames(2);
    EXPECT_EQ(told, "a:begin a:end a:outer ");
}

TEST_F(Objects, ACoroutineEndsWithItsObject) {
    Ref<Probe> hidden = Make("hidden"), gone = Make("gone");
    Frames(1);
    told.clear();
    hidden->StartCoroutine(hidden->Sequence(3));
    hidden->gameObject->SetActive(false);
    // Showing the object again doesn't revive the coroutine that hiding has ended: hidden:end is
    // missing even after five frames.
    hidden->gameObject->SetActive(true);
    gone->StartCoroutine(gone->RemoveItself());
    Frames(5);
    EXPECT_EQ(told, "hidden:begin hidden:disable hidden:enable gone:disable gone:destroy gone:still here ");
}

TEST_F(Objects, AFrameHasAFixedOrder) {
    Ref<Busy> board = CreateObject("board")->AddComponent<Busy>();
    CreateObject("button")->AddComponent<BusyEarly>();
    Frames(1);
    told.clear();
    board->StartCoroutine(board->Sequence(1));
    // A delay of 0 doesn't mean at once; the call waits for its place in the next frame.
    board->After(0, [=] { board->Tell("call"); });
    Frames(1);
    // The frame runs updates, delayed calls, coroutines and late updates, in this order. The
    // button comes first among the updates, although it was created later, because of its
    // registered order.
    EXPECT_EQ(told, "board:begin button:update board:update board:call board:end button:late board:late ");
    told.clear();
    board->SetEnabled(false);
    Frames(1);
    World::SetPaused(true);
    // The disabled board gets no updates but still hears about the pause.
    EXPECT_EQ(told, "button:update button:late board:pause button:pause ");
}

TEST_F(Objects, AreFoundByTagAndClassWhileVisible) {
    Ref<GameObject> first = CreateObject("a"), second = CreateObject("b");
    first->SetTag("PathMarker");
    second->SetTag("PathMarker");
    second->AddComponent<BusyEarly>();
    EXPECT_EQ(FindObjectsWithTag("PathMarker"), (List<Ref<GameObject>>{first, second}));
    EXPECT_EQ(FindComponent<Busy>()->gameObject, second.Try());
    second->SetActive(false);
    EXPECT_EQ(FindObjectsWithTag("PathMarker").Count(), 1);
    // The button's BusyEarly was the one component found as a Busy, and hiding its object hides it
    // too.
    EXPECT_EQ(FindComponent<Busy>(), nullptr);
    EXPECT_THROW(first->SetTag("no such tag"), Failure);
}

TEST_F(Objects, CanBeDestroyedAfterADelay) {
    Ref<GameObject> popup = CreateObject("popup");
    Destroy(popup, 0.12f);
    // Two frames make 0.10 s, less than the delay of 0.12 s; the third passes it.
    Frames(2);
    EXPECT_EQ(FindObject("popup"), popup);
    Frames(1);
    EXPECT_EQ(popup, nullptr);
}

TEST_F(Objects, CopyingNothingGivesNull) {
    Log::SetQuiet(true);
    EXPECT_EQ(Instantiate(Ref<Prefab>()), nullptr);
    // Copying a null prefab counts as a failure in the log and returns null instead of throwing.
    EXPECT_EQ(Log::FailureCount(), 1);
}

TEST_F(Objects, ChildrenFollowAndKeepTheirPlaceWhenTheirParentChanges) {
    Ref<GameObject> parent = CreateObject("parent"), child = CreateObject("child");
    child->transform.SetPosition({10, 0, 0});
    parent->transform.SetPosition({0, 100, 0});
    parent->transform.SetLocalScale({2, 2, 2});
    parent->transform.SetRotation(Quaternion::Euler(0, 0, 90));
    child->transform.SetParent(parent);
    EXPECT_NEAR(child->transform.Position().x, 10, 1e-4);
    // Seen from the parent, the child is at (10, -100). Turning this back by 90 degrees gives
    // (-100, -10), and dividing by the scale of 2 gives (-50, -5).
    EXPECT_NEAR(child->transform.LocalPosition().x, -50, 1e-4);
    EXPECT_NEAR(child->transform.Scale().x, 1, 1e-5);
    parent->transform.SetPosition({0, 0, 0});
    // The parent has moved down by 100, and the child follows from y = 0.
    EXPECT_NEAR(child->transform.Position().y, -100, 1e-4);
    DestroyNow(parent);
    EXPECT_EQ(child, nullptr);
}

} // namespace
