// Plays the game in a test, without a window. Scripts use the commands of input files (see docs/engine.md).
//
//   Play play("Example");
//   play.Do("tap 480 320\nwait 30");
//   EXPECT_TRUE(play.Object("Dice")->IsActive());
//
// A failure in the game's log fails the test, unless the test has called ExpectFailures().
#pragma once

#include "engine/base/log.h"
#include "engine/objects/scene.h"
#include "engine/pictures/pixel_image.h"
#include "engine/program/app.h"

#include <string>

// The first number, or the second with ./test --long.
int Amount(int usual, int longRun);

class Play {
public:
    // Starts the game and opens this scene. Empty: the game opens its first scene.
    explicit Play(const std::string& scene, AppOptions options = {});
    ~Play();
    Play(const Play&) = delete;
    Play& operator=(const Play&) = delete;

    // Opens another scene. It uses the shared state as the test has set it.
    void Open(const std::string& scene);
    void Do(const std::string& script); // runs commands of input files to their end
    void Frames(int count);
    bool HasEnded() const { return ended; }

    Ref<GameObject> Object(const std::string& name) const; // fails if there is no visible object of this name
    PixelImage Picture() const;
    std::string DataFolder() const;

    void ExpectFailures() { failuresExpected = true; }

private:
    void Frame();
    void WaitFor(const std::string& scene);
    Log::Listener log;
    bool ended = false, failuresExpected = false;
};
