// Plays the game in a test, as a player does: without a window, from the first scene to the end, through the
// same door as ./play --headless.
//
//   Play play("Example");
//   play.Do("tap 480 320\nwait 30");
//   EXPECT_TRUE(play.Object("Dice")->IsActive());
//
// A failure that the game logs fails the test, unless it says ExpectFailures.
#pragma once

#include "engine/base/log.h"
#include "engine/objects/scene.h"
#include "engine/pictures/pixel_image.h"
#include "engine/program/app.h"

#include <string>

// ./test --long runs the same tests with larger numbers.
int Amount(int usual, int longRun);

class Play {
public:
    // The start-up runs, then this scene opens; an empty name lets the game go its own way.
    explicit Play(const std::string& scene, AppOptions options = {});
    ~Play();
    Play(const Play&) = delete;
    Play& operator=(const Play&) = delete;

    // Goes to another scene, with what the test has put into the shared state.
    void Open(const std::string& scene);
    void Do(const std::string& script); // the commands of input files, until the game has seen them all
    void Frames(int count);
    bool HasEnded() const { return ended; }

    Ref<GameObject> Object(const std::string& name) const; // active, or the test fails
    PixelImage Picture() const;
    std::string DataFolder() const;

    void ExpectFailures() { failuresExpected = true; }

private:
    void Frame();
    void WaitFor(const std::string& scene);
    Log::Listener log;
    bool ended = false, failuresExpected = false;
};
