/*
 * Writes small prefab and scene files into a temporary folder, loads them as a game would, and
 * checks the objects that result or the mistakes that are reported. Dial and Gadget exist to give
 * the YAML fields, links, lists and calls to fill. Each test first writes its files, then loads
 * prefabs directly or opens a scene, which takes a frame of the world. The resource folder and the
 * parsed files are global, so the fixture changes them before a test and restores them after it.
 */
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/objects/scene.h"
#include "engine/objects/scene_files.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <unistd.h>

namespace {

// A part of Gadget that is no component itself. Files reach its members through the module's name,
// as in Dial.zoom or Dial.Turn.
struct Dial {
    float zoom = 1;
    void Turn(int steps) { zoom += static_cast<float>(steps); }
};
MODULE(Dial).field("zoom", &Dial::zoom).message("Turn", &Dial::Turn);

// Has one field for each kind of value the tests write: number, module, link to an object, link to
// a component, list of links, call and scene name. The member next is called scene in files, and
// its text is checked with SceneExists.
struct Gadget : Component {
    int size = 0;
    Dial dial;
    Ref<GameObject> partner;
    Ref<Gadget> other;
    List<Ref<GameObject>> slots;
    SceneCall press;
    std::string next;
};
COMPONENT(Gadget)
    .field("size", &Gadget::size)
    .module("Dial", &Gadget::dial)
    .field("partner", &Gadget::partner)
    .field("other", &Gadget::other)
    .field("slots", &Gadget::slots)
    .field("press", &Gadget::press)
    .field("scene", &Gadget::next, SceneExists);

class ObjectFilesOnDisk : public testing::Test {
protected:
    // The process id keeps test processes that run at the same time out of each other's folder.
    const std::string folder =
        std::filesystem::temp_directory_path() / ("coverfell-assets-" + std::to_string(getpid()));
    // Is read when the fixture is constructed, so before SetUp switches to the temporary folder;
    // otherwise TearDown would have nothing to go back to.
    const std::string before = Resources::Folder();

    void SetUp() override {
        World::Clear();
        std::filesystem::create_directories(folder + "/prefabs");
        std::filesystem::create_directories(folder + "/scenes");
        Resources::SetFolder(folder);
        SceneFiles::Forget();
    }
    void TearDown() override {
        World::Clear();
        Resources::SetFolder(before);
        SceneFiles::Forget();
        std::filesystem::remove_all(folder);
    }
    void Write(const std::string& file, const std::string& text) {
        // The stream is a temporary and closes at the end of the statement, so the text is on disk
        // when Write returns.
        std::ofstream(folder + "/" + file) << text;
    }
    void Open(const std::string& scene) {
        // LoadScene merely notes the wish; the scene opens during the frame that follows.
        LoadScene(scene);
        Time::Advance(0.02);
        World::RunFrame();
    }
};

TEST_F(ObjectFilesOnDisk, APrefabCanExtendOthersAndOneEntryCanDescribeSeveral) {
    Write("prefabs/gadgets.yaml", R"(
test/base:
  name: Base
  layer: 16
  components: {Gadget: {size: 1, Dial.zoom: 2}}
  children: [{name: Arm, position: [5, 0]}]
test/hat:
  children: [{name: Arm, active: false}, {name: Hat}]
test/gadget-{kind}:
  for: {kind: 2..4}
  extends: [test/base, test/hat]
  components: {Gadget: {size: "{kind}", partner: Arm}}
  children: [{name: Arm, position: [7, 1]}, {name: Leg}]
)");
    // The range 2..4 describes gadget-2, gadget-3 and gadget-4, and {kind} becomes 3 here. Size 3
    // replaces the 1 of test/base, while the zoom of 2 is kept because nobody overrides it.
    Ref<GameObject> made = Instantiate(Resources::Load<Prefab>("test/gadget-3"), {100, 0, 0});
    Ref<Gadget> gadget = made->GetComponent<Gadget>();
    EXPECT_EQ(gadget->size, 3);
    EXPECT_EQ(gadget->dial.zoom, 2);
    // The last description of Arm puts it at (7, 1) relative to the gadget, which stands at x =
    // 100.
    EXPECT_EQ(gadget->partner->transform.Position(), (Vector3{107, 1, 0}));
    // Children with the same name are merged: three descriptions of Arm make one child, next to
    // Hat and Leg.
    EXPECT_EQ(made->transform.ChildCount(), 3);
    // This child states no layer of its own and has that of the root.
    EXPECT_EQ(made->transform.Child(1)->gameObject->Layer(), 16);
    EXPECT_FALSE(gadget->partner->IsActive()) << "of two extended prefabs the later one counts";
    EXPECT_EQ(Resources::Load<Prefab>("test/gadget-3"), Resources::Load<Prefab>("test/gadget-3"));
    EXPECT_EQ(Resources::Load<Prefab>("test/gadget-5"), nullptr);
}

TEST_F(ObjectFilesOnDisk, ScenesExtendOthersAndLinkTheirObjects) {
    // Button links to Board although Board is described after it, so links can't be resolved while
    // the objects are still being read in order.
    Write("scenes/Base.yaml", R"(
objects:
  - name: Panel
    children:
      - {name: "Slot{i}", for: {i: 1..3}}
      - {name: Button, components: {Gadget: {other: Board, press: {to: Board, call: Dial.Turn, with: 2}}}}
  - name: Board
    components: {Gadget: {slots: [Slot1, Slot3, Slot2], press: {call: Later}}}
)");
    Write("scenes/Next.yaml", R"(
extends: Base
objects:
  - {change: Button, active: false}
  - {name: Extra}
)");
    Open("Base");
    Ref<Gadget> button = FindObject("Button")->GetComponent<Gadget>();
    // Lists keep the order of the file, not that of the objects: Slot1, Slot3, Slot2.
    EXPECT_EQ(button->other->slots[1], FindObject("Slot3"));
    button->press.Send();
    // The call passes the 2 from the file to Turn, which adds it to the initial zoom of 1.
    EXPECT_EQ(button->other->dial.zoom, 3);
    Ref<GameObject> kept = CreateObject("Kept");
    KeepAcrossScenes(kept);
    Open("Next");
    EXPECT_EQ(FindObject("Kept"), kept);
    // The old Button is destroyed with its scene, so the reference is null even though Next
    // describes a Button as well, by extending Base.
    EXPECT_EQ(button, nullptr);
    EXPECT_NE(FindObject("Extra"), nullptr);
    // The new Button exists but was made inactive by the change entry, and FindObject passes over
    // hidden objects.
    EXPECT_EQ(FindObject("Button"), nullptr);
}

TEST_F(ObjectFilesOnDisk, MistakesAreReportedWithFileAndLine) {
    struct Case {
        const char *text, *told;
    };
    const Case cases[] = {
        {"objects:\n  - {name: A, colour: 3}", "Wrong.yaml:2: an object has no 'colour'"},
        {"objects:\n  - {name: A, components: {Gadgit: {size: 1}}}",
         "Wrong.yaml:2: there is no component class"},
        {"objects:\n  - name: A\n    components: {Gadget: {size: big}}",
         "Wrong.yaml:3: 'big' is no whole number"},
        {"objects:\n  - name: A\n    name: B", "Wrong.yaml:3: 'name' is given twice"},
        {"objects:\n  - {change: Nobody, active: false}",
         "Wrong.yaml:2: there is no object 'Nobody' to change"},
        {"objects:\n  - {for: {i: 1..2}, name: \"A{j}\"}", "Wrong.yaml:2: no 'for' fills 'A{j}'"},
        {"objects:\n  - {name: A, components: {Gadget: 3}}", "Wrong.yaml:2: the fields of Gadget"},
        {"objects:\n  - {name: A, components: {Gadget: {partner: B}}}",
         "Wrong.yaml:2: there is no object 'B'"},
        {"objects:\n  - {name: A, components: {Gadget: {press: {to: self, call: Dial.Tern}}}}",
         "Wrong.yaml:2: 'self' does not answer 'Dial.Tern'"},
        {"objects:\n  - {name: A, components: {Gadget: {scene: Rong}}}",
         "Wrong.yaml:2: there is no scene 'Rong'"},
    };
    for (const Case& wrong : cases) {
        Write("scenes/Wrong.yaml", wrong.text);
        // The same file gets a new text in each round and has to be read again.
        SceneFiles::Forget();
        List<std::string> mistakes;
        SceneFiles::CheckAll(mistakes);
        ASSERT_EQ(mistakes.Count(), 1) << wrong.text;
        // It is enough that the expected text occurs somewhere in the message, since some cases
        // give just the beginning of it.
        EXPECT_NE(mistakes[0].find(wrong.told), std::string::npos) << mistakes[0];
    }
}

TEST_F(ObjectFilesOnDisk, APrefabWithAMistakeIsReportedAndTheOthersWork) {
    // The for stands at the left edge and thus counts as a further prefab instead of belonging to
    // test/row-{i}.
    Write("prefabs/some.yaml", "test/row-{i}:\nfor: {i: 1..3}\ntest/good: {name: Good}");
    Write("prefabs/broken.yaml", "test/open: {name: [");
    Write("prefabs/later.yaml", "test/later: {components: {Gadget: {partner: Nobody}}}");
    std::string told;
    Log::SetQuiet(true);
    // Collects the reports that come through the log while the two faulty files are read. The list
    // from CheckAll holds the third mistake, a link to an object that doesn't exist.
    const Log::Listener log(
        [&](const std::string& text, const std::string&, LogKind) { told += text + "\n"; });
    List<std::string> mistakes;
    Prefabs::CheckAll(mistakes);
    Log::SetQuiet(false);
    EXPECT_NE(told.find("some.yaml:2: 'for' is no prefab"), std::string::npos) << told;
    EXPECT_NE(told.find("broken.yaml:1: "), std::string::npos) << told;
    ASSERT_EQ(mistakes.Count(), 1);
    EXPECT_NE(mistakes[0].find("later.yaml:1: there is no object 'Nobody'"), std::string::npos)
        << mistakes[0];
    EXPECT_NE(Resources::Load<Prefab>("test/good"), nullptr);
}

TEST_F(ObjectFilesOnDisk, TheFirstSceneAskedForOpens) {
    Write("scenes/One.yaml", "objects: [{name: A}]");
    Write("scenes/Two.yaml", "objects: [{name: B}]");
    LoadScene("One");
    LoadScene("Two");
    LoadScene("One");
    // The three wishes are made before this frame. The first wins, and the second frame shows that
    // the others were dropped and not put off.
    World::RunFrame();
    EXPECT_EQ(CurrentScene(), "One");
    World::RunFrame();
    EXPECT_EQ(CurrentScene(), "One");
}

} // namespace
