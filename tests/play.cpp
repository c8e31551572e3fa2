#include "play.h"

#include "engine/base/files.h"
#include "engine/drawing/drawing.h"

#include <gtest/gtest.h>

#include <cstdlib>

int Amount(int usual, int longRun) {
    return std::getenv("COVERFELL_LONG") ? longRun : usual;
}

Play::Play(const std::string& scene, AppOptions options)
    : log([](const std::string& text, const std::string&, LogKind) {
          EXPECT_FALSE(text.starts_with("There is no sound")) << text;
      }) {
    options.headless = true;
    options.scene = scene;
    ended = !App::Start(options);
    EXPECT_FALSE(ended) << "the game could not be started";
    if (scene.empty())
        Frame();
    else
        WaitFor(scene);
}

void Play::WaitFor(const std::string& scene) {
    constexpr int StartUp = 3600; // frames
    for (int frame = 0; frame < StartUp && !ended && CurrentScene() != scene; ++frame) Frame();
    EXPECT_EQ(CurrentScene(), scene);
}

void Play::Open(const std::string& scene) {
    if (IsSceneLoading()) Frame(); // finishes the start-up first
    LoadScene(scene);
    Frame();
    WaitFor(scene);
}

Play::~Play() {
    App::Stop();
    EXPECT_TRUE(failuresExpected || Log::FailureCount() == 0) << "the log above says what failed";
}

void Play::Frame() {
    ended = ended || !App::RunFrame();
}

void Play::Frames(int count) {
    for (int frame = 0; frame < count && !ended; ++frame) Frame();
}

void Play::Do(const std::string& script) {
    App::AddScript(script, "test");
    do Frame();
    while (!App::IsScriptDone() && !ended);
}

Ref<GameObject> Play::Object(const std::string& name) const {
    Ref<GameObject> object = FindObject(name);
    EXPECT_TRUE(object) << "no active object " << name;
    return object;
}

PixelImage Play::Picture() const {
    return Drawing::Snapshot();
}

std::string Play::DataFolder() const {
    return Files::DataFolder();
}
